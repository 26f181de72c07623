import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import { mayReplaceRate } from '#app/catalog/cost-table/may-replace-rate.ts';
import type { CostTableProduct, ProductCostSlab, QuantityRange } from '#app/catalog/cost-table/records.ts';
import { holdsSlab, IS_STORED, isStored, sendCostSlab, sendRateSlab } from '#app/catalog/cost-table/slab-requests.ts';
import { PRODUCTS_PATH, withSlabLists } from '#app/catalog/cost-table/use-products.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';

/** A new cost slab as it is typed, with the sale rate that goes with it. Null is an empty box. */
export type SlabDraft = {
  minQuantity: number | null;
  maxQuantity: number | null;
  unitPrice: number | null;
  setupCost: number | null;
  saleRate: number | null;
};

export const EMPTY_SLAB_DRAFT: SlabDraft = {
  minQuantity: null,
  maxQuantity: null,
  unitPrice: null,
  setupCost: null,
  saleRate: null,
};

/** Stores a new cost slab and its sale rate. False when the slab isn't stored, which the person was told then. */
export async function addSlab(productId: string, { saleRate, ...slab }: SlabDraft): Promise<boolean> {
  const answer = await sendCostSlab(productId, slab);
  // It may be a colleague's, who has given it a rate as well.
  const isAsked = answer === IS_STORED && saleRate !== null;
  if (isAsked && !(await mayReplaceRate(productId, { ...slab, rateAmount: saleRate }))) return false;
  return finishWrite(answer, productId, slab, saleRate);
}

/** A slab with the sale rate that holds where it starts. */
export type PricedSlab = { slab: ProductCostSlab; saleRate: number | null };

export function priceSlab(product: CostTableProduct, slab: ProductCostSlab): PricedSlab {
  return { slab, saleRate: findCoveringSlab(product.rateSlabs, slab.minQuantity)?.rateAmount ?? null };
}

/** As `addSlab`, for a slab that is there already. */
export async function updateSlab(before: PricedSlab, edited: PricedSlab): Promise<boolean> {
  const { id, productId } = before.slab;
  const saved = await saveWhole<CostTableProduct[], PricedSlab>({
    path: PRODUCTS_PATH,
    accept: (loaded) => {
      const product = withSlabLists(loaded).find((candidate) => candidate.id === productId);
      const slab = product?.costSlabs.find((candidate) => candidate.id === id);
      return product && slab ? priceSlab(product, slab) : before;
    },
    before,
    edited,
    write: ({ slab: json }) => request(`/cost-table/slabs/${encodeURIComponent(id)}`, { method: 'PUT', json }),
  });
  const { slab, saleRate } = saved.ok ? saved.whole : edited;
  const { minQuantity, maxQuantity, unitPrice, setupCost } = slab;
  // The slab may be there already, and only its new sale rate not.
  const isDone =
    !saved.ok &&
    saved.isLost &&
    (await isStored(productId, ({ costSlabs }) =>
      holdsSlab(costSlabs, { id, minQuantity, maxQuantity, unitPrice, setupCost }),
    ));
  return finishWrite(isDone ? { ok: true } : saved, productId, slab, minQuantity ? saleRate : null);
}

export async function deleteSlab({ id, productId }: ProductCostSlab): Promise<void> {
  const answer = await request(`/cost-table/slabs/${encodeURIComponent(id)}`, { method: 'DELETE' });
  if (answer.ok) return;
  const isGone = answer.isLost && (await isStored(productId, ({ costSlabs }) => !holdsSlab(costSlabs, { id })));
  if (!isGone) showMessage(failureText(answer, 'The cost slab could not be deleted. Please try again.'));
}

async function finishWrite(
  answer: { ok: true } | FailedAnswer,
  productId: string,
  { minQuantity, maxQuantity }: Pick<SlabDraft, keyof QuantityRange>,
  saleRate: number | null,
): Promise<boolean> {
  if (!answer.ok) {
    showMessage(failureText(answer, 'The cost slab could not be saved. Please try again.'));
    return false;
  }
  if (saleRate === null) return true;
  const rate = { minQuantity, maxQuantity: maxQuantity || null, rateAmount: saleRate };
  const rateAnswer = await sendRateSlab(productId, rate);
  if (!rateAnswer.ok) {
    const state = rateAnswer.isLost ? 'perhaps not its sale rate' : 'its sale rate is not';
    showMessage(`The cost slab is saved, but ${state}. ${failureText(rateAnswer, 'Please enter it again.')}`);
  }
  return true;
}
