import type { ComponentType, ReactNode } from 'react';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import { usePhoneLayout } from '#app/foundation/ui/use-phone-layout.ts';

type BoardListProps<Row> = {
  rows: readonly Row[];
  /** What they were found by: other ones begin at the top again. */
  view: string;
  idOf: (row: Row) => string;
  /** Tells the admin which one can't be shown. */
  orderNoOf: (row: Row) => string;
  /** An `<li>`, for phones. */
  card: (row: Row) => ReactNode;
  table: ComponentType<{ children: ReactNode }>;
  columns: number;
  tableRow: (row: Row) => ReactNode;
};

/** A long list of the board: a table, and on phones a card for each row. */
export function BoardList<Row>(props: BoardListProps<Row>) {
  const { rows, view, idOf, orderNoOf, card, table: Table, columns, tableRow } = props;
  const isPhone = usePhoneLayout();
  const { shown, end } = useGrowingList(rows, view);
  const draw = (drawRow: (row: Row) => ReactNode, around: (note: ReactNode) => ReactNode) =>
    shown.map((row) => (
      <Boundary key={idOf(row)} what={orderNoOf(row)} around={around}>
        {drawRow(row)}
      </Boundary>
    ));

  return (
    <>
      {isPhone ? (
        <ul className="flex flex-col gap-3">
          {draw(card, (note) => (
            <li>{note}</li>
          ))}
        </ul>
      ) : (
        <Table>
          {draw(tableRow, (note) => (
            <tr>
              <td colSpan={columns}>{note}</td>
            </tr>
          ))}
        </Table>
      )}
      <div ref={end} />
    </>
  );
}
