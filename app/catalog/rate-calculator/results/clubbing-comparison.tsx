/*
 * Shows two boxes side by side, one for each press, with the cost before and after the multiplier.
 * The amounts and the winner arrive ready in `comparison`; the code here only labels, formats and
 * highlights them.
 */
import type { ReactNode } from 'react';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { ClubbingComparison } from '#app/catalog/rate-calculator/records.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { ResultCard } from './result-card.tsx';

/**
 * The multiplier serves only as a label, since both totals already arrive worked out.
 */
type ClubbingComparisonPanelProps = { comparison: ClubbingComparison; multiplier: number | undefined };

/** Whether the own press or the outside one is cheaper for a 4-colour job. */
export function ClubbingComparisonPanel({ comparison, multiplier }: ClubbingComparisonPanelProps) {
  const { vendorName, ourCost, ourTotal, vendorCost, vendorTotal, winner } = comparison;
  // Both boxes share this label: a multiplier of 1.5 gives "After ×1.5", and without one the
  // number is simply left out.
  const totalLabel = `After ×${multiplier ?? ''}`;
  // Any value other than "ours" means the vendor, so exactly one box is marked as the winner. The
  // amounts aren't compared here, so a tie also goes by this field.
  const isOurs = winner === 'ours';
  return (
    <ResultCard title="🤝 Clubbing Vendor Comparison">
      <p className="text-slate-600">
        4-color job — comparing our in-house cost vs {vendorName} (vendor absorbs paper + printing + plates; lamination
        excluded)
      </p>
      <div className="grid grid-cols-2 gap-3">
        <Press title="🏭 Our In-House" isWinner={isOurs}>
          <Cost label="Base cost" amount={ourCost} />
          <Cost label={totalLabel} amount={ourTotal} isStrong />
        </Press>
        <Press title={`🚚 ${vendorName}`} isWinner={!isOurs}>
          <Cost label="Vendor cost" amount={vendorCost} />
          <Cost label={totalLabel} amount={vendorTotal} isStrong />
        </Press>
      </div>
      <p className="text-slate-500 text-xs">
        💡 Binding/Punching + Envelope Making are charged separately on top of whichever option wins.
      </p>
    </ResultCard>
  );
}

/**
 * The children land inside a `dl`, so they should be `Cost` elements, which bring their own `dt`
 * and `dd`.
 */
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

/** The amount under its label: on phones the boxes are too narrow for both side by side. */
function Cost({ label, amount, isStrong }: { label: string; amount: number; isStrong?: boolean }) {
  // The `div` keeps a label and its amount together as one group, which HTML allows inside a `dl`.
  return (
    <div className="pt-2">
      <dt className="text-slate-600 text-xs">{label}</dt>
      <dd className={classNames('text-slate-900 tabular-nums', isStrong && 'font-bold')}>{formatRupees(amount)}</dd>
    </div>
  );
}
