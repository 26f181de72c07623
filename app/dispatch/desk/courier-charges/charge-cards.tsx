/*
 * Lists the courier charges as cards, one for each shipment, from the same props as the table, so
 * that the tab can swap one for the other. Each card gets its row spread into single props and
 * hands them on whole to the box where the amount taken is typed. Nothing typed is kept here: text
 * goes up through the callbacks of the row and comes back as a prop.
 */
import { memo } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { ChargeListProps } from './charge-table.tsx';
import { chargeText, netColour, netText } from './courier-charges.ts';
import { DispatchMode } from './dispatch-mode.tsx';
import { TakenBox, type TakenBoxProps } from './taken-box.tsx';

/**
 * A note that stands in for a card is wrapped in an li, because a ul may hold nothing else. The
 * empty li after the last card carries the ref that marks the end of the list, so it has to stay
 * last.
 */
export function ChargeCards({ rows, end }: ChargeListProps) {
  return (
    <ul className="flex flex-col gap-2">
      {rows.map((row) => (
        <Boundary key={row.shipment.shipmentId} what={row.shipment.orderNo} around={(note) => <li>{note}</li>}>
          <ChargeCard {...row} />
        </Boundary>
      ))}
      <li ref={end} aria-hidden />
    </ul>
  );
}

/**
 * The row arrives as single props, which memo compares one by one. The tab builds new row objects
 * at each render, so passing the object whole would draw every card again at each key pressed. As
 * long as the shipment and both callbacks stay the same, only the card whose text or saving state
 * changed is drawn.
 */
const ChargeCard = memo(function ChargeCard(row: TakenBoxProps) {
  const { shipment } = row;
  // These may be empty texts, which draw nothing where they are tested with &&.
  const { salesAgentName, courierOrderStatus, parcelStatus } = shipment;
  return (
    <li className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p className="font-semibold">{shipment.orderNo}</p>
          <p>{shipment.customerName}</p>
          <p className="text-slate-500 text-xs">
            {formatDate(shipment.dispatchDate, 'short day month')}
            {salesAgentName && ` · ${salesAgentName}`}
          </p>
        </div>
        <div className="shrink-0 text-right tabular-nums">
          <p className={classNames('font-semibold', netColour(shipment.net))}>{netText(shipment.net)}</p>
          <p className="text-slate-500 text-xs">net</p>
        </div>
      </div>
      {shipment.itemLines && <p className="break-words text-slate-600 text-xs">{shipment.itemLines}</p>}
      <div className="flex flex-wrap items-center gap-2">
        {shipment.dispatchType === 'COURIER' ? (
          <span className="min-w-0 break-words text-slate-600">
            {shipment.awbNumber || '—'}
            {courierOrderStatus && ` · ${courierOrderStatus}`}
          </span>
        ) : (
          <DispatchMode shipment={shipment} />
        )}
        {parcelStatus && <Badge>{parcelStatus}</Badge>}
      </div>
      <div className="grid grid-cols-2 gap-3 border-slate-100 border-t pt-2">
        <div>
          <p className="text-slate-500 text-xs">Actual</p>
          <p className="flex min-h-11 items-center tabular-nums">{chargeText(shipment.actual)}</p>
        </div>
        <div>
          <p className="text-slate-500 text-xs">Taken from customer</p>
          <TakenBox {...row} />
        </div>
      </div>
    </li>
  );
});
