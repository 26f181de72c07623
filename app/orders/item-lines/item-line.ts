import type { OrderProduct } from '#app/business/products/products.ts';
import { PRINT_SIDES, sidesText } from '#app/business/products/records.ts';

/** A product line of an order that exists, while it is changed or added. Null is an empty box. */
export type ItemLine = {
  /** Tells the lines of a screen apart. */
  id: number;
  /** Empty until a product is picked. */
  productId: string;
  sizeInches: string;
  gsm: number | null;
  paperType: string;
  /** One of `PRINT_SIDES`, or what an old record says. */
  sides: string;
  quantity: number | null;
  /** Rupees for one. */
  unitPrice: number | null;
  specialInstructions: string;
};

export const SIDES_OPTIONS = PRINT_SIDES.map((value) => ({ value, label: sidesText(value) }));

export function blankItem(id: number): ItemLine {
  return {
    id,
    productId: '',
    sizeInches: '',
    gsm: null,
    paperType: '',
    sides: 'SINGLE_SIDE',
    quantity: 1,
    unitPrice: null,
    specialInstructions: '',
  };
}

/** For a line that comes behind these. */
export function nextId(lines: readonly ItemLine[]): number {
  return Math.max(0, ...lines.map(({ id }) => id)) + 1;
}

/** What a picked product says of its line. Quantity and price stay. */
export function detailsOf({ id, sizeInches, gsm, paperType, sides }: OrderProduct): Partial<ItemLine> {
  return { productId: id, sizeInches, gsm: gsm || null, paperType, sides };
}

/** The `data-entry` of a line's box. */
export function itemEntry({ id }: ItemLine, box: 'product' | 'quantity' | 'rate'): string {
  return `item-${id}-${box}`;
}

/** What whoever adds a line will want to fill in next, though nobody must. */
export function openBoxes(line: ItemLine): string[] {
  if (!line.productId) return [];
  return [
    ...(line.quantity === 1 ? [itemEntry(line, 'quantity')] : []),
    ...(line.unitPrice ? [] : [itemEntry(line, 'rate')]),
  ];
}
