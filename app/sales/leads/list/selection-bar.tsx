/*
 * Offers to tick all listed leads and to delete the ticked ones in one request. Deleting asks
 * first, then sends the ids, and on success takes the ticks away before the parent loads the list
 * anew. It works on chosen, so ticked leads that the present filter hides are not deleted.
 */
import type { Lead } from '#app/business/leads/leads.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { LEADS_PATH } from '#app/sales/leads/use-lead-filters.ts';
import { SelectAllBox } from './selection-box.tsx';
import type { Selection } from './use-selection.ts';

type SelectionBarProps = {
  selection: Selection;
  /** Loads the leads anew, without those that are gone. */
  onDeleted: (ids: readonly string[]) => void;
};

/** What can be done with all ticked leads at once. */
export function SelectionBar({ selection, onDeleted }: SelectionBarProps) {
  const { chosen, untick } = selection;
  const { run, isBusy } = useBusy();

  const deleteChosen = async () => {
    // Both count and chosen are those of the moment the button was pressed. They stay so through
    // the waiting below, even if ticks change meanwhile.
    const count = chosen.length;
    const question = `Delete ${count} selected ${count === 1 ? 'lead' : 'leads'}?\n\nThis will remove their follow-ups and activity history too.`;
    if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
    const answer = await request<{ deleted?: number } | null>('/crm/leads/bulk-delete', {
      json: { ids: chosen },
      on401: 'refuse',
      // Tells from the stored leads whether the deletion went through: only if they could be read
      // and none of the chosen is among them. With a and b chosen and b still stored, it is false.
      wasDone: async () => {
        const stored = await request<Lead[]>(LEADS_PATH, { on401: 'refuse' });
        return stored.ok && !stored.body.some(({ id }) => chosen.includes(id));
      },
    });
    if (!answer.ok) {
      showMessage(failureText(answer, 'Failed to delete selected leads', 'Network error'), {
        title: `Deletion of ${count} ${count === 1 ? 'lead' : 'leads'}`,
      });
      // When the answer was lost, the leads are loaded anew without naming any as gone, and the
      // ticks stay.
      if (answer.isLost) onDeleted([]);
      return;
    }
    // A tick outlives its lead's place in the list, so the ids of deleted leads have to be taken
    // out by hand.
    untick(chosen);
    onDeleted(chosen);
    // The service's own count goes first, even when it is 0. An answer without one falls back on
    // the number asked for.
    const deleted = answer.body?.deleted ?? count;
    showMessage(`Deleted ${deleted} ${deleted === 1 ? 'lead' : 'leads'}.`);
  };

  return (
    <div className="flex flex-wrap items-center justify-between gap-2">
      <SelectAllBox selection={selection}>
        {chosen.length > 0 ? `${chosen.length} selected` : 'Select visible leads'}
      </SelectAllBox>
      <Button
        small
        disabled={chosen.length === 0}
        busy={isBusy('delete')}
        busyText="Deleting..."
        onClick={() => run('delete', deleteChosen)}
        className="text-red-700!"
      >
        Delete selected
      </Button>
    </div>
  );
}
