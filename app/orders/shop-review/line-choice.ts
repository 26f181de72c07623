import type { ErpProduct, ShopifyInboxOrder, ShopLine } from './records.ts';

/** What a line of the shop's order is to become, as the approval sends it. */
export type LineChoice = {
  /** Empty for the generic shop product. */
  productId: string;
  size: string;
  gsm: string;
  paper: string;
  sides: string;
  /** Takes the same product for this product of the shop from now on. */
  remember: boolean;
};

export const GENERIC_CHOICE: LineChoice = { productId: '', size: '', gsm: '', paper: '', sides: '', remember: false };

/** The choice of customer that makes a new one. */
export const NEW_CUSTOMER = 'new';

/** What the service suggests. A product found by its code is remembered; one that is linked already needn't be. */
export function firstChoice({ suggestedProduct, shopifyProductId }: ShopLine): LineChoice {
  if (!suggestedProduct) return GENERIC_CHOICE;
  return takeProduct(suggestedProduct, suggestedProduct.matchedBy === 'sku' && shopifyProductId !== '');
}

/** Somebody picked another product, or none for the generic one. */
export function pickProduct({ shopifyProductId }: ShopLine, product: ErpProduct | undefined): LineChoice {
  return product ? takeProduct(product, shopifyProductId !== '') : GENERIC_CHOICE;
}

/** Whether it is worth asking to remember the product: it can be, and isn't yet. */
export function canRemember({ suggestedProduct, shopifyProductId }: ShopLine, { productId }: LineChoice): boolean {
  const isLinked = suggestedProduct?.matchedBy === 'link' && suggestedProduct.id === productId;
  return productId !== '' && shopifyProductId !== '' && !isLinked;
}

export function firstCustomer({ suggestedCustomers }: ShopifyInboxOrder): string {
  return suggestedCustomers[0]?.id ?? NEW_CUSTOMER;
}

type Decisions = { customerId: string; lines: LineChoice[]; salesAgentId: string; note: string };

export function approveBody({ customerId, lines, salesAgentId, note }: Decisions) {
  return {
    customer: customerId === NEW_CUSTOMER ? { mode: 'new' } : { mode: 'existing', customerId },
    lines,
    salesAgentId: salesAgentId || null,
    note: note || null,
  };
}

function takeProduct({ id, specs }: ErpProduct, remember: boolean): LineChoice {
  const { sizeInches, gsm, paperType, sides } = specs;
  return { productId: id, size: sizeInches, gsm, paper: paperType, sides, remember };
}
