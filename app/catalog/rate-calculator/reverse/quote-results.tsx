import { ClubbingComparisonPanel } from '#app/catalog/rate-calculator/results/clubbing-comparison.tsx';
import { CommissionCalculator } from '#app/catalog/rate-calculator/results/commission-calculator.tsx';
import { QuotationCopy } from '#app/catalog/rate-calculator/results/quotation-copy.tsx';
import { QuoteBreakdown } from '#app/catalog/rate-calculator/results/quote-breakdown.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { CuttingLayout } from './cutting-layout.tsx';
import { StickerProduction } from './sticker-production.tsx';

/** The price, and all that helps to sell at it. */
export function QuoteResults() {
  const { isAdminView, reverse } = useCalculator();
  const { result, quotation, form } = reverse;
  if (!result) return null;
  const showCosts = isAdminView && result.costsVisible === true;
  return (
    <>
      <QuoteBreakdown result={result} showCosts={showCosts} />
      {result.handleBag && <CuttingLayout layout={result.handleBag} />}
      {quotation && <QuotationCopy quotation={quotation} />}
      {result.sticker && <StickerProduction sticker={result.sticker} showCosts={showCosts} />}
      {result.clubbing && <ClubbingComparisonPanel comparison={result.clubbing} multiplier={result.multiplier} />}
      {showCosts && (
        <CommissionCalculator
          cost={result.subtotal ?? 0}
          sellingPrice={result.total}
          quantity={result.totalQty ?? form.quantity}
        />
      )}
    </>
  );
}
