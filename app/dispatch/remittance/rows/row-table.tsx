import type { ReactNode } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';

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
    <div className="overflow-x-auto rounded-xl border border-slate-200 bg-white">
      <table className="data-table mobile-stack">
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
    </div>
  );
}
