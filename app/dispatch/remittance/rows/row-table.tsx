import type { ReactNode } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';

type RowTableProps = {
  /** The `th` of each column. */
  headings: ReactNode;
  columns: number;
  rows: readonly RemittanceRecord[];
  emptyText: string;
  /** Draws the `tr` of a row. */
  children: (row: RemittanceRecord) => ReactNode;
};

/** The table of a tab. Phones show its rows as cards. */
export function RowTable({ headings, columns, rows, emptyText, children }: RowTableProps) {
  return (
    <TableBox label="Remittance rows">
      {/* Closer together on a tablet, so that the buttons stay in sight. */}
      <table className="data-table mobile-stack desk:max-xl:text-xs desk:max-xl:[&_:is(td,th)]:px-1.5">
        <thead>
          <tr>{headings}</tr>
        </thead>
        <tbody>
          {rows.length === 0 && (
            <tr>
              <td colSpan={columns} className="py-10 text-center text-slate-500">
                {emptyText}
              </td>
            </tr>
          )}
          {rows.map((row) => (
            <Boundary
              key={row.id}
              what={row.awbNumber}
              around={(note) => (
                <tr>
                  <td colSpan={columns}>{note}</td>
                </tr>
              )}
            >
              {() => children(row)}
            </Boundary>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
