import type { OrderProduct } from '#app/business/products/products.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** A product of the parcel. Its weight follows product and quantity until somebody types another one. */
export type CalculatorLine = {
  id: number;
  /** Empty until one is chosen. */
  productId: string;
  quantity: number;
  /** As it stands in its box. */
  weightKg: string;
  weightEdited: boolean;
};

type WeighedProduct = Pick<OrderProduct, 'id' | 'weightPerUnitGrams'>;

export function newLine(id: number): CalculatorLine {
  return { id, productId: '', quantity: 1, weightKg: '', weightEdited: false };
}

/** What a piece weighs; null when the catalogue doesn't say. */
export function unitWeightGrams(product: WeighedProduct | undefined): number | null {
  const grams = product?.weightPerUnitGrams ?? 0;
  return grams > 0 ? grams : null;
}

/** "1.25", or an empty text when the catalogue doesn't know the weight. */
export function lineWeightKg(product: WeighedProduct | undefined, quantity: number): string {
  const unit = unitWeightGrams(product);
  if (!unit || quantity <= 0) return '';
  // 1.005 g × 100 is computed as a little less than 100.5 g.
  const grams = Number((unit * quantity).toPrecision(12));
  return String(Math.round(grams) / 1000);
}

export function updateCalculatorLine(
  line: CalculatorLine,
  change: Partial<CalculatorLine>,
  products: readonly WeighedProduct[],
): CalculatorLine {
  const next = { ...line, ...change };
  if (next.productId !== line.productId) next.weightEdited = false;
  if (('productId' in change || 'quantity' in change) && !next.weightEdited) {
    next.weightKg = lineWeightKg(
      products.find(({ id }) => id === next.productId),
      next.quantity,
    );
  }
  return next;
}

export function totalWeightKg(lines: readonly CalculatorLine[]): number {
  const sum = lines.reduce((total, { weightKg }) => total + (readNumber(weightKg) ?? 0), 0);
  return Math.round(sum * 1000) / 1000;
}
