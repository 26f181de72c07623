import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';

type BoardTableProps = {
  /** For screen readers. */
  label: string;
  /** A `<th>` for each column. */
  headings: ReactNode;
  /** The rows. */
  children: ReactNode;
  end?: ListEnd;
};

/** A dense table of the board. */
export function BoardTable({ label, headings, children, end }: BoardTableProps) {
  return (
    <TableBox label={label}>
      <table className={LOOK}>
        <thead>
          <tr>{headings}</tr>
        </thead>
        <tbody>{children}</tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

const LOOK = classNames(
  'data-table last-two text-xs',
  '[&>*>tr>*]:px-1.5 [&>*>tr>:first-child]:pl-3 [&>*>tr>:last-child]:pr-3',
  '[&>thead>tr>*]:text-[11px] [&>tbody>tr>*]:align-top',
  // What is pressed stands in one line with the text beside it.
  '[&>tbody>tr>:has(>*_select,>button,input)]:py-1',
);
