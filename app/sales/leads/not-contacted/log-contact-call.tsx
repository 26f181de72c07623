import { useState } from 'react';
import { type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { request } from '#app/foundation/service/request.ts';
import { askToSendAgain, type Evidence, readingOf, sendOnce, tellReading } from '#app/foundation/service/send-once.ts';
import { triesOf, useTries } from '#app/foundation/service/use-tries.ts';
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
  const tries = useTries();

  const log = async (outcome: LeadCallOutcome) => {
    const leadId = contact.leadId ?? (await contacts.findNewLead(id));
    const path = `${leadId ? leadPath(leadId) : contactPath(id)}/call`;
    const json = { outcome, note };
    const answer = await sendOnce(triesOf<object, object>(tries, id), whetherLeft(contacts, id), json, () =>
      request(path, { json, on401: 'refuse' }),
    );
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

/** Who has been called leaves the list. The phone may have told of the call already, and then that says nothing. */
function whetherLeft({ reloadIfOld, reload }: NotContacted, id: string): Evidence<object, object, object> {
  return {
    readBefore: async () =>
      tellReading(readingOf(await reloadIfOld(), (contacts) => contacts.find((row) => row.id === id))),
    find: async () => {
      const contacts = tellReading(await reload());
      if (!contacts) return contacts === null ? askToSendAgain() : 'unsure';
      return contacts.some((row) => row.id === id) ? 'missing' : { arrived: true };
    },
  };
}
