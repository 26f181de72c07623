import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import { AmountBar, BreakdownRows, FigureRow, Figures, ResultCard } from './result-card.tsx';

type QuoteBreakdownProps = {
  result: QuoteResult;
  showCosts: boolean;
  /** The price is no longer the one to tell the customer. */
  isEarlier: boolean;
};

/** The price of a job, and for who may see them the costs behind it. */
export function QuoteBreakdown({ result, showCosts, isEarlier }: QuoteBreakdownProps) {
  const { breakdown, subtotal, multiplier, total, description } = result;
  const perPiece = result.perPiece ?? result.perSticker ?? 0;
  return (
    <ResultCard title="📊 Quote Breakdown">
      {description && <p className="text-slate-600">{description}</p>}
      {showCosts && (
        <Figures>
          <BreakdownRows breakdown={breakdown} />
          <FigureRow label="Total Cost (before multiplier)" isStrong>
            {formatRupees(subtotal)}
          </FigureRow>
          {Boolean(multiplier) && <FigureRow label="Multiplier applied">×{multiplier}</FigureRow>}
        </Figures>
      )}
      <AmountBar label="Total Quote (incl. margin + GST)" amount={total} tone={isEarlier ? 'plain' : 'main'} />
      {perPiece > 0 && <AmountBar label="Per Piece" amount={perPiece} tone="plain" />}
    </ResultCard>
  );
}
