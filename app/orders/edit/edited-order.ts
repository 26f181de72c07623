import { customerBody } from '#app/business/customers/customers.ts';
import { writeProductionNotes } from '#app/business/orders/production-notes.ts';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { layEdits } from '#app/foundation/service/save-whole.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { Problem } from '#app/orders/change-form/change-form.tsx';
import { blankItem, type ItemLine, itemEntry, nextId } from '#app/orders/item-lines/item-line.ts';
import type { EditedCustomer, LoadedOrder, OrderEditRequest } from './records.ts';

/** An order that waits for accounts, while it is corrected. */
export type EditedOrder = {
  customer: EditedCustomer;
  notes: string;
  /** Taken in advance; as typed. */
  courierCharge: string;
  lines: EditedLine[];
};

export type EditedLine = ItemLine & {
  /** Rupees for the whole line. Follows from quantity and rate until another amount is typed. */
  lineTotal: number | null;
  /** What the product was called when it was ordered. */
  productName: string;
};

export function blankLine(lines: readonly EditedLine[]): EditedLine {
  return { ...blankItem(nextId(lines)), lineTotal: null, productName: '' };
}

/** What can be changed of an order. Its offer items can't. */
export function openOrder({ customer, notes, courierCharge, items }: LoadedOrder): EditedOrder {
  const lines = items
    .filter(({ offerLocked }) => !offerLocked)
    .map(
      ({ offerLocked: _, ...item }, index): EditedLine => ({
        ...item,
        id: index + 1,
        gsm: item.gsm || null,
        quantity: item.quantity ?? 1,
        unitPrice: item.unitPrice || null,
        lineTotal: item.lineTotal || null,
      }),
    );
  return { customer, notes, courierCharge, lines: items.length > 0 ? lines : [blankLine([])] };
}

/** Another quantity or rate makes the amount anew. A typed amount leaves the rate as it is, and stays without one. */
export function changeLine(line: EditedLine, change: Partial<EditedLine>): EditedLine {
  const changed = { ...line, ...change };
  const isPricedAnew = 'unitPrice' in change || ('quantity' in change && changed.unitPrice);
  return isPricedAnew ? { ...changed, lineTotal: amountByRate(changed) || null } : changed;
}

/** An amount of 0 means that the rate counts. */
export function lineAmount(line: EditedLine): number {
  return line.lineTotal || amountByRate(line);
}

function amountByRate({ quantity, unitPrice }: EditedLine): number {
  // The product as people write it: 3 pieces at 0.1 are 0.3, and not a little more.
  return Number(((quantity ?? 0) * (unitPrice ?? 0)).toFixed(6));
}

export function orderTotal(lines: readonly EditedLine[], offerItems: LoadedOrder['items']): number {
  const amounts = [...lines.map(lineAmount), ...offerItems.map(({ lineTotal }) => lineTotal ?? 0)];
  return amounts.reduce((total, amount) => total + amount, 0);
}

/** Other products than before, or in another order. */
export function sellsOtherProducts(latest: EditedOrder, before: EditedOrder): boolean {
  const productsOf = ({ lines }: EditedOrder) => lines.map(({ productId }) => productId).join();
  return productsOf(latest) !== productsOf(before);
}

/** The order with its lines named as in another state of it that sells the same. The service names none. */
export function nameLines(order: EditedOrder, { lines }: EditedOrder): EditedOrder {
  return { ...order, lines: order.lines.map((line, index) => ({ ...line, id: lines[index]?.id ?? line.id })) };
}

/** The order with the amounts made anew where a colleague's quantity met an own rate, or the other way round. */
export function layPrices(whole: EditedOrder, edited: EditedOrder, before: EditedOrder): EditedOrder {
  const lines = whole.lines.map((line) => {
    const [own, old] = [edited, before].map(({ lines }) => lines.find(({ id }) => id === line.id));
    const isSamePrice = (a?: EditedLine, b?: EditedLine) =>
      a?.quantity === b?.quantity && a?.unitPrice === b?.unitPrice;
    return isSamePrice(own, old) || isSamePrice(own, line) ? line : changeLine(line, { quantity: line.quantity });
  });
  return { ...whole, lines };
}

export function findProblems({ customer, lines }: EditedOrder): Problem[] {
  return [
    ...(customer.name.trim() ? [] : [{ message: 'Customer name required', entry: 'name' }]),
    ...lines
      .filter(({ productId }) => !productId)
      .map((line) => ({ message: 'Select product for all items', entry: itemEntry(line, 'product') })),
    ...lines
      .filter(({ quantity }) => !quantity || quantity < 0)
      .map((line) => ({ message: 'Quantity must be greater than 0', entry: itemEntry(line, 'quantity') })),
  ];
}

export function editBody({ customer, notes, courierCharge, lines }: EditedOrder): OrderEditRequest {
  return {
    customer: customerBody(customer),
    notes,
    advanceCourierCharge: Math.max(0, readNumber(courierCharge) ?? 0),
    items: lines.map((line) => ({
      productId: line.productId,
      sizeInches: line.sizeInches,
      gsm: line.gsm ?? 0,
      sides: line.sides,
      quantity: line.quantity ?? 0,
      unitPrice: line.unitPrice ?? 0,
      lineTotal: lineAmount(line),
      artworkNotes: line.specialInstructions,
      productionNotes: writeProductionNotes({ ...line, gsm: line.gsm ?? 0 }),
    })),
  };
}

/** Whether an order holds what was sent of it. The service makes amounts whole paise, and writes the notes in its own way. */
export function holdsEdit(stored: EditedOrder, sent: OrderEditRequest): boolean {
  const now = editBody(stored);
  return (
    holdsSent(now, sent) &&
    holdsSent(now.customer, sent.customer) &&
    now.items.length === sent.items.length &&
    sent.items.every(({ lineTotal, productionNotes: _, ...item }, index) => {
      const line = now.items[index];
      return line !== undefined && Math.abs(line.lineTotal - lineTotal) < 0.01 && holdsSent(line, item);
    })
  );
}

/**
 * What the next edit begins with, where an earlier one is found in the order; else null. Other products than before tell by
 * themselves that it has arrived, whatever a colleague has changed since: then what isn't found of the rest is saved anew.
 */
export function findSaved(stored: EditedOrder, sent: EditedOrder, before: EditedOrder): EditedOrder | null {
  if (sellsOtherProducts(stored, sent)) return null;
  const latest = nameLines(stored, sent);
  if (holdsEdit(latest, editBody(layPrices(layEdits(sent, before, latest), sent, before)))) return sent;
  return sellsOtherProducts(sent, before) ? { ...before, lines: sent.lines } : null;
}
