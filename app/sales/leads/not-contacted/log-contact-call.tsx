import { useRef, useState } from 'react';
import { type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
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
  /** An earlier try, which may have been logged. */
  const unsure = useRef<{ outcome: LeadCallOutcome; note: string } | null>(null);

  const log = async (outcome: LeadCallOutcome) => {
    // Who has been called leaves the list. The phone may have told of the call already, and then that says nothing.
    const hasLeft = async () => hasGone(await contacts.reload(), id);
    const listed = (await contacts.reloadIfOld()).data?.find((row) => row.id === id);
    const leadId = contact.leadId ?? listed?.leadId;
    const json = { outcome, note };
    const earlier = unsure.current;
    if (earlier && (await hasLeft())) {
      unsure.current = null;
      if (!isSame(earlier, json)) return { arrived: earlier };
    } else {
      const path = `${leadId ? leadPath(leadId) : contactPath(id)}/call`;
      const wasDone = async () => listed !== undefined && (await hasLeft());
      const answer = await request(path, { json, on401: 'refuse', wasDone });
      if (!answer.ok) {
        unsure.current = answer.isLost && listed ? json : null;
        if (answer.status !== null) contacts.reload();
        return answer;
      }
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
