/*
 * Compares what couriers charged for shipments with what customers paid towards it, for one month
 * or summed by month. The figures live on the stored shipments: the import writes `actual` from a
 * CSV, and the collected route writes `taken`. Both GET routes work from these same shipments at
 * request time, so a write shows in the next answer. Net is taken minus actual, so it falls below
 * 0 where the courier cost more than the customer gave.
 */
import type { CourierChargesMonth } from '#app/dashboards/dashboard/records.ts';
import type { CourierCharges } from '#app/dispatch/desk/courier-charges/courier-charges.ts';
import type { CourierChargeRow } from '#app/dispatch/records/shipments.ts';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { formatDate, indiaDay } from '#app/foundation/text/dates.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findOrder } from '#sandbox/business/orders.ts';
import type { StoredShipment } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { readFile } from './delivered-report.ts';
import { findShipment, showShipment } from './shipments.ts';

/** What couriers charged in a month, and what was taken from customers for it. */
export const courierCharges: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const showCharge = chargeView(store);

  on('GET', '/dispatch/courier-charges', ({ query }): CourierCharges => {
    const month = query.get('month') ?? '';
    // A missing month becomes an empty text and is refused here. Past this check it would be a
    // prefix of any day, and the filter below would let every shipment through.
    if (!/^\d{4}-\d\d$/.test(month)) throw new Refusal(400, 'Choose a month.');
    const rows = business.shipments
      .filter(({ dispatchDate }) => indiaDay(dispatchDate).startsWith(month))
      .map(showCharge);
    // A null adds 0. A row without `actual` has a null net, so its `taken` counts in that total
    // but not in the net one: with rows of 120 taken, 100 actual and 80 taken, no actual, the
    // totals are 200, 100 and 20.
    const total = (key: 'actual' | 'taken' | 'net') => round(sum(rows.map((row) => row[key] ?? 0)));
    return { rows, totals: { actual: total('actual'), taken: total('taken'), net: total('net') } };
  });

  // The months in which couriers charged anything, the newest first.
  on('GET', '/dispatch/courier-charges/summary', (): CourierChargesMonth[] => {
    // What was taken for shipments that have no courier charge yet stays out of these sums.
    const charged = business.shipments.filter(({ actual }) => actual !== undefined);
    const months = new Set(charged.map(({ dispatchDate }) => indiaDay(dispatchDate).slice(0, 7)));
    // Sorting as text gives the order of time, because the year stands first and the month has two
    // digits: "2024-12" comes before "2025-01".
    return [...months]
      .sort()
      .reverse()
      .map((month) => {
        const own = charged.filter(({ dispatchDate }) => indiaDay(dispatchDate).startsWith(month));
        const actual = round(sum(own.map((shipment) => shipment.actual ?? 0)));
        const taken = round(sum(own.map((shipment) => shipment.taken ?? 0)));
        return {
          month: formatDate(`${month}-01`, 'month year'),
          shipments: own.length,
          actual,
          taken,
          net: round(taken - actual),
        };
      });
  });

  // A CSV with AWB and charge, under a heading.
  on('POST', '/dispatch/courier-charges/import', async ({ form }) => {
    // The heading is not cut off: its charge is no number, and the NaN fails the comparison below.
    // When an AWB stands in the file twice, its last line counts.
    const charges = new Map(parseCsv(await readFile(form)).map(([awb, charge]) => [awb, Number(charge)]));
    // An AWB that the file lacks gives NaN and is left out, as is a charge of 0 or less, so an
    // import can't clear a charge.
    const charged = business.shipments.filter(({ awbNumber }) => awbNumber && Number(charges.get(awbNumber)) > 0);
    // A charge from an earlier import is replaced, not added to.
    for (const shipment of charged) shipment.actual = charges.get(shipment.awbNumber ?? '');
    return { rowsProcessed: charged.length };
  });

  on('POST', '/dispatch/courier-charges/:id/collected', ({ params, body }) => {
    const amount = body?.amount;
    // 0 is accepted, and a number sent as text is refused.
    if (typeof amount !== 'number' || amount < 0) throw new Refusal(400, 'The amount cannot be below 0.');
    if (amount > 100_000) throw new Refusal(400, 'No courier takes more than ₹1,00,000.');
    findShipment(business, params.id).taken = amount;
  });
};

/** Writes a shipment with its charges. */
export function chargeView(store: Store) {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);
  return (stored: StoredShipment): CourierChargeRow => {
    const {
      id: shipmentId,
      orderNo,
      customerName,
      dispatchDate,
      items,
      dispatchType,
      awbNumber,
      parcelStatus,
      ...shown
    } = showShipment(business, stored);
    const { salesAgentId } = findOrder(business, stored.orderId);
    // Missing amounts become null, so the desk can tell "not known yet" from 0. Net needs `actual`
    // alone: 90 charged and nothing taken gives -90.
    const { actual = null, taken = null } = stored;
    return {
      shipmentId,
      orderNo,
      customerName,
      salesAgentName: agents.find(({ id }) => id === salesAgentId)?.fullName,
      dispatchDate,
      items,
      dispatchType,
      awbNumber,
      courierOrderStatus: shown.bigshipStatus ?? shown.fshipStatus,
      parcelStatus,
      actual,
      taken,
      net: actual === null ? null : round((taken ?? 0) - actual),
    };
  };
}
