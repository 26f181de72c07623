import type { Quotation, QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import { ClubbingComparisonPanel } from '#app/catalog/rate-calculator/results/clubbing-comparison.tsx';
import { CommissionCalculator } from '#app/catalog/rate-calculator/results/commission-calculator.tsx';
import { QuotationCopy } from '#app/catalog/rate-calculator/results/quotation-copy.tsx';
import { QuoteBreakdown } from '#app/catalog/rate-calculator/results/quote-breakdown.tsx';
import { ResultsColumn } from '#app/catalog/rate-calculator/results/results-column.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { CuttingLayout } from './cutting-layout.tsx';
import { StickerProduction } from './sticker-production.tsx';

type QuoteResultsProps = {
  result: QuoteResult | null;
  /** Null until it is made. */
  quotation: Quotation | null;
  /** The form's own, for an answer that doesn't tell what it priced. */
  quantity: number;
};

export function QuoteResults({ result, quotation, quantity }: QuoteResultsProps) {
  const { isAdminView } = useCalculator();
  const showCosts = isAdminView && result?.costsVisible === true;
  return (
    <ResultsColumn result={result} icon="🧮" hint="Fill details and click Calculate">
      {result && (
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
              quantity={result.totalQty ?? quantity}
            />
          )}
        </>
      )}
    </ResultsColumn>
  );
}
