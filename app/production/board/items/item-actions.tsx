import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { deleteDesignFile, downloadDesignFile, uploadDesignFile } from '#app/business/orders/design-file-requests.ts';
import type { DesignFile } from '#app/business/orders/orders.ts';
import type { ItemProductionStage } from '#app/business/production/vocabularies.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';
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

function useActions({ reload, changeItem }: Board) {
  const { run: runOnce, isBusy } = useBusy();
  /** The item whose files are open; one on the whole board. */
  const [openFilesOf, setOpenFilesOf] = useState<string | null>(null);

  return useMemo(() => {
    const run = (kind: ActionKind, id: string, action: () => Promise<unknown>) => runOnce(`${kind} ${id}`, action);

    const moveTo = async (itemId: string, stage: ItemProductionStage) => {
      const answer = await sendItemStage(itemId, stage);
      if (answer.ok) changeItem(itemId, { itemProductionStage: stage });
      return answer;
    };

    return {
      /** For a file, the id is its `filename`. */
      isBusy: (kind: ActionKind, id: string) => isBusy(`${kind} ${id}`),

      /** Any stage can follow any other; what may not be, the service refuses. */
      changeItemStage: (itemId: string, stage: ItemProductionStage) =>
        run('stage', itemId, async () => {
          const answer = await moveTo(itemId, stage);
          // Of a service out of reach the problem bar tells.
          if (answer.ok || answer.status !== null) reload();
          if (!answer.ok && answer.status !== null) showMessage(answer.message || 'Update failed');
        }),

      markItemReady: (itemId: string) =>
        run('stage', itemId, async () => {
          const answer = await moveTo(itemId, 'READY_FOR_DISPATCH');
          if (answer.ok) reload();
          else showMessage(answer.body === null ? 'Network error' : answer.message || 'Failed');
        }),

      /**
       * Takes an item out of its kind of production, after the question. Without words for a refusal, the reload shows
       * whether it went.
       */
      unassignItem: (itemId: string, question: string, refusal?: string) =>
        run('category', itemId, async () => {
          if (!(await askQuestion(question, { yes: 'Unassign' }))) return;
          const answer = await assignCategory(itemId, null, { on401: refusal ? 'end-session' : 'refuse' });
          if (answer.ok) changeItem(itemId, { productionCategory: null });
          else if (refusal) showMessage(answer.message || refusal);
          reload();
        }),

      /**
       * For the date of anything on the board; false when it wasn't stored. Can run several times at once: the last day
       * counts, and none may be dropped.
       */
      saveScheduleDate: async (save: () => Promise<Answer<unknown>>): Promise<boolean> => {
        const answer = await save();
        // Without an answer it may have been stored.
        if (answer.ok || answer.status === null) await reload();
        else showMessage(answer.message || 'Could not save follow-up date');
        return answer.ok;
      },

      openFilesOf,
      toggleFiles: (itemId: string) => setOpenFilesOf((before) => (before === itemId ? null : itemId)),

      uploadDesignFile: (itemId: string, file: File) =>
        run('upload', itemId, async () => {
          const answer = await uploadDesignFile(itemId, file);
          if (answer.ok) await reload();
          else if (answer.status !== null) showMessage('Upload failed');
        }),

      downloadDesignFile: (itemId: string, { filename, originalName }: DesignFile) =>
        run('download', filename, async () => {
          const answer = await downloadDesignFile(itemId, filename, originalName);
          if (!answer.ok && answer.status !== null) {
            showMessage('File download failed. Please upload the attachment again.');
          }
        }),

      deleteDesignFile: (itemId: string, { filename }: DesignFile) =>
        run('delete', filename, async () => {
          if (!(await askQuestion('Delete this file?', { yes: 'Delete', danger: true }))) return;
          await deleteDesignFile(itemId, filename, { on401: 'refuse' });
          await reload();
        }),
    };
  }, [runOnce, isBusy, reload, changeItem, openFilesOf]);
}

/** An item can be busy in several ways at once, but only once in each. */
type ActionKind = 'stage' | 'category' | 'upload' | 'download' | 'delete';
