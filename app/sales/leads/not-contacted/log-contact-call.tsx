import { useState } from 'react';
import { type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { request } from '#app/foundation/service/request.ts';
import { settleRow } from '#app/foundation/ui/settle-row.ts';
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
  const { id, leadId, name, phone } = contact;

  const log = async (outcome: LeadCallOutcome) => {
    const path = leadId ? leadPath(leadId) : contactPath(id);
    const answer = await request(`${path}/call`, { json: { outcome, note }, on401: 'refuse' });
    if (answer.ok) onClose();
    // A call whose answer got lost was saved if the contact is gone.
    const hasLeft = await settleRow(answer, id, contacts);
    if (answer.ok || hasLeft) tellLoggedCalls();
    if (leadId && (answer.ok || hasLeft)) onLeadCalled({ id: leadId });
    if (answer.ok) return null;
    if (hasLeft) onClose();
    return hasLeft ? null : answer;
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
