/*
 * Shows the answer of the reverse calculation, taken from the shared calculator state, and renders
 * nothing until there is one. The breakdown comes first; the panels after it appear only when the
 * result or the quotation has their part. Costs pass through a single switch that the breakdown,
 * the sticker panel and the commission calculator share.
 */
import { ClubbingComparisonPanel } from '#app/catalog/rate-calculator/results/clubbing-comparison.tsx';
import { CommissionCalculator } from '#app/catalog/rate-calculator/results/commission-calculator.tsx';
import { QuotationCopy } from '#app/catalog/rate-calculator/results/quotation-copy.tsx';
import { QuoteBreakdown } from '#app/catalog/rate-calculator/results/quote-breakdown.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { CuttingLayout } from './cutting-layout.tsx';
import { StickerProduction } from './sticker-production.tsx';

/** The price, and all that helps to sell at it. */
export function QuoteResults() {
  const { isAdminView, reverse } = useCalculator();
  const { result, quotation, asked, isEarlier } = reverse;
  if (!result) return null;
  // Both the admin view and the result itself have to allow costs. Comparing with true keeps them
  // hidden when the result lacks the flag.
  const showCosts = isAdminView && result.costsVisible === true;
  return (
    <>
      {isEarlier && (
        // Stays in sight: who copies the quotation further down has to know.
        <Notice tone="warning" className="sticky top-[calc(var(--page-top)+var(--head-bar)+1rem)] lg:top-0">
          An earlier quote: the form has changed since.
        </Notice>
      )}
      <QuoteBreakdown result={result} showCosts={showCosts} isEarlier={isEarlier} />
      {result.handleBag && <CuttingLayout layout={result.handleBag} />}
      {quotation && <QuotationCopy quotation={quotation} />}
      {result.sticker && <StickerProduction sticker={result.sticker} showCosts={showCosts} />}
      {result.clubbing && <ClubbingComparisonPanel comparison={result.clubbing} multiplier={result.multiplier} />}
      {showCosts && (
        <CommissionCalculator
          cost={result.subtotal ?? 0}
          sellingPrice={result.total}
          quantity={result.totalQty ?? asked?.qty ?? 0}
        />
      )}
    </>
  );
}
