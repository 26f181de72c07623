import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type FigureProps = {
  label: string;
  /** A class for the value. */
  look?: string;
  /** Stands small below the value, on lines of its own: however long that is, the figure is as high. */
  note?: ReactNode;
  children: ReactNode;
};

/** One figure of a month's salary; stands in a `dl`. */
export function Figure({ label, look, note, children }: FigureProps) {
  return (
    <div className="min-w-0">
      <dt className="text-slate-500 text-xs uppercase phone:normal-case">{label}</dt>
      <dd className={classNames('break-words font-semibold text-base tabular-nums', look)}>
        {children}
        {note && <span className="block font-normal text-slate-600 text-xs"> {note}</span>}
      </dd>
    </div>
  );
}

export const FIGURES = 'grid grid-cols-[repeat(auto-fill,minmax(9rem,1fr))] gap-x-4 gap-y-3 phone:grid-cols-2';
