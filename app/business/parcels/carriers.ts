import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

/** Couriers, the addresses that they pick up from, and what they ask. The client reaches them only through the service. */

/** A pickup address of the business. */
export type PickupWarehouse = {
  id: string;
  name: string;
  location: string;
  pincode: string;
  address?: string | null;
  city?: string | null;
  state?: string | null;
  /** The courier platform that knows it. */
  source: string;
};

/** A courier's quote. It is sent back whole when it is booked, with whatever else it carries. */
export type CourierRate = {
  /** Its beginning tells the platform: "bs-", "fs-", "fsb-", "sr-". */
  rateId: string;
  carrierName: string;
  /** Rupees. */
  amount: number;
  estimatedDays: number;
  provider?: string | null;
};

/** The answer of GET /dispatch/rates/{orderId}. */
export type CourierRatesResult = {
  rates: CourierRate[];
  warning?: string | null;
  /** The weight that was quoted for. */
  weightKg?: number | null;
};

/** "Ship via". Without a choice the service's active carrier ships. */
export const CARRIER_CODES = [
  { value: '', label: 'Ship via: Default' },
  { value: 'bigship', label: 'Bigship' },
  { value: 'fship', label: 'Fship' },
  { value: 'fship-b2b', label: 'Fship B2B (freight)' },
  { value: 'shiprocket', label: 'Shiprocket' },
  { value: 'compare', label: 'Compare Bigship + Fship' },
] as const;

/** Who pays a courier charge. */
export const COURIER_PAYMENT_TYPES = ['COD', 'PREPAID'] as const;

export type CourierPaymentType = (typeof COURIER_PAYMENT_TYPES)[number];

/** The warehouses that a carrier may pick up from; without a carrier the active one ships. */
export function pickupWarehousesForCarrier(
  warehouses: readonly PickupWarehouse[],
  carrier: string,
  activeCarrier: string,
): PickupWarehouse[] {
  const shipper = carrier || activeCarrier;
  const ofSource = (source: string) => warehouses.filter((warehouse) => warehouse.source === source);
  if (shipper === 'fship' || shipper === 'fship-b2b') return ofSource('fship');
  const ofBigship = shipper === 'bigship' ? ofSource('bigship') : [];
  return ofBigship.length > 0 ? ofBigship : [...warehouses];
}

/** The main warehouse first. */
export function sortPickupWarehouses(warehouses: readonly PickupWarehouse[]): PickupWarehouse[] {
  const isMain = ({ source, name }: PickupWarehouse) =>
    source !== 'fship' && (name ?? '').toUpperCase().includes('TAVO');
  return [...warehouses.filter(isMain), ...warehouses.filter((warehouse) => !isMain(warehouse))];
}

export type RateProvider = 'bigship' | 'fship' | 'shiprocket';

export const RATE_PROVIDER_BADGE: Record<RateProvider, BadgeTone> = {
  bigship: 'orange',
  fship: 'purple',
  shiprocket: 'sky',
};

const PROVIDER_OF_RATE_ID: [beginning: RegExp, provider: RateProvider][] = [
  [/^bs[-:]/, 'bigship'],
  [/^fsb?-/, 'fship'],
  [/^sr-/, 'shiprocket'],
];

/** The platform that a quote came from, when it can be told. */
export function rateProvider({ provider, rateId }: Pick<CourierRate, 'provider' | 'rateId'>): RateProvider | undefined {
  if (provider && Object.hasOwn(RATE_PROVIDER_BADGE, provider)) return provider as RateProvider;
  return PROVIDER_OF_RATE_ID.find(([beginning]) => beginning.test(rateId ?? ''))?.[1];
}

/** A freight quote: it includes GST and takes documents. */
export function isFreight(rateId: string): boolean {
  return rateId.startsWith('fsb-');
}
