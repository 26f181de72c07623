/*
 * Holds the edits of one order item and saves them. The item as first loaded stays in `opened`,
 * the sections below write into `edited`, and the difference between the two decides what is saved
 * and what the closing message says. Saving goes through `useSendChange` and `saveWhole`, which
 * reads the item again before `itemBody` turns the result into a PATCH.
 */
import { useState } from 'react';
import type { useProducts } from '#app/business/products/use-products.ts';
import { request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { ChangeForm } from '#app/orders/change-form/change-form.tsx';
import { keptText } from '#app/orders/change-form/kept-text.ts';
import { useSendChange } from '#app/orders/change-form/use-send-change.ts';
import { AgentSection } from './agent-section.tsx';
import { findProblems, itemBody, savedText } from './edited-item.ts';
import { ItemSection } from './item-section.tsx';
import { type EditedItem, type ItemDetail, type ItemEditAnswer, type LoadedItem, readItemDetail } from './records.ts';

type ItemFormProps = {
  /** Empty where the address names none: there is nothing to save then. */
  itemId: string;
  item: LoadedItem;
  products: ReturnType<typeof useProducts>;
};

/**
 * These four can be emptied by typing, yet an empty one isn't sent: a cleared GSM becomes
 * undefined in `itemBody`, and the stored value stays. An empty quantity is reported by
 * `findProblems` instead.
 */
const ITEM_LABELS = { size: 'Size', gsm: 'GSM', paper: 'Paper', unitPrice: 'Rate/Unit' };

export function ItemForm({ itemId, item, products }: ItemFormProps) {
  // Kept without a setter: a later reload of `item` must not move the base that the edits are
  // compared with, nor overwrite what was typed.
  const [opened] = useState<EditedItem>(item.edited);
  const [edited, setEdited] = useState(opened);
  const send = useSendChange();
  const save = async () => {
    // Without an id there is no path to write to. The form shows no problems in that case either.
    if (!itemId) return;
    const path = `/orders/items/${encodeURIComponent(itemId)}/superadmin-edit`;
    await send({
      title: `Item of ${item.orderNo}`,
      // A colleague may have the same item open: only what was changed here is laid over what stands there by now.
      write: () =>
        saveWhole<ItemDetail, EditedItem, ItemEditAnswer | null>({
          path,
          on401: 'refuse',
          // Brings the fresh item into the same shape as `opened` and `edited`, so the three can
          // be compared field by field.
          accept: (detail) => readItemDetail(detail).edited,
          before: opened,
          edited,
          write: (whole) => request(path, { method: 'PATCH', json: itemBody(whole), on401: 'refuse' }),
        }),
      refused: 'Update failed',
      // `answer` may be null, in which case `savedText` works out from the edits whether only the
      // agent changed.
      done: (answer) => savedText(answer, opened, edited) + keptText(opened, edited, ITEM_LABELS),
    });
  };

  return (
    <ChangeForm
      opened={opened}
      edited={edited}
      problems={itemId ? findProblems(edited) : []}
      onSend={save}
      submit={['💾 Save Changes', 'Saving...']}
    >
      {({ goOn }) => (
        <>
          <Notice tone="warning">
            Changing the product/quantity/amount/quality recalculates the order total and payment status, and sends the
            whole order back to Accounts for re-approval. Changing only the Sales Agent does not. Every edit is logged
            for audit.
          </Notice>
          <FailedLoad loads={{ 'the products': products }} />
          <AgentSection
            agents={item.agents}
            chosen={edited.salesAgentId}
            onChange={(salesAgentId) => setEdited({ ...edited, salesAgentId })}
          />
          <ItemSection item={edited} products={products.data} onChange={setEdited} goOn={goOn} />
        </>
      )}
    </ChangeForm>
  );
}
