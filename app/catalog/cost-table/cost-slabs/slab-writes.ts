import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { CostTableProduct, ProductCostSlab, QuantityRange } from '#app/catalog/cost-table/records.ts';
import { sendWithRate } from '#app/catalog/cost-table/send-with-rate.ts';
import { holdsSlab, isStored, sendCostSlab, sendRateSlab } from '#app/catalog/cost-table/slab-requests.ts';
import { PRODUCTS_PATH, type ProductsState, withSlabLists } from '#app/catalog/cost-table/use-products.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { isSame, saveWhole } from '#app/foundation/service/save-whole.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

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
export async function addSlab(
  product: CostTableProduct,
  { saleRate, ...slab }: SlabDraft,
  reloadIfOld: ProductsState['reloadIfOld'],
): Promise<boolean> {
  const { id } = product;
  const send = () => sendCostSlab(id, slab);
  const priced = { ...slab, rateAmount: saleRate };
  const answer = await (saleRate === null ? send() : sendWithRate(reloadIfOld, product, priced, send));
  return answer !== null && finishWrite(answer, id, slab, saleRate);
}

/** A slab with the sale rate that holds where it starts. */
export type PricedSlab = { slab: ProductCostSlab; saleRate: number | null };

export function priceSlab(product: CostTableProduct, slab: ProductCostSlab): PricedSlab {
  return { slab, saleRate: findCoveringSlab(product.rateSlabs, slab.minQuantity)?.rateAmount ?? null };
}

/** As `addSlab`, for a slab that is there already. `product` is as it was when the edit began. */
export async function updateSlab(
  product: CostTableProduct,
  before: PricedSlab,
  edited: PricedSlab,
  reloadIfOld: ProductsState['reloadIfOld'],
): Promise<boolean> {
  if (isSame(before, edited)) return true;
  const send = () => sendEdits(before, edited);
  const isRateTyped = edited.saleRate !== null && edited.saleRate !== before.saleRate;
  const priced = { minQuantity: before.slab.minQuantity, rateAmount: edited.saleRate };
  const saved = await (isRateTyped ? sendWithRate(reloadIfOld, product, priced, send) : send());
  if (!saved) return false;
  const { slab, saleRate } = saved.ok ? saved.whole : edited;
  // Sent again, an untouched rate would end where this slab ends, and those after it would have none.
  const isRateTouched = !isSame(rateOf(edited), rateOf(before));
  return finishWrite(saved, product.id, slab, slab.minQuantity && isRateTouched ? saleRate : null);
}

const rateOf = ({ slab, saleRate }: PricedSlab) => [slab.minQuantity, slab.maxQuantity, saleRate];

function sendEdits(before: PricedSlab, edited: PricedSlab) {
  const { id, productId } = before.slab;
  return saveWhole<CostTableProduct[], PricedSlab>({
    path: PRODUCTS_PATH,
    accept: (loaded) => {
      const product = withSlabLists(loaded).find((candidate) => candidate.id === productId);
      const slab = product?.costSlabs.find((candidate) => candidate.id === id);
      return product && slab ? priceSlab(product, slab) : before;
    },
    before,
    edited,
    write: ({ slab: json }) => {
      const { minQuantity, maxQuantity, unitPrice, setupCost } = json;
      const figures = { id, minQuantity, maxQuantity, unitPrice, setupCost };
      return request(`/cost-table/slabs/${encodeURIComponent(id)}`, {
        method: 'PUT',
        json,
        // The slab may be there already, and only its new sale rate not.
        wasDone: () => isStored(productId, ({ costSlabs }) => holdsSlab(costSlabs, figures)),
      });
    },
  });
}

export async function deleteSlab(slab: ProductCostSlab): Promise<void> {
  const { id, productId } = slab;
  const answer = await request(`/cost-table/slabs/${encodeURIComponent(id)}`, {
    method: 'DELETE',
    wasDone: () => isStored(productId, ({ costSlabs }) => !holdsSlab(costSlabs, { id })),
  });
  if (answer.ok) return;
  showMessage(failureText(answer, 'The cost slab could not be deleted. Please try again.'), { title: titleOf(slab) });
}

const titleOf = ({ minQuantity }: Pick<SlabDraft, 'minQuantity'>) => `Cost slab from ${formatNumber(minQuantity)}`;

async function finishWrite(
  answer: { ok: true } | FailedAnswer,
  productId: string,
  slab: Pick<SlabDraft, keyof QuantityRange>,
  saleRate: number | null,
): Promise<boolean> {
  const title = titleOf(slab);
  if (!answer.ok) {
    showMessage(failureText(answer, 'The cost slab could not be saved. Please try again.'), { title });
    return false;
  }
  if (saleRate === null) return true;
  const rate = { minQuantity: slab.minQuantity, maxQuantity: slab.maxQuantity || null, rateAmount: saleRate };
  const rateAnswer = await sendRateSlab(productId, rate);
  if (!rateAnswer.ok) {
    const state = rateAnswer.isLost ? 'perhaps not its sale rate' : 'its sale rate is not';
    const why = failureText(rateAnswer, 'Please enter it again.');
    showMessage(`The cost slab is saved, but ${state}. ${why}`, { title });
  }
  return true;
}
