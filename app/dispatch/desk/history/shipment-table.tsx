/*
 * Shows the shipments as a wide table with one row each, and defines the props that the cards
 * share. ShipmentTable sets the headings and the end marker, and passes the actions and the right
 * to edit on to each row. The rows fill the columns with ready texts and leave what can be done to
 * the button and status components. An empty cell mostly gets a dash, so that a gap reads as
 * "nothing there".
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { ListedShipment } from './listed-shipment.ts';
import { ParcelState } from './parcel-state.tsx';
import { LabelButton, ShipmentButtons } from './shipment-buttons.tsx';
import { amountText, codText, lrText, trackingText } from './shipment-texts.ts';
import type { ShipmentActions } from './use-shipment-actions.ts';

/**
 * Table and cards both take this, which is what lets the history tab swap one for the other.
 */
export type ShipmentListProps = {
  shipments: readonly ListedShipment[];
  /**
   * Goes as a ref on an element behind the last row, where the growing list can find the end of
   * what is drawn.
   */
  end: ListEnd;
  actions: ShipmentActions;
  /** The right to record where parcels are. */
  mayEdit: boolean;
};

/**
 * Has to equal the number of headings below: a Boundary's note stands in a single cell that spans
 * them all, and with a smaller number it would stop short of the last column.
 */
const COLUMNS = 11;

/** The order's number stays beside the buttons, however far the table is scrolled to reach them. */
const IN_SIGHT = 'sticky left-0 in-data-scrolls:shadow-[1px_0_var(--color-slate-200)]';

export function ShipmentTable({ shipments, end, ...rest }: ShipmentListProps) {
  // A note in place of a row needs its own tr and td, since a tbody takes nothing but rows. For
  // the same reason the end marker is a div after the table and not inside it.
  return (
    <TableBox label="Shipments">
      {/* Eleven columns: close together they stand side by side on a usual screen. */}
      <table className="data-table last-two text-xs [&_:is(td,th)]:px-1.5">
        <thead>
          <tr>
            <th>Date</th>
            <th className={IN_SIGHT}>Order</th>
            <th>Customer</th>
            <th>Items</th>
            <th>Ship To</th>
            <th>Courier / Method</th>
            <th>Tracking</th>
            <th className="amount">Amount</th>
            <th>COD</th>
            <th>Actions</th>
            <th>Parcel Status</th>
          </tr>
        </thead>
        <tbody>
          {shipments.map((shipment) => (
            <Boundary
              key={shipment.id}
              what={shipment.orderNo}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMNS}>{note}</td>
                </tr>
              )}
            >
              <ShipmentRow shipment={shipment} {...rest} />
            </Boundary>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/**
 * Derived from the list's props, so what is added there is also asked for here and arrives through
 * the spread in ShipmentTable.
 */
type ShipmentRowProps = Omit<ShipmentListProps, 'shipments' | 'end'> & { shipment: ListedShipment };

function ShipmentRow({ shipment, actions, mayEdit }: ShipmentRowProps) {
  const { carrierName, transportName, dispatchType } = shipment;
  // The cells must keep the order of the headings. The order number's cell is white because it
  // stays in place while the others scroll under it. In the courier's cell, carrier and transport
  // both appear if they are there; the dispatch type steps in when both are empty, and the dash
  // when that is empty too.
  return (
    <tr className="align-top">
      <td className="whitespace-nowrap">{formatDate(shipment.dispatchDate, 'day month short year')}</td>
      <td className={`${IN_SIGHT} whitespace-nowrap bg-white font-semibold`}>{shipment.orderNo}</td>
      <td className="name">
        {shipment.customerName}
        {shipment.customerPhone && <div className="text-slate-500">{shipment.customerPhone}</div>}
      </td>
      <CutCell text={shipment.itemLines.join(', ')} />
      <CutCell text={shipment.shippingAddress} />
      <td>
        {carrierName}
        {transportName && (
          <div>
            {transportName}
            {lrText(shipment)}
          </div>
        )}
        {!carrierName && !transportName && (dispatchType || '—')}
      </td>
      <td className="wrap-anywhere min-w-26">{trackingText(shipment) || '—'}</td>
      <td className="amount">{amountText(shipment)}</td>
      <td className="whitespace-nowrap">{codText(shipment) || '—'}</td>
      <td>
        {/* In two lines: the customer makes the row as high anyway, and one line would take the room of three columns. */}
        <div className="flex w-41 flex-wrap gap-1 *:px-2">
          <ShipmentButtons shipment={shipment} actions={actions} />
          <LabelButton shipment={shipment} actions={actions} text="🏷 Label" />
        </div>
      </td>
      <td className="min-w-36">
        <ParcelState shipment={shipment} actions={actions} mayEdit={mayEdit} />
      </td>
    </tr>
  );
}

/** A long text, cut to its column. */
export function CutCell({ text }: { text: string }) {
  // A maximum width of 0 keeps a long text from widening the column, so the share of the width
  // holds and truncate has something to cut against. The full text stays in the title. For an
  // empty text the title is undefined, so the dash gets no tooltip.
  return (
    <td className="w-1/6 min-w-20 max-w-0">
      <div className="truncate" title={text || undefined}>
        {text || '—'}
      </div>
    </td>
  );
}
