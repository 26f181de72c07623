import type { OrderProduct } from '#app/business/products/products.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { Problem } from '#app/orders/change-form/change-form.tsx';
import type { EditedItem, ItemEditAnswer } from './records.ts';

/** Another product brings the details that it has; all others stay, as do quantity and rate. */
export function withProduct(item: EditedItem, product: OrderProduct): EditedItem {
  return {
    ...item,
    productId: product.id,
    size: product.sizeInches || item.size,
    gsm: product.gsm ? String(product.gsm) : item.gsm,
    paper: product.paperType || item.paper,
    sides: product.sides || item.sides,
  };
}

/** Always follows from quantity and rate. */
export function itemAmount({ quantity, unitPrice }: EditedItem): number {
  return (readNumber(quantity) ?? 0) * (readNumber(unitPrice) ?? 0);
}

export function findProblems({ quantity }: EditedItem): Problem[] {
  return (readNumber(quantity) ?? 0) > 0 ? [] : [{ message: 'Quantity must be greater than 0', entry: 'quantity' }];
}

/** The body of PATCH /orders/items/{id}/superadmin-edit. What is empty stays as it was. */
export function itemBody({ salesAgentId, productId, quantity, unitPrice, size, gsm, paper, sides }: EditedItem) {
  return {
    productId: productId || undefined,
    quantity: readNumber(quantity) ?? undefined,
    unitPrice: readNumber(unitPrice) ?? undefined,
    size: size || undefined,
    gsm: gsm || undefined,
    paperType: paper || undefined,
    sides: sides || undefined,
    salesAgentId: salesAgentId || undefined,
  };
}

/**
 * What has come of a save. The service says whether accounts must look at the order again; where its answer got lost, or
 * nothing was sent, the edits tell.
 */
export function savedText(answer: ItemEditAnswer | null, opened: EditedItem, edited: EditedItem): string {
  if (isSame(edited, opened)) return 'Nothing was changed.';
  const agentOnly = answer ? answer.agentOnly : isSame({ ...edited, salesAgentId: opened.salesAgentId }, opened);
  return agentOnly === true
    ? 'Sales agent updated.'
    : 'Item updated. This order has been sent back to Accounts for re-approval.';
}
