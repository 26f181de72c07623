/*
 * Draws one page of contacts as a table and saves the status picked in a row. Where a contact has
 * a lead, the lead's own actions do the saving. Otherwise the status is written at the contact's
 * path, once the row has been checked and no newer lead was found. After that the shared list is
 * patched in place, or read again when the service turned the change down.
 */
import { useCallback } from 'react';
import { LEAD_STATUSES } from '#app/business/leads/leads.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { isUnderWay } from '#app/sales/leads/lead-row.ts';
import type { LeadActions } from '#app/sales/leads/use-lead-actions.ts';
import { ContactRow, type ContactRowProps } from './contact-row.tsx';
import { contactPath, type NotContactedContact } from './records.ts';
import type { NotContacted } from './use-not-contacted.ts';

type ContactTableProps = {
  list: NotContacted;
  /** Those of one page. */
  contacts: readonly NotContactedContact[];
  /** They are those of another month. */
  isOutdated: boolean;
  whenEmpty: string;
  actions: LeadActions;
  /**
   * Asked by the id of the lead, not of the contact.
   */
  workOf: (id: string) => string;
  onLog: (contact: NotContactedContact) => void;
};

export function ContactTable(props: ContactTableProps) {
  const { list, contacts, isOutdated, whenEmpty, actions, workOf, onLog } = props;
  const { showStatus, reload, reloadIfOld, findNewLead } = list;
  // The text changes with the page and the applied filters, but stays the same when a row is
  // patched or taken off.
  const { shown, end } = useGrowingList(contacts, `${list.page} ${list.view}`);
  const { run, isBusy } = useBusy();

  // Of somebody who is a lead, the lead has the status.
  const changeStatus = useCallback<ContactRowProps['onPick']>(
    (contact, status) => {
      const { id, leadId } = contact;
      // The lead's actions need the lead's id where the row has the contact's. A contact has no
      // `businessName`, so an empty one is filled in.
      const asLead = (ofId: string) => ({ ...contact, id: ofId, businessName: '' });
      // This way doesn't pass through `run`, so such a row takes its saving mark from `workOf` and
      // not from `isBusy`.
      if (leadId) return actions.changeStatus(asLead(leadId), status);
      return run(id, async () => {
        const { stand } = await checkRows([contact], { reloadIfOld }, statusOf, nameOf);
        if (!stand) return;
        // `contact` is the row as it was drawn. If a lead was made of them since, the status has
        // to go to that lead.
        const newLeadId = await findNewLead(id);
        if (newLeadId) return actions.changeStatus(asLead(newLeadId), status);
        const answer = await sendChoice(`${contactPath(id)}/status`, {
          method: 'PUT',
          json: { status },
          on401: 'refuse',
          // Judged by a fresh read. A contact who has left the list, or a read without data, gives
          // undefined and so counts as not done.
          wasDone: async () => (await reload()).data?.find((row) => row.id === id)?.status === status,
        });
        if (answer.ok) return showStatus(status, (row) => row.id === id);
        showFailure(answer, 'Could not change the status.', nameOf(contact));
        // With a status the service did answer, so the rows here may be behind it. After a null,
        // as with a network error, no further read is tried.
        if (answer.status !== null) reload();
      });
    },
    [actions, run, showStatus, reload, reloadIfOld, findNewLead],
  );
  return (
    <TableBox label="Contacts without a call">
      <table
        className={classNames(
          'data-table mobile-stack transition-opacity desk:max-xl:text-[13px] desk:[&_:is(th,td)]:px-1.5 xl:[&_:is(th,td)]:px-2',
          isOutdated && 'pointer-events-none opacity-50 delay-300',
        )}
      >
        <thead>
          <tr>
            <th>Name</th>
            <th>Phone</th>
            <th>Agent</th>
            <th>Tag</th>
            <th>Date Assigned</th>
            <th>Last Active</th>
            <th>Status</th>
            <th>Next Follow-up</th>
            <th>Actions</th>
          </tr>
        </thead>
        <tbody>
          {shown.map((contact) => (
            <ContactRow
              key={contact.id}
              contact={contact}
              isSaving={contact.leadId ? isUnderWay(workOf(contact.leadId), 'status') : isBusy(contact.id)}
              onPick={changeStatus}
              onOpen={actions.open}
              onLog={onLog}
            />
          ))}
          {contacts.length === 0 && (
            <tr>
              <td colSpan={9} className="h-16 text-center text-slate-600">
                {whenEmpty}
              </td>
            </tr>
          )}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

const nameOf = ({ name, phone }: NotContactedContact) => name || phone;

const statusOf = ({ status }: NotContactedContact) => ({ status: codeLabel(status, LEAD_STATUSES) });
