import { useState } from 'react';
import { type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { request } from '#app/foundation/service/request.ts';
import { readingOf } from '#app/foundation/service/send-once.ts';
import { useSendByFigure } from '#app/foundation/service/use-send-by-figure.ts';
import { LogCallSheet } from '#app/sales/leads/calling/log-call-sheet.tsx';
import { contactPath, type NotContactedContact } from './records.ts';
import type { NotContacted } from './use-not-contacted.ts';

type LogContactCallProps = {
  contact: NotContactedContact;
  contacts: NotContacted;
  onLeadCalled: (lead: { id: string }) => void;
  onClose: () => void;
};

/** Asks how a call to a contact went, who leaves the list by it. */
export function LogContactCall({ contact, contacts, onLeadCalled, onClose }: LogContactCallProps) {
  const [note, setNote] = useState('');
  const { id, name, phone } = contact;
  const sendCall = useSendByFigure<object>({
    name: 'Contacts to call',
    // Who has been called leaves them. The phone may have told of the call already, and then that says nothing.
    read: async (_, isBefore) =>
      readingOf(await (isBefore ? contacts.reloadIfOld() : contacts.reload()), (rows) => {
        if (rows.some((row) => row.id === id)) return 1;
        return isBefore ? null : 0;
      }),
    growth: () => -1,
    keyOf: () => id,
    tries: contacts.tries,
  });

  const log = async (outcome: LeadCallOutcome) => {
    const leadId = contact.leadId ?? (await contacts.findNewLead(id));
    const path = `${leadId ? leadPath(leadId) : contactPath(id)}/call`;
    const json = { outcome, note };
    const answer = await sendCall(json, () => request(path, { json, on401: 'refuse' }));
    if (!answer.ok) {
      if (answer.status !== null) contacts.reload();
      return answer;
    }
    onClose();
    contacts.remove(id);
    contacts.reload();
    tellLoggedCalls();
    if (leadId) onLeadCalled({ id: leadId });
    return null;
  };
  return (
    <LogCallSheet
      name={name || phone}
      phone={phone}
      note={note}
      onNote={setNote}
      forgetsNote
      onLog={log}
      onCancel={onClose}
    />
  );
}
