import type { ShippedItem } from '#app/dispatch/records/shipments.ts';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

const SIDES: Record<string, string> = { SINGLE_SIDE: '1S', DOUBLE_SIDE: '2S' };

/** A shipped item in a line: `Visiting Card (3.5 x 2", 300GSM, Art Matt, 1S, Offset) x1000`. */
export function shipmentItemLine(item: Partial<ShippedItem>): string {
  const size = readText(item.size);
  // A kit of samples has none.
  const gsm = readText(item.gsm || '');
  const sides = readText(item.sides);
  const details = [
    size && `${size}"`,
    gsm && `${gsm}GSM`,
    readText(item.paper),
    SIDES[sides] ?? sides,
    readText(item.printingType),
  ].filter(Boolean);
  const name = readText(item.productName);
  return `${name}${details.length > 0 ? ` (${details.join(', ')})` : ''} x${readAmount(item.quantity) ?? 0}`;
}
