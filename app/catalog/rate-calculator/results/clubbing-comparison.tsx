import type { ReactNode } from 'react';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { ClubbingComparison } from '#app/catalog/rate-calculator/records.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FigureRow, ResultCard } from './result-card.tsx';

type ClubbingComparisonPanelProps = { comparison: ClubbingComparison; multiplier: number | undefined };

/** Whether the own press or the outside one is cheaper for a 4-colour job. */
export function ClubbingComparisonPanel({ comparison, multiplier }: ClubbingComparisonPanelProps) {
  const { vendorName, ourCost, ourTotal, vendorCost, vendorTotal, winner } = comparison;
  const totalLabel = `After ×${multiplier ?? ''}`;
  const isOurs = winner === 'ours';
  return (
    <ResultCard title="🤝 Clubbing Vendor Comparison">
      <p className="text-slate-600">
        4-color job — comparing our in-house cost vs {vendorName} (vendor absorbs paper + printing + plates; lamination
        excluded)
      </p>
      <div className="grid grid-cols-2 gap-3">
        <Press title="🏭 Our In-House" isWinner={isOurs}>
          <FigureRow label="Base cost">{formatRupees(ourCost)}</FigureRow>
          <FigureRow label={totalLabel} isStrong>
            {formatRupees(ourTotal)}
          </FigureRow>
        </Press>
        <Press title={`🚚 ${vendorName}`} isWinner={!isOurs}>
          <FigureRow label="Vendor cost">{formatRupees(vendorCost)}</FigureRow>
          <FigureRow label={totalLabel} isStrong>
            {formatRupees(vendorTotal)}
          </FigureRow>
        </Press>
      </div>
      <p className="text-slate-500 text-xs">
        💡 Binding/Punching + Envelope Making are charged separately on top of whichever option wins.
      </p>
    </ResultCard>
  );
}

function Press({ title, isWinner, children }: { title: string; isWinner: boolean; children: ReactNode }) {
  return (
    <article
      className={classNames(
        'min-w-0 rounded-lg border p-3',
        isWinner ? 'border-emerald-600 bg-emerald-50 ring-1 ring-emerald-600' : 'border-slate-200',
      )}
    >
      <h3 className="break-words font-semibold text-slate-700">{title}</h3>
      {isWinner && <p className="font-semibold text-emerald-800 text-xs">✅ WINNER — Lower Cost</p>}
      <dl>{children}</dl>
    </article>
  );
}
