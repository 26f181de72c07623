import { createContext, type ReactNode, use, useEffect, useMemo, useRef } from 'react';
import { deleteDesignFile, downloadDesignFile, uploadDesignFile } from '#app/business/orders/design-file-requests.ts';
import type { DesignFile } from '#app/business/orders/orders.ts';
import type { ItemProductionStage } from '#app/business/production/vocabularies.ts';
import { type Answer, failureText } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { checkRows, type DecidedList } from '#app/foundation/ui/forms/decide-row.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure, watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import type { Board, ItemSource } from '#app/production/board/use-board.ts';
import type { ProductionItem } from '#app/production/records/orders.ts';
import { makerFacts, type StagedItem, stageFacts } from './item-facts.ts';
import { assignCategory, sendItemStage } from './item-requests.ts';

type ItemActions = ReturnType<typeof useActions>;

const ItemActionsContext = createContext<ItemActions | null>(null);

/** Stands once around the whole board, so that an item is busy in each list that shows it. */
export function ItemActionsProvider({ board, children }: { board: Board; children: ReactNode }) {
  return <ItemActionsContext value={useActions(board)}>{children}</ItemActionsContext>;
}

/**
 * What can be done with an item, from any list of the board:
 *
 *     const { changeItemStage, isBusy } = useItemActions();
 *     <Button busy={isBusy('stage', item.id)} onClick={() => changeItemStage(item.id, 'READY_FOR_DISPATCH')}>
 *
 * Each action says itself what the service refuses, and reloads the board.
 */
export function useItemActions(): ItemActions {
  const actions = use(ItemActionsContext);
  if (!actions) throw new Error('This belongs on the production board.');
  return actions;
}

/** Named for whoever is on another page when something is told of it. */
type NamedItem = StagedItem & Pick<ProductionItem, 'productName'>;

type Unassigning = {
  question: string;
  /** Says that the service has refused it; without words the reloaded board tells. */
  refusal?: string;
  from?: 'orders' | 'clubbing';
};

