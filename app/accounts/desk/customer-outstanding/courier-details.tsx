/*
 * Lists a customer's orders with the courier booking of each and a button to make or edit it. The
 * rows come from the customer's order numbers and not from the shipments, so an order without a
 * shipment still has its row. Shipments are matched to rows by order number. Booking itself
 * happens outside: `onBook` only passes the chosen shipment up.
 */
import { LoaderCircle } from 'lucide-react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { bookingTexts } from './courier-status.ts';
import { type CustomerOutstanding, entriesOf, type OutstandingOrderShipment } from './records.ts';
import type { CourierStatusLoad } from './use-courier-status.ts';

type CourierDetailsProps = {
  customer: CustomerOutstanding;
  /** Of this customer's orders. */
  shipments: readonly OutstandingOrderShipment[];
  /**
   * The load behind `shipments`, here for its spinner and its failure.
   */
  courierStatus: CourierStatusLoad;
  onBook: (shipment: OutstandingOrderShipment) => void;
};

/** How each of a customer's orders was sent, and who collects its money. */
export function CourierDetails({ customer, shipments, courierStatus, onBook }: CourierDetailsProps) {
  // Each number serves as the row's key and is compared with `===` to the shipment's `orderNo`.
  const orderNumbers = entriesOf(customer.orderNumbers);
  // Both conditions count. An error with data from an earlier load keeps the rows on screen, and
  // missing data without an error is a load still under way. Only an error with no data at all
  // puts the failure in place of the list.
  const isUnknown = courierStatus.data === undefined && courierStatus.error !== null;
  return (
    <section className="flex flex-col gap-2">
      <h3 className="flex items-center gap-2 font-semibold text-slate-600 text-xs">
        Courier / COD Status per Order
        {courierStatus.isReloading && <LoaderCircle className="size-3.5 animate-spin" aria-label="Loading" />}
      </h3>
      {isUnknown && <FailedLoad loads={{ 'the courier status': courierStatus }} />}
      {orderNumbers.length === 0 && <p className="text-slate-500">No orders found</p>}
      {!isUnknown && (
        <ul className="flex flex-col gap-2">
          {orderNumbers.map((orderNo) => (
            <li
              key={orderNo}
              className="flex flex-wrap items-center gap-x-3 gap-y-1 rounded-lg border border-slate-200 bg-white px-3 py-2"
            >
              <span className="font-medium">{orderNo}</span>
              <CourierStatus shipment={shipments.find((shipment) => shipment.orderNo === orderNo)} onBook={onBook} />
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}

/**
 * The shipment is undefined when none of them has the row's order number.
 */
type CourierStatusProps = Pick<CourierDetailsProps, 'onBook'> & { shipment: OutstandingOrderShipment | undefined };

function CourierStatus({ shipment, onBook }: CourierStatusProps) {
  // Ends here without a button, since `onBook` needs a shipment to pass on.
  if (!shipment) return <span className="text-slate-500">Loading...</span>;
  // Decides between platform with numbers and the plain note. The button stands in both cases and
  // only its wording differs.
  const { isCourierBooked } = shipment;
  return (
    <>
      {isCourierBooked ? (
        <>
          <Badge tone="green">COD</Badge>
          <span>{shipment.courierPlatform}</span>
          {bookingTexts(shipment).map((text) => (
            <span key={text} className="min-w-0 break-all text-slate-600">
              {text}
            </span>
          ))}
        </>
      ) : (
        <span className="text-slate-500">No courier booked</span>
      )}
      <Button small className="ml-auto" onClick={() => onBook(shipment)}>
        {isCourierBooked ? 'Edit' : 'Mark as COD'}
      </Button>
    </>
  );
}
