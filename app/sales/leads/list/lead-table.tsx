/*
 * Draws the frame of the leads table: its heads, the box that ticks all, and the marker at its
 * end. The rows come as children, so their cells have to follow the order of the heads.
 */
import type { ReactNode } from 'react';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { SelectAllBox } from './selection-box.tsx';
import type { Selection } from './use-selection.ts';

/**
 * The tick box and the eight named columns. Rows that span the table use it as colSpan, so it must
 * change with the heads.
 */
export const COLUMN_COUNT = 9;

type LeadTableProps = { selection: Selection; end: ListEnd; children: ReactNode };

export function LeadTable({ selection, end, children }: LeadTableProps) {
  // The marker for the end stands after the table but inside its box, since a div may not stand
  // among table rows.
  return (
    <TableBox label="Leads">
      <table className="data-table [&_:is(th,td)]:px-1.5 xl:[&_:is(th,td)]:px-2">
        <thead>
          <tr>
            <th className="w-8">
              <SelectAllBox selection={selection}>
                <span className="sr-only">Select visible leads</span>
              </SelectAllBox>
            </th>
            <th>Name / Business</th>
            <th>Phone</th>
            <th>Created</th>
            <th>Assigned Agent</th>
            <th>Score</th>
            <th>Status</th>
            <th>Next Follow-up</th>
            <th>Actions</th>
          </tr>
        </thead>
        <tbody>{children}</tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}
