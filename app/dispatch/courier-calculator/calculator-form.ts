/*
 * Holds the shape of the calculator's form, checks it and turns it into the data of a rates
 * request. Boxes keep their text as typed, so numbers are read only in the check and in the body.
 * Both work on the same chosen lines. findProblem is meant to run first, because calculationBody
 * checks nothing itself.
 */
import type { CourierPaymentType } from '#app/business/parcels/carriers.ts';
import type { OrderProduct } from '#app/business/products/products.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { type CalculatorLine, newLine } from './calculator-line.ts';

/** The parcel that couriers are asked about. */
export type CalculatorForm = {
  /** The key of a platform; empty until one is chosen. */
  platform: string;
  pickupId: string;
  deliveryPincode: string;
  paymentMode: CourierPaymentType;
  /** As typed. */
  codAmount: string;
  lines: CalculatorLine[];
};

export const BLANK_FORM: CalculatorForm = {
  platform: '',
  pickupId: '',
  deliveryPincode: '',
  paymentMode: 'PREPAID',
  codAmount: '',
  lines: [newLine(1)],
};

/** The first thing that is missing, in words; null when couriers can be asked. */
export function findProblem(form: CalculatorForm, products: readonly Pick<OrderProduct, 'id' | 'name'>[]) {
  // A blank line next to a filled one therefore blocks nothing.
  const lines = chosenLines(form);
  if (!form.platform) return 'Select a platform';
  if (!form.pickupId) return 'Select a pickup address';
  if (!/^\d{6}$/.test(form.deliveryPincode)) return 'Delivery pincode must be 6 digits';
  if (form.paymentMode === 'COD' && !isAboveZero(form.codAmount)) return 'Enter the COD amount';
  if (lines.length === 0) return 'Add at least one product';
  // Comes before the weights, since a quantity of 0 also empties a calculated weight and the
  // person should hear of the cause.
  if (lines.some(({ quantity }) => quantity < 1)) return 'Quantity must be at least 1';
  const unweighed = lines.find(({ weightKg }) => !isAboveZero(weightKg));
  if (!unweighed) return null;
  const product = products.find(({ id }) => id === unweighed.productId);
  // A product that isn't in the list has no name to show, so the text falls back to "each
  // product".
  return `Enter the weight for ${product?.name ?? 'each product'}`;
}

export function calculationBody(form: CalculatorForm) {
  const { platform, pickupId, deliveryPincode, paymentMode, codAmount } = form;
  // An amount typed before switching to prepaid stays in the form but isn't sent.
  return {
    platform,
    pickupId,
    deliveryPincode,
    paymentMode,
    codAmount: paymentMode === 'COD' ? readNumber(codAmount) : undefined,
    items: chosenLines(form).map(({ productId, quantity, weightKg }) => ({
      productId,
      quantity,
      weightKg: readNumber(weightKg),
    })),
  };
}

/** A line without a product is still being written. */
function chosenLines({ lines }: CalculatorForm): CalculatorLine[] {
  return lines.filter(({ productId }) => productId);
}

function isAboveZero(typed: string): boolean {
  // Text that can't be read as a number counts as 0, so an empty box and "0" are refused alike.
  return (readNumber(typed) ?? 0) > 0;
}
