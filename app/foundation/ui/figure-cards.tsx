import { classNames } from './class-names.ts';

export type Figure = {
  label: string;
  value: string;
  note?: string;
  /** A class for the value that matters most. */
  look?: string;
};

type FigureCardsProps = {
  figures: readonly Figure[];
  /** One under the other, each in a line: for phones, where they are read on the way to the list. */
  asLines?: boolean;
  /** The columns of its grid, where they are cards. */
  className?: string;
};

/** What a tab's books come to, above them. */
export function FigureCards({ figures, asLines, className }: FigureCardsProps) {
  const look = asLines
    ? { list: 'rounded-xl border border-slate-200 bg-white px-3 py-1.5', figure: 'flex justify-between gap-3 py-0.5' }
    : {
        list: classNames('grid gap-3 phone:gap-2', className),
        figure: 'min-w-0 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:px-3',
      };
  return (
    <dl className={look.list}>
      {figures.map(({ label, value, note, look: own }) => (
        <div key={label} className={look.figure}>
          <dt className="text-slate-600">{label}</dt>
          <dd
            className={classNames('break-words font-semibold tabular-nums', !asLines && 'text-lg phone:text-base', own)}
          >
            {value}
          </dd>
          {note && <dd className="text-slate-500 text-xs">{note}</dd>}
        </div>
      ))}
    </dl>
  );
}
