/*
 * Draws the heading cells of each list and states their number, which the table and the files row
 * under an item both use.
 */
import type { ClubbingList } from './list-jobs.ts';

/** The headings of a list: as many as `COLUMNS` says. */
export function JobHeadings({ list }: { list: ClubbingList }) {
  return (
    <>
      <th>Order</th>
      <th>Age</th>
      <th className="w-[15%]">Customer</th>
      <th>Agent</th>
      <th className="w-1/4">Product Category &amp; Details</th>
      <th className="amount">Qty</th>
      <th>Stage</th>
      {list !== 'unassigned' && <th>Vendor</th>}
      {list === 'in-progress' && (
        <>
          <th className="amount">Cost</th>
          <th>Schedule</th>
        </>
      )}
      {list === 'received' && <th>Invoice</th>}
      <th>Files</th>
      <th>Action</th>
    </>
  );
}

/**
 * Nine columns are shared. In progress adds Vendor, Cost and Schedule, which makes 12; received
 * adds Vendor and Invoice, which makes 11.
 */
export const COLUMNS: Record<ClubbingList, number> = { unassigned: 9, 'in-progress': 12, received: 11 };