function useActions({ orders, reload, changeItem, itemsNow, hasBecome }: Board) {
  const { run: runOnce, isBusy } = useBusy();
  const latestOrders = useRef(orders.data);
  useEffect(() => {
    latestOrders.current = orders.data;
  });
  const tries = useTries();
  /** The item whose files are open; one on the whole board. */
  const [openFilesOf, setOpenFilesOf] = useListView<string | null>('files', null);

  return useMemo(() => {
    const run = (kind: ActionKind, id: string, action: () => Promise<unknown>) => runOnce(`${kind} ${id}`, action);

    /** Many orders have an item of that name. */
    const titleOf = ({ id, productName }: NamedItem) => {
      const order = latestOrders.current?.find(({ items }) => items.some((item) => item.id === id));
      return order ? `${order.orderNo} — ${productName}` : productName;
    };

    /** Null, and said why, where somebody else has moved the item since it was drawn. */
    const moveTo = async (item: NamedItem, stage: ItemProductionStage, from: ItemSource) => {
      const list: Pick<DecidedList<StagedItem>, 'reloadIfOld'> = { reloadIfOld: itemsNow[from] };
      if (!(await checkRows([item], list, stageFacts, () => titleOf(item))).stand) return null;
      const answer = await sendItemStage(item.id, stage, {
        wasDone: () => hasBecome(item.id, ({ itemProductionStage }) => itemProductionStage === stage),
      });
      if (answer.ok) changeItem(item.id, { itemProductionStage: stage });
      return answer;
    };

    return {
      /** For a file, the id is its `filename`. */
      isBusy: (kind: ActionKind, id: string) => isBusy(`${kind} ${id}`),

      /** Any stage can follow any other; what may not be, the service refuses. */
      changeItemStage: (item: NamedItem, stage: ItemProductionStage, from: ItemSource = 'orders') =>
        run('stage', item.id, async () => {
          const answer = await moveTo(item, stage, from);
          reload();
          if (answer && !answer.ok) showFailure(answer, 'Update failed', titleOf(item));
        }),

      /** For an item of a printed sheet. */
      markItemReady: (item: NamedItem) =>
        run('stage', item.id, async () => {
          const answer = await moveTo(item, 'READY_FOR_DISPATCH', 'sheets');
          reload();
          if (answer && !answer.ok) {
            showMessage(failureText(answer, answer.body === null ? 'Network error' : 'Failed', 'Network error'), {
              title: titleOf(item),
            });
          }
        }),

      /**
       * Takes an item out of its kind of production, after the question. Without words for a refusal, the reload shows
       * whether it went, unless the item has gone on another way.
       */
      unassignItem: (item: ProductionItem, { question, refusal, from = 'orders' }: Unassigning) =>
        run('category', item.id, async () => {
          const { id, itemProductionStage } = item;
          const title = `Unassign ${titleOf(item)}`;
          const tellIfGone = watchPage(title);
          if (!(await askQuestion(question, { yes: 'Unassign' }))) return;
          if (!(await checkRows([item], { reloadIfOld: itemsNow[from] }, makerFacts, () => title)).stand) return;
          const answer = await assignCategory(id, null, {
            on401: refusal ? 'end-session' : 'refuse',
            wasDone: () => hasBecome(id, ({ productionCategory }) => productionCategory === null),
          });
          if (answer.ok) changeItem(id, { productionCategory: null });
          else if (refusal) showMessage(failureText(answer, refusal, refusal), { title });
          const orders = await reload();
          if (answer.ok || refusal) return;
          const latest = orders?.flatMap(({ items }) => items).find((item) => item.id === id);
          const isSeen = latest?.productionCategory === null || latest?.itemProductionStage === itemProductionStage;
          if (isSeen || answer.status === null || !orders) tellIfGone(answer);
          else showMessage(answer.message || 'Someone else has moved this item on.', { title });
        }),

      /**
       * For the date of anything on the board; false when it wasn't stored. Can run several times at once: the last day
       * counts, and none may be dropped.
       */
      saveScheduleDate: async (save: () => Promise<Answer<unknown>>): Promise<boolean> => {
        const title = 'Schedule date';
        const tellIfGone = watchPage(title);
        const answer = await save();
        if (answer.status === null) tellIfGone(answer);
        // Without an answer it may have been stored.
        if (answer.ok || answer.status === null) await reload();
        else showMessage(answer.message || 'Could not save follow-up date', { title });
        return answer.ok;
      },

      openFilesOf,
      toggleFiles: (itemId: string) => setOpenFilesOf((before) => (before === itemId ? null : itemId)),

      uploadDesignFile: ({ id, designFiles: known }: ProductionItem, file: File) =>
        run('upload', id, async () => {
          const read = async () => {
            const orders = await reload();
            const item = orders?.flatMap(({ items }) => items).find((other) => other.id === id);
            return { data: orders && (item?.designFiles ?? null) };
          };
          const answer = await uploadDesignFile(id, file, { known, read, tries });
          if (!answer.ok) showFailure({ ...answer, message: '' }, 'Upload failed', file.name);
          if (answer.ok || answer.isLost) await reload();
        }),

      downloadDesignFile: (itemId: string, { filename, originalName }: DesignFile) =>
        run('download', filename, async () => {
          const answer = await downloadDesignFile(itemId, filename, originalName);
          if (!answer.ok && answer.status !== null) {
            showMessage('File download failed. Please upload the attachment again.', { title: originalName });
          }
        }),

      deleteDesignFile: (itemId: string, { filename, originalName }: DesignFile) =>
        run('delete', filename, async () => {
          if (!(await askQuestion('Delete this file?', { yes: 'Delete', danger: true }))) return;
          const tellIfGone = watchPage(`Delete ${originalName}`);
          tellIfGone(await deleteDesignFile(itemId, filename, { on401: 'refuse' }));
          await reload();
        }),
    };
  }, [runOnce, isBusy, reload, changeItem, itemsNow, hasBecome, openFilesOf, tries]);
}

/** An item can be busy in several ways at once, but only once in each. */
type ActionKind = 'stage' | 'category' | 'upload' | 'download' | 'delete';
