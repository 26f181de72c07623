/*
 * Keeps the state behind the parties page: the list, the selected party with its statement, and at
 * most one open details form. The selected id decides which statement is loaded, and the form
 * carries its own customerId because it can outlive a change of selection while its save is under
 * way. Saves run through useBusy under the customer's id, which is how the rest of the hook knows
 * whether a party is being saved. A successful save closes the form, then brings the list row and
 * the shown statement up to date.
 */
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import {
  type PartyBalance,
  type PartyDetails,
  type PartyStatement,
  readDetails,
  readParty,
  readStatement,
} from './records.ts';

const UNSAVED = "This party's details haven't been saved yet.";

/** `stored` is what the details were when it was opened. */
type OpenForm = { customerId: string; stored: PartyDetails; details: PartyDetails };

export type PartyLedger = ReturnType<typeof usePartyLedger>;

/** The parties, the statement of the chosen one, and the form that corrects its details. */
export function usePartyLedger() {
  const parties = useServiceData<PartyBalance[]>('/billing/parties', {
    on401: 'refuse',
    accept: readParties,
    remember: 'until-write',
  });
  const [selectedId, setSelectedId] = useListView<string | null>('party', null);
  // While no party is selected the path is null instead of an address.
  const statement = useServiceData<PartyStatement>(selectedId && `${pathOf(selectedId)}/statement`, {
    on401: 'refuse',
    accept: readStatement,
  });
  const [form, setForm] = useState<OpenForm | null>(null);
  const hasChanges = form !== null && isChanged(form.stored, form.details);
  useLeaveGuard(hasChanges, UNSAVED);
  const { run, isBusy } = useBusy();

  // Unsaved changes are asked about first, unless they are already being saved. A refusal returns
  // before anything is set, so both selection and form stay as they were.
  const select = async (customerId: string | null) => {
    const ask = () => askQuestion(UNSAVED, { title: 'Discard your changes?', yes: 'Discard', danger: true });
    if (hasChanges && !isBusy(form.customerId) && !(await ask())) return;
    setSelectedId(customerId);
    // What is on its way may come back refused. Then it still stands with its party.
    setForm((open) => (open && (isBusy(open.customerId) || open.customerId === customerId) ? open : null));
  };

  return {
    parties,
    selectedId,
    statement,
    /** What is typed in the form of the selected party; null while that is closed. */
    edit: form && form.customerId === selectedId ? form.details : null,
    isSaving: selectedId !== null && isBusy(selectedId),

    /** The selected party's is loaded anew. */
    openPartyStatement: (customerId: string) => {
      // Selecting the same id again would leave the path unchanged, so the statement is reloaded
      // explicitly.
      if (customerId === selectedId) statement.reload();
      else select(customerId);
    },
    closePartyStatement: () => select(null),

    // The id is split off, leaving the details alone. Both stored and details begin as the same
    // object; changePartyEdit replaces details with a copy, so stored keeps the opening values to
    // compare with.
    startPartyEdit: ({ customer: { id: _, ...details } }: PartyStatement) => {
      if (selectedId) setForm({ customerId: selectedId, stored: details, details });
    },
    // A change that arrives after the form was closed finds null and leaves it closed.
    changePartyEdit: (part: Partial<PartyDetails>) =>
      setForm((open) => open && { ...open, details: { ...open.details, ...part } }),
    closePartyEdit: () => setForm(null),

    savePartyDetails: async () => {
      if (!form) return;
      // Taken out before the first await, so the request and the steps after it keep to this party
      // and these values, whatever is selected or typed meanwhile.
      const { customerId, stored, details } = form;
      if (!details.businessName.trim()) return showMessage('Party name cannot be empty');
      await run(customerId, async () => {
        const answer = await saveWhole<PartyStatement, PartyDetails, PartyStatement>({
          path: `${pathOf(customerId)}/statement`,
          // Cuts the latest statement down to the same kind of details as before and edited.
          accept: (latest) => readDetails(readStatement(latest).customer),
          before: stored,
          edited: details,
          write: (json) => request(pathOf(customerId), { method: 'PATCH', json, on401: 'refuse' }),
          on401: 'refuse',
        });
        if (!answer.ok) {
          showMessage(failureText(answer, 'Could not save party details'), { title: details.businessName });
          return;
        }
        // If party A is being saved while the form of party B has been opened, B's form stays.
        setForm((open) => (open?.customerId === customerId ? null : open));

        const saved = savedStatement(answer.body);
        // When the answer can't be read as a statement, name and phone come from answer.whole, so
        // the list row is updated either way.
        const { businessName, phone } = saved?.customer ?? answer.whole;
        parties.change((rows) =>
          asList(rows).map((row) =>
            row.customerId === customerId ? { ...row, customerName: businessName, phone } : row,
          ),
        );
        if (!saved) return void statement.reload();
        // Another party may have been opened meanwhile.
        statement.change((shown) => (shown.customer.id === customerId ? saved : shown));
      });
    },
  };
}

function pathOf(customerId: string): string {
  return `/billing/parties/${encodeURIComponent(customerId)}`;
}

function readParties(parties: PartyBalance[]): PartyBalance[] {
  return asList(parties).map(readParty);
}

/** Saved is saved, also when the answer can't be read. */
function savedStatement(body: PartyStatement | null): PartyStatement | null {
  try {
    return readStatement(body);
  } catch {
    return null;
  }
}
