import { formatMoney } from '#app/foundation/text/money.ts';
import type { Problem } from '#app/orders/change-form/change-form.tsx';
import { type ItemLine, itemEntry } from '#app/orders/item-lines/item-line.ts';
import type { UpsellEligibleOrder, UpsellItem, UpsellRequest } from './records.ts';

/** What is asked for on top of an approved order, while it is written. */
export type Upsell = {
  /** By the item's id; those that nobody has touched are missing. */
  edits: Readonly<Record<string, ItemEdit>>;
  newItems: ItemLine[];
};

/** An emptied box counts as 0. */
export type ItemEdit = Pick<ItemLine, 'quantity' | 'unitPrice'>;

export const NO_UPSELL: Upsell = { edits: {}, newItems: [] };

export function editOf({ edits }: Upsell, { id, quantity, unitPrice }: UpsellItem): ItemEdit {
  return edits[id] ?? { quantity, unitPrice };
}

/** To whole paise. */
export function lineAmount({ quantity, unitPrice }: ItemEdit): number {
  return round((quantity ?? 0) * (unitPrice ?? 0));
}

function isChanged(item: UpsellItem, { quantity, unitPrice }: ItemEdit): boolean {
  return (quantity ?? 0) !== item.quantity || (unitPrice ?? 0) !== item.unitPrice;
}

/** An item that stays as it is keeps the amount that the service gave it, discounts and all. */
export function currentAmount(item: UpsellItem, edit: ItemEdit): number {
  return isChanged(item, edit) ? lineAmount(edit) : item.lineTotal;
}

/** An order can only grow: fewer pieces or a lower amount are for accounts to decide. */
export function breaksRules(item: UpsellItem, edit: ItemEdit): boolean {
  const { quantity, unitPrice } = edit;
  return (
    !Number.isInteger(quantity ?? 0) ||
    (quantity ?? 0) < item.quantity ||
    (unitPrice ?? 0) < 0 ||
    currentAmount(item, edit) < item.lineTotal
  );
}

/** How many more of an item that is already being made; they are printed on their own. */
export function extraToPrint({ itemProductionStage, quantity: before }: UpsellItem, { quantity }: ItemEdit): number {
  return itemProductionStage === 'NOT_PRINTED' ? 0 : Math.max(0, (quantity ?? 0) - before);
}

export function upsellAmount({ items }: UpsellEligibleOrder, upsell: Upsell): number {
  const now = items.map((item) => currentAmount(item, editOf(upsell, item)));
  const before = items.map(({ lineTotal }) => lineTotal);
  return round(sum(now) + sum(upsell.newItems.map(lineAmount)) - sum(before));
}

export function findProblems({ items }: UpsellEligibleOrder, upsell: Upsell): Problem[] {
  const { newItems } = upsell;
  const wrong = items.filter((item) => breaksRules(item, editOf(upsell, item)));
  const names = wrong.map(({ productName }) => productName).join(', ');
  const isUnchanged = newItems.length === 0 && !items.some((item) => isChanged(item, editOf(upsell, item)));
  return [
    ...wrong.map(({ id }) => ({
      message: `Quantity can't be lowered and the item amount can't go below its current amount. Check:${names}`,
      entry: quantityEntry(id),
    })),
    ...newItems
      .filter(({ productId }) => !productId)
      .map((line) => ({ message: 'Select a product for every new item', entry: itemEntry(line, 'product') })),
    ...newItems
      .filter(({ quantity }) => !Number.isInteger(quantity) || (quantity ?? 0) <= 0)
      .map((line) => ({
        message: 'Quantity must be greater than 0 for every new item',
        entry: itemEntry(line, 'quantity'),
      })),
    ...newItems
      .filter(({ unitPrice }) => (unitPrice ?? 0) < 0)
      .map((line) => ({ message: 'Enter a valid rate for every new item', entry: itemEntry(line, 'rate') })),
    ...(isUnchanged ? [{ message: 'Nothing to upsell — raise a quantity/rate or add an item' }] : []),
  ];
}

/** The `data-entry` of a current item's quantity. */
export function quantityEntry(itemId: string): string {
  return `current-${itemId}-quantity`;
}

export function upsellQuestion(order: UpsellEligibleOrder, upsell: Upsell): string {
  const amount = formatMoney(upsellAmount(order, upsell));
  return `Send this upsell of ${amount} on order #${order.orderNo} to Accounts for approval? The order stays as it is until Accounts approves.`;
}

export function upsellBody({ items }: UpsellEligibleOrder, upsell: Upsell): UpsellRequest {
  return {
    items: items.map((item) => {
      const { quantity, unitPrice } = editOf(upsell, item);
      return { itemId: item.id, quantity: quantity ?? 0, unitPrice: unitPrice ?? 0 };
    }),
    newItems: upsell.newItems.map((line) => ({
      productId: line.productId,
      quantity: line.quantity ?? 0,
      unitPrice: line.unitPrice ?? 0,
      sizeInches: line.sizeInches,
      gsm: line.gsm ?? 0,
      paperType: line.paperType,
      sides: line.sides,
      artworkNotes: line.specialInstructions,
    })),
  };
}

function round(amount: number): number {
  return Math.round(amount * 100) / 100;
}

function sum(amounts: number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}
