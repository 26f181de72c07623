/*
 * Answers where couriers can pick up and what they would ask for the items of an order. A rate
 * request settles the items first, then the weight and the carrier, and `quotesOf` prices the
 * parcel from a fixed table. `isQuoted` decides which lines of that table belong to the carrier.
 * The handlers store nothing, so asking again with the same input and data gives the same quotes.
 */
import {
  type CourierRate,
  type CourierRatesResult,
  type RateProvider,
  rateProvider,
} from '#app/business/parcels/carriers.ts';
import { sampleCarrierConfig } from '#sandbox/admin/carrier-config.ts';
import { sampleWarehouses } from '#sandbox/admin/warehouses.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findOrder, isReadyToSend } from '#sandbox/business/orders.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** What each courier takes for a parcel, and for each kilo of it. */
const COURIERS: [rateId: string, carrierName: string, fixed: number, perKg: number, estimatedDays: number][] = [
  ['bs-surface', 'Delhivery Surface', 38, 24, 5],
  ['bs-express', 'Xpressbees Express', 52, 41, 3],
  ['bs:air', 'Blue Dart Air', 96, 68, 2],
  ['fs-surface', 'Ekart Surface', 35, 27, 6],
  ['fs-express', 'DTDC Express', 57, 39, 3],
  ['fsb-freight', 'Gati Freight', 310, 9, 7],
  ['sr-surface', 'Shadowfax Surface', 41, 25, 5],
  ['sr-air', 'Delhivery Air', 88, 63, 2],
];

/** Above this couriers weigh again. */
const HEAVY_KG = 5;

/** Where couriers pick up, and what they would take. */
export const courierRates: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const warehouses = store.use(sampleWarehouses);

  on('GET', '/dispatch/warehouses', () => warehouses);

  on('GET', '/dispatch/rates/:orderId', ({ params, query }): CourierRatesResult => {
    const order = findOrder(business, params.orderId);
    const itemIds = query.get('itemIds')?.split(',');
    // Items named in the query are weighed whether they are ready or not. The readiness check
    // applies only when none are named.
    const items = order.items.filter((item) => (itemIds ? itemIds.includes(item.id) : isReadyToSend(item)));
    if (items.length === 0) throw new Refusal(400, 'No item of this order is ready for a courier.');
    // A weight that is missing, 0 or not a number falls back to the items' sum. The floor of 0.5
    // kg holds for that sum alone: items of 0.15 and 0.2 kg count as 0.5, but a given weight of
    // 0.3 stays.
    const weightKg = Number(query.get('weightKg')) || Math.max(0.5, round(sum(items.map((item) => item.weightKg))));
    // An empty carrier in the query also falls back to the configured one, which `??` would not
    // do.
    const carrier = query.get('carrier') || store.use(sampleCarrierConfig).activeCarrier;
    const pincode = query.get('pickupPincode');
    // The pincode is optional and has no part in the price.
    if (pincode && !/^\d{6}$/.test(pincode)) throw new Refusal(400, ['The pickup pincode is not valid.']);
    return {
      rates: quotesOf(carrier, weightKg),
      warning: weightKg > HEAVY_KG ? `Couriers weigh parcels above ${HEAVY_KG} kg again, and may charge more.` : null,
      weightKg,
    };
  });
};

/** What a carrier's couriers ask for a parcel of this weight. */
export function quotesOf(carrier: string, weightKg: number): CourierRate[] {
  // Amounts are rounded up to whole rupees: Ekart Surface at 0.5 kg is 35 + 27 × 0.5 = 48.5, so
  // 49.
  return COURIERS.filter(([rateId]) => isQuoted(rateId, carrier)).map(
    ([rateId, carrierName, fixed, perKg, estimatedDays]) => ({
      rateId,
      carrierName,
      amount: Math.ceil(fixed + perKg * weightKg),
      estimatedDays,
      // Freight quotes come without it.
      ...(rateId.startsWith('fsb-') ? {} : { provider: rateProvider({ rateId }) }),
    }),
  );
}

function isQuoted(rateId: string, carrier: string): boolean {
  // Freight rates and the carrier `fship-b2b` go only with each other. This has to come first, so
  // that a comparison of carriers below never gets a freight rate.
  if (carrier === 'fship-b2b' || rateId.startsWith('fsb-')) return carrier === 'fship-b2b' && rateId.startsWith('fsb-');
  const provider: RateProvider | undefined = rateProvider({ rateId });
  // A comparison takes the parcel rates of every provider but `shiprocket`, whose rates show only
  // when it is the chosen carrier.
  return carrier === 'compare' ? provider !== 'shiprocket' : provider === carrier;
}
