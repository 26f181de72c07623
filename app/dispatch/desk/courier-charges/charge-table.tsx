/*
 * Lists the courier charges as a table, one row for each shipment, and declares the props that the
 * cards share. The amount taken is typed in the row itself; its text goes up through the callbacks
 * of the row and comes back as a prop, so the table holds no state.
 */
import { memo } from 'react';
import { CutCell } from '#app/dispatch/desk/history/shipment-table.tsx';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { chargeText, netColour, netText } from './courier-charges.ts';
import { DispatchMode } from './dispatch-mode.tsx';
import { TakenBox, type TakenBoxProps } from './taken-box.tsx';

/** What each row is drawn from. */
export type ChargeListProps = {
  /**
   * Only the rows to be drawn now, which may be fewer than the month has.
   */
  rows: readonly TakenBoxProps[];
  /**
   * Ref for an element after the last row; whoever draws the list has to attach it.
   */
  end: ListEnd;
};

/**
 * Has to match the headings and the cells of ChargeRow, so a new column means a change in three
 * places. With a smaller number, a note in place of a row would not reach across the table.
 */
const COLUMNS = 9;

/**
 * A note in place of a row is wrapped in tr and td, since a tbody takes only rows. For the same
 * reason the div that marks the end stands after the table, yet still inside its box. Keyed by
 * shipment, a row keeps its input box, and the focus in it, when the rows change.
 */
export function ChargeTable({ rows, end }: ChargeListProps) {
  return (
    <TableBox label="Courier charges">
      {/* Closer together on a tablet, so that the amounts to type stay in sight. */}
      <table className="data-table max-xl:[&_:is(td,th)]:px-1.5">
        <thead>
          <tr>
            <th>Order</th>
            <th>Customer</th>
            <th>Items</th>
            <th>Dispatched</th>
            <th>AWB / Mode</th>
            <th>Status</th>
            <th className="amount">Actual</th>
            <th className="amount">Taken from Customer</th>
            <th className="amount">Net</th>
          </tr>
        </thead>
        <tbody>
          {rows.map((row) => (
            <Boundary
              key={row.shipment.shipmentId}
              what={row.shipment.orderNo}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMNS}>{note}</td>
                </tr>
              )}
            >
              <ChargeRow {...row} />
            </Boundary>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * Drawn again only when one of its own props changes, so typing in one row leaves the others
 * alone. That rests on the callbacks staying the same between renders. Unlike a card, a row can't
 * leave out an empty status: it puts "—" there, so that the later cells stay under their headings.
 */
const ChargeRow = memo(function ChargeRow(row: TakenBoxProps) {
  const { shipment } = row;
  return (
    <tr>
      <td>
        <span className="whitespace-nowrap font-semibold">{shipment.orderNo}</span>
        {shipment.salesAgentName && <div className="text-slate-500 text-xs">{shipment.salesAgentName}</div>}
      </td>
      <td className="name">{shipment.customerName}</td>
      <CutCell text={shipment.itemLines} />
      <td className="whitespace-nowrap">{formatDate(shipment.dispatchDate, 'short day month')}</td>
      <td className="wrap-anywhere min-w-32">
        {shipment.dispatchType === 'COURIER' ? (
          <>
            {shipment.awbNumber || '—'}
            {shipment.courierOrderStatus && <div className="text-slate-500 text-xs">{shipment.courierOrderStatus}</div>}
          </>
        ) : (
          <DispatchMode shipment={shipment} />
        )}
      </td>
      <td>{shipment.parcelStatus ? <Badge>{shipment.parcelStatus}</Badge> : '—'}</td>
      <td className="amount">{chargeText(shipment.actual)}</td>
      <td className="amount">
        <TakenBox {...row} />
      </td>
      <td className={classNames('amount whitespace-nowrap font-semibold', netColour(shipment.net))}>
        {netText(shipment.net)}
      </td>
    </tr>
  );
});
