/*
 * Works out what sending a parcel would cost the customer. A request is checked against platforms
 * and warehouses, its items are looked up and weighed, and the total weight goes to ratesOf, which
 * turns courier quotes into prices. The result joins a list in the store that the history route
 * reads. The admin's switches change the same platform objects that the check looks at.
 */
import { randomUUID } from 'node:crypto';
import type { CalculatorPlatform, CourierCalculation } from '#app/dispatch/courier-calculator/records.ts';
import { sampleWarehouses } from '#sandbox/admin/warehouses.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct } from '#sandbox/catalog/cost-table-samples.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { sampleUser } from '#sandbox/users.ts';
import { quotesOf } from './courier-rates.ts';

/**
 * A calculation needs both flags: enabled is the switch an admin can set, configured says that the
 * platform is connected. Shiprocket has just the first, so asking for it ends in a refusal.
 */
const samplePlatforms = (): CalculatorPlatform[] => [
  { key: 'bigship', label: 'Bigship', enabled: true, configured: true },
  { key: 'fship', label: 'Fship', enabled: true, configured: true },
  { key: 'shiprocket', label: 'Shiprocket', enabled: true, configured: false },
];

/** What customers pay is more than couriers ask. */
const MULTIPLIER = 1.25;

/**
 * Cheapest first. A quote of 80 is charged at 100, and the courier's own price stays in the entry
 * as cost.
 */
const ratesOf = (platform: string, weightKg: number): CourierCalculation['rates'] =>
  quotesOf(platform, weightKg)
    .map(({ carrierName, estimatedDays, amount }) => ({
      carrierName,
      estimatedDays,
      cost: amount,
      multiplier: MULTIPLIER,
      chargeAmount: round(amount * MULTIPLIER),
    }))
    .sort((a, b) => a.chargeAmount - b.chargeAmount);

/**
 * The history is filtered by this id, since a name need not be unique.
 */
type StoredCalculation = CourierCalculation & { userId: string };

/**
 * Order matters, as new calculations go in front of these. The letterhead shows an edited weight:
 * 1 kg was entered where the product gives 0.992.
 */
const sampleCalculations = (): StoredCalculation[] => [
  {
    id: 'calculation-2',
    userId: sampleUser('ritu').id,
    createdAt: instant(1, 15),
    createdByName: 'Ritu Sharma',
    platformLabel: 'Bigship',
    pickupName: 'Tavo Press',
    pickupPincode: '400013',
    deliveryPincode: '560001',
    paymentMode: 'COD',
    codAmount: 4200,
    totalWeightKg: 2.4,
    items: [
      { productName: 'Visiting Card', quantity: 1000, weightKg: 1.4, weightEdited: false, productWeightKg: 1.4 },
      { productName: 'Letterhead', quantity: 160, weightKg: 1, weightEdited: true, productWeightKg: 0.992 },
    ],
    rates: ratesOf('bigship', 2.4),
  },
  {
    id: 'calculation-1',
    userId: sampleUser('farhan').id,
    createdAt: instant(3, 11),
    createdByName: 'Farhan Qureshi',
    platformLabel: 'Fship',
    pickupName: 'Press Lower Parel',
    pickupPincode: '400013',
    deliveryPincode: '190001',
    paymentMode: 'PREPAID',
    totalWeightKg: 0.8,
    items: [{ productName: 'Sample Kit', quantity: 1, weightKg: 0.8, weightEdited: true }],
    // No courier goes there.
    rates: [],
  },
];

/** What a parcel would cost, before there is an order. */
export const courierCalculator: Family = (on, store) => {
  const platforms = store.use(samplePlatforms);
  const warehouses = store.use(sampleWarehouses);
  const calculations = store.use(sampleCalculations);
  const products = store.use(sampleProducts);

  on('GET', '/courier-calculator/platforms', () => platforms);

  on(
    'PUT',
    '/courier-calculator/platforms',
    ({ body }) => {
      if (!Array.isArray(body?.enabledPlatforms)) throw new Refusal(400, 'Name the platforms to show.');
      // The list is the complete new state: a platform missing from it is switched off, and an
      // unknown key changes nothing.
      for (const platform of platforms) platform.enabled = body.enabledPlatforms.includes(platform.key);
      return platforms;
    },
    { roles: ['ADMIN'] },
  );

  on('GET', '/courier-calculator/pickup-addresses', ({ query }) =>
    warehouses.filter(({ source }) => source === query.get('platform')),
  );

  on('POST', '/courier-calculator/calculate', ({ body, user }) => {
    // A missing body becomes an empty object and ends in the first refusal instead of a type
    // error.
    const { pickupId, deliveryPincode, paymentMode, codAmount, items } = body ?? {};
    // A platform that is switched off is refused just like an unknown one.
    const platform = platforms.find(({ key, enabled }) => enabled && key === body?.platform);
    if (!platform) throw new Refusal(400, 'This platform is not offered.');
    if (!platform.configured) throw new Refusal(400, `${platform.label} is not connected yet.`);
    const pickup = warehouses.find(({ id }) => id === pickupId);
    if (!pickup) throw new Refusal(400, 'This pickup address no longer exists.');
    // Six digits, the first of them not 0: 560001 passes, 056000 does not.
    if (!/^[1-9]\d{5}$/.test(deliveryPincode)) throw new Refusal(400, ['No courier knows this pincode.']);
    if (!Array.isArray(items) || items.length === 0) throw new Refusal(400, 'Nothing is being sent.');

    const calculated = items.map(({ productId, quantity, weightKg }): CourierCalculation['items'][number] => {
      const { name, weightPerUnitGrams } = findProduct(products, productId);
      // Rounded to whole grams before the change to kilograms: 160 pieces of 6.2 g make 992 g, so
      // 0.992. Without a unit weight there is nothing to compare with, and an entered weight
      // counts as edited.
      const productWeightKg = weightPerUnitGrams ? Math.round(weightPerUnitGrams * quantity) / 1000 : undefined;
      return { productName: name, quantity, weightKg, weightEdited: weightKg !== productWeightKg, productWeightKg };
    });
    // Rounding to grams removes the tails of decimal sums, such as 0.1 + 0.2, before the weight is
    // shown and priced.
    const totalWeightKg = Math.round(sum(calculated.map(({ weightKg }) => weightKg)) * 1000) / 1000;
    const calculation: StoredCalculation = {
      id: randomUUID(),
      userId: user.id,
      createdAt: new Date().toISOString(),
      createdByName: user.fullName,
      platformLabel: platform.label,
      pickupName: pickup.name,
      pickupPincode: pickup.pincode,
      deliveryPincode,
      paymentMode,
      codAmount,
      totalWeightKg,
      items: calculated,
      rates: ratesOf(platform.key, totalWeightKg),
    };
    // Put in front, because the history cuts its list from the start and would otherwise drop the
    // newest.
    calculations.unshift(calculation);
    return calculation;
  });

  // Filtering comes before cutting, so calculations of colleagues don't use up an agent's limit. A
  // limit that is missing, 0 or not a number becomes 50.
  on('GET', '/courier-calculator/history', ({ query, user }) =>
    calculations
      .filter(({ userId }) => user.role === 'ADMIN' || userId === user.id)
      .slice(0, Number(query.get('limit')) || 50),
  );
};
