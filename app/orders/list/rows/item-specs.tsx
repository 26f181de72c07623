import type { OrderListItem } from '#app/business/orders/orders.ts';
import { sidesText } from '#app/business/products/records.ts';

/** What an item is printed on, for those that came before their category had details of its own. */
export function ItemSpecs({ item: { size, gsm, paper, sides } }: { item: OrderListItem }) {
  const specs = [size, gsm ? `${gsm} GSM` : '', paper, sidesText(sides)].filter(Boolean);
  return specs.length > 0 && <p>{specs.join(' · ')}</p>;
}
