import type { ReactNode } from 'react';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { BoardTable } from './board-table.tsx';

type BoardListProps<Row> = {
  /** For screen readers. */
  label: string;
  rows: readonly Row[];
  /** What they were found by: other ones begin at the top again. */
  view: string;
  idOf: (row: Row) => string;
  /** Tells the admin which one can't be shown. */
  orderNoOf: (row: Row) => string;
  /** An `<li>`, for phones. */
  card: (row: Row) => ReactNode;
  /** A `<th>` for each column of the table. */
  headings: ReactNode;
  columns: number;
  tableRow: (row: Row) => ReactNode;
};

/** A long list of the board: a table, and on phones a card for each row. */
export function BoardList<Row>(props: BoardListProps<Row>) {
  const { label, rows, view, idOf, orderNoOf, card, headings, columns, tableRow } = props;
  const isPhone = usePhoneLayout();
  const { shown, end } = useGrowingList(rows, view);
  const draw = (drawRow: (row: Row) => ReactNode, around: (note: ReactNode) => ReactNode) =>
    shown.map((row) => (
      <Boundary key={idOf(row)} what={orderNoOf(row)} around={around}>
        {drawRow(row)}
      </Boundary>
    ));

  if (isPhone) {
    return (
      <ul className="flex flex-col gap-3">
        {draw(card, (note) => (
          <li>{note}</li>
        ))}
        <li ref={end} className="-mt-3" aria-hidden />
      </ul>
    );
  }
  return (
    <BoardTable label={label} headings={headings} end={end}>
      {draw(tableRow, (note) => (
        <tr>
          <td colSpan={columns}>{note}</td>
        </tr>
      ))}
    </BoardTable>
  );
}
