/*
 * Shows the shipments as a list of cards, the compact counterpart of the table, with the same
 * props and the same texts. ShipmentCards draws the rows it is given and puts the end marker after
 * them; all else that it gets passes untouched to each card. A card leaves out what a shipment
 * lacks, where the table would show a dash.
 */
import { SHIPMENT_STATUSES } from '#app/dispatch/records/shipments.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { ListedShipment } from './listed-shipment.ts';
import { ParcelState } from './parcel-state.tsx';
import { LabelButton, ShipmentButtons } from './shipment-buttons.tsx';
import type { ShipmentListProps } from './shipment-table.tsx';
import { amountText, codText, lrText, trackingText } from './shipment-texts.ts';

export function ShipmentCards({ shipments, end, ...rest }: ShipmentListProps) {
  // The children of a ul should be list items, so a Boundary's note is wrapped in an li, and the
  // end marker is an empty li, hidden from screen readers. The marker has to stay last, after the
  // cards drawn so far.
  return (
    <ul className="flex flex-col gap-2">
      {shipments.map((shipment) => (
        <Boundary key={shipment.id} what={shipment.orderNo} around={(note) => <li>{note}</li>}>
          <ShipmentCard shipment={shipment} {...rest} />
        </Boundary>
      ))}
      <li ref={end} aria-hidden />
    </ul>
  );
}

/**
 * What the list gets apart from its rows and end marker, plus one shipment. A prop added to
 * ShipmentListProps thus reaches the card through the spread above.
 */
type ShipmentCardProps = Omit<ShipmentListProps, 'shipments' | 'end'> & { shipment: ListedShipment };

function ShipmentCard({ shipment, actions, mayEdit }: ShipmentCardProps) {
  const { customerPhone, shippingAddress, itemLines } = shipment;
  // This and the tracking text are worked out first because each is both tested and shown: an
  // empty one leaves no badge or line behind.
  const cod = codText(shipment);
  const tracking = trackingText(shipment);
  // The transport's name appears just where there is no carrier's name, while the table shows
  // both. The grid of buttons is hidden when it is empty, as for a shipment that no action suits;
  // otherwise it would still take up a gap in the card.
  return (
    <li className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p className="font-semibold">{shipment.orderNo}</p>
          <p>{shipment.customerName}</p>
          {customerPhone && <p className="text-slate-500 text-xs">{customerPhone}</p>}
        </div>
        <div className="shrink-0 text-right tabular-nums">
          <p className="text-slate-500 text-xs">{formatDate(shipment.dispatchDate, 'day month short year')}</p>
          <p className="font-semibold">{amountText(shipment)}</p>
        </div>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        <CodeBadge code={shipment.status} table={SHIPMENT_STATUSES} />
        {cod && <Badge tone="orange">{cod}</Badge>}
        <span className="min-w-0 break-words">
          {shipment.carrierName || shipment.transportName}
          {lrText(shipment)}
        </span>
      </div>
      {tracking && <p className="break-all text-slate-600">{tracking}</p>}
      <LabelButton shipment={shipment} actions={actions} text="🏷 Fship B2B Label" />
      {itemLines.length > 0 && <p className="break-words text-slate-600 text-xs">{itemLines.join(' · ')}</p>}
      {shippingAddress && (
        <p className="truncate text-slate-500 text-xs" title={shippingAddress}>
          {shippingAddress}
        </p>
      )}
      <ParcelState shipment={shipment} actions={actions} mayEdit={mayEdit} large />
      <div className="grid grid-cols-2 gap-2 empty:hidden">
        <ShipmentButtons shipment={shipment} actions={actions} />
      </div>
    </li>
  );
}
