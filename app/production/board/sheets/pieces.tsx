import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';

type PiecesProps = {
  label: string;
  count: number | null;
  /** Its colour, where it says something. */
  look?: string;
};

/** A count of pieces in a `<dl>`, under its name. */
export function Pieces({ label, count, look = 'text-slate-900' }: PiecesProps) {
  return (
    <div className="flex flex-col justify-between text-center">
      <dt className="text-slate-600 text-xs">{label}</dt>
      <dd className={classNames('font-semibold tabular-nums', look)}>{formatNumber(count)}</dd>
    </div>
  );
}
