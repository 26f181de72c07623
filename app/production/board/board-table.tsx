import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type BoardTableProps = {
  /** A `<th>` for each column. */
  headings: ReactNode;
  /** The rows. */
  children: ReactNode;
};

/** A dense table of the board. Its headings stay in sight; where it doesn't fit, it scrolls in a frame of its own. */
export function BoardTable({ headings, children }: BoardTableProps) {
  return (
    <div className="@container">
      <div className="overflow-clip rounded-xl border border-slate-200 bg-white @max-[66rem]:max-h-[85dvh] @max-[66rem]:overflow-auto">
        <table className={LOOK}>
          <thead className="layer-page sticky top-(--page-top) @max-[66rem]:top-0">
            <tr>{headings}</tr>
          </thead>
          <tbody>{children}</tbody>
        </table>
      </div>
    </div>
  );
}

const LOOK = classNames(
  'data-table text-xs',
  '[&>*>tr>*]:px-1.5 [&>*>tr>:first-child]:pl-3 [&>*>tr>:last-child]:pr-3',
  '[&>thead>tr>*]:text-[11px] [&>tbody>tr>*]:align-top',
  // What is pressed stands in one line with the text beside it.
  '[&>tbody>tr>:has(>*_select,>button,input)]:py-1',
);
