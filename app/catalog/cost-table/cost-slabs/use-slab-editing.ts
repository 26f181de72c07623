import { useState } from 'react';
import type { CostTableProduct, ProductCostSlab } from '#app/catalog/cost-table/records.ts';
import type { ProductsState } from '#app/catalog/cost-table/use-products.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import {
  addSlab,
  deleteSlab,
  EMPTY_SLAB_DRAFT,
  type PricedSlab,
  priceSlab,
  type SlabDraft,
  updateSlab,
} from './slab-writes.ts';

const NOT_SAVED = "The cost slab that you are typing hasn't been saved yet.";

/** What stands in the row, and what stood there when the edit began. */
type SlabEdit = PricedSlab & { before: PricedSlab; product: CostTableProduct };

/**
 * What is being typed into the slab tables: one edited row and one form for a new slab on the whole page. Both stay
 * when their product's card is closed or filtered out.
 */
export function useSlabEditing(onReload: () => Promise<unknown>, reloadIfOld: ProductsState['reloadIfOld']) {
  const { run, isBusy } = useBusy();
  const [edit, setEdit] = useState<SlabEdit | null>(null);
  const [addingTo, setAddingTo] = useState<string | null>(null);
  const [draft, setDraft] = useState(EMPTY_SLAB_DRAFT);
  const isRowChanged = edit !== null && isChanged(edit.before, { slab: edit.slab, saleRate: edit.saleRate });
  const isDraftBegun = addingTo !== null && isChanged(EMPTY_SLAB_DRAFT, draft);
  useLeaveGuard(isRowChanged || isDraftBegun, NOT_SAVED);

  /** There is one edited row: the next one takes its place. All else that is typed on the page stays. */
  const mayDropRow = async () =>
    !isRowChanged || askQuestion(NOT_SAVED, { title: 'Discard it?', yes: 'Discard', no: 'Keep editing', danger: true });

  return {
    edit,
    startEdit: async (product: CostTableProduct, slab: ProductCostSlab) => {
      if (!(await mayDropRow())) return;
      const before = priceSlab(product, slab);
      setEdit({ ...before, before, product });
    },
    changeSlab: (part: Partial<ProductCostSlab>) =>
      setEdit((before) => before && { ...before, slab: { ...before.slab, ...part } }),
    changeSaleRate: (saleRate: number | null) => setEdit((before) => before && { ...before, saleRate }),
    cancelEdit: () => setEdit(null),
    saveEdit: ({ product, before, slab, saleRate }: SlabEdit) =>
      run(slab.id, async () => {
        const isSaved = await updateSlab(product, before, { slab, saleRate }, reloadIfOld);
        const reloaded = onReload();
        if (!isSaved) return;
        setEdit({ product, slab, saleRate, before: { slab, saleRate } });
        await reloaded;
        setEdit(null);
      }),

    addingTo,
    draft,
    startAdd: async (product: CostTableProduct) => {
      if (!(await mayDropRow())) return;
      setEdit(null);
      setAddingTo(product.id);
    },
    changeDraft: (part: Partial<SlabDraft>) => setDraft((before) => ({ ...before, ...part })),
    cancelAdd: () => setAddingTo(null),
    add: (product: CostTableProduct) =>
      run('add', async () => {
        const isSaved = await addSlab(product, draft, reloadIfOld);
        // Nobody waits for it: the next slab can be typed meanwhile. A refused one may be there already.
        onReload();
        if (!isSaved) return;
        setAddingTo(null);
        setDraft(EMPTY_SLAB_DRAFT);
      }),

    remove: (slab: ProductCostSlab) =>
      run(slab.id, async () => {
        if (!(await askQuestion('Delete this cost slab?', { yes: 'Delete', danger: true }))) return;
        await deleteSlab(slab);
        await onReload();
      }),
    isBusy,
    /** What was typed is on its way, and may be refused: nothing else takes its place meanwhile. */
    isSending: isBusy('add') || (edit !== null && isBusy(edit.slab.id)),
  };
}

export type SlabEditing = ReturnType<typeof useSlabEditing>;
