/*
 * Logs the outcome of a call to a contact and takes them off the list. The call goes to the lead's
 * path if there is a lead, even one made since the list was read, and otherwise to the contact's.
 * `sendOnce` is given evidence to match: the lead's history, or the contact's absence from the
 * list.
 */
import { useState } from 'react';
import { type LeadCallOutcome, leadPath } from '#app/business/leads/leads.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { request } from '#app/foundation/service/request.ts';
import {
  type Evidence,
  type Id,
  inList,
  readIds,
  readingOf,
  sendOnce,
  tellReading,
} from '#app/foundation/service/send-once.ts';
import { triesOf } from '#app/foundation/service/use-tries.ts';
import { LogCallSheet } from '#app/sales/leads/calling/log-call-sheet.tsx';
import { type CallLog, historyOf, isOwnCall } from '#app/sales/leads/stored-lead.ts';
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
  // Removing changes the list in hand at once, and the reload then brings the service's own.
  // `onLeadCalled` is left out for a contact without a lead.
  const finish = (leadId: string | null) => {
    onClose();
    contacts.remove(id);
    contacts.reload();
    tellLoggedCalls();
    if (leadId) onLeadCalled({ id: leadId });
  };

  const log = async (outcome: LeadCallOutcome) => {
    const leadId = contact.leadId ?? (await contacts.findNewLead(id));
    const call = { outcome, note };
    // The tries are kept in `contacts`, so they outlast this sheet. Their key holds both ids: if a
    // lead `l5` is made between two tries, `c1 null` becomes `c1 l5`, and tries judged by the list
    // stay apart from those judged by a history.
    const answer = await sendOnce(
      triesOf<CallLog, Set<Id>>(contacts.tries, `${id} ${leadId}`),
      leadId ? inHistory(leadId) : inCalled(contact, contacts),
      call,
      () => request(`${leadId ? leadPath(leadId) : contactPath(id)}/call`, { json: call, on401: 'refuse' }),
    );
    if (answer.ok) finish(leadId);
    else if (answer.status !== null) contacts.reload();
    return answer.ok ? null : answer;
  };
  return (
    <LogCallSheet
      leadId={contact.leadId}
      name={name || phone}
      phone={phone}
      note={note}
      onNote={setNote}
      forgetsNote
      onLog={log}
      onSaved={() => finish(contact.leadId)}
      onCancel={onClose}
    />
  );
}

function inHistory(leadId: string): Evidence<CallLog, Set<Id>, unknown> {
  const { reload } = historyOf(leadId);
  return inList({ readKnown: () => readIds(reload), read: reload, idOf: (step) => step.id, isSent: isOwnCall });
}

/** Of whoever is no lead there is no history: they only leave the list, whoever has called them. */
function inCalled(contact: NotContactedContact, contacts: NotContacted): Evidence<CallLog, Set<Id>, unknown> {
  // Turns absence into an entry: somebody still listed gives an empty list, somebody gone gives
  // the contact.
  const readCalled = async (read: NotContacted['reload']) =>
    readingOf(await read(), (rows) => (rows.some(({ id }) => id === contact.id) ? [] : [contact]));
  return inList({
    readKnown: async () => {
      const called = tellReading(await readCalled(contacts.reloadIfOld));
      // The phone may have told of the call already, and then that says nothing.
      return called && (called.length > 0 ? null : new Set());
    },
    read: () => readCalled(contacts.reload),
    idOf: ({ id }) => id,
    // Gives a question and not a yes or no, since the list can't tell who made the call.
    isSent: ({ name, phone }) => `A call to ${name || phone} has just been logged. Is it yours?`,
  });
}
