/*
 * Draws one contact not yet reached as a table row, with a box for the status and buttons to call,
 * log and write. Unlike a row of the leads table it does not open on a press: only a contact with
 * a lead has something to open, and gets a link for it. Calling and the WhatsApp link need just
 * the number, while status and log hand the whole contact to the parent.
 */
import { memo } from 'react';
import { CHOSEN_LEAD_STATUSES, LEAD_STATUSES, type LeadStatus } from '#app/business/leads/leads.ts';
import { callNumber } from '#app/foundation/native/place-call.ts';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FollowUpDate, localDate } from '#app/sales/leads/lead-marks.tsx';
import { WhatsAppLink } from '#app/sales/leads/whatsapp-link.tsx';
import type { NotContactedContact } from './records.ts';

export type ContactRowProps = {
  contact: NotContactedContact;
  isSaving: boolean;
  /**
   * Gets the contact along with the status, so one function can serve all rows and memo can hold.
   */
  onPick: (contact: NotContactedContact, status: LeadStatus) => Promise<unknown>;
  /** Shows the lead that was made of them. */
  onOpen: (leadId: string) => void;
  onLog: (contact: NotContactedContact) => void;
};

/**
 * Drawn again only when one of its props is another one, so a contact whose status was saved must
 * come back as a new object. isSaving is a plain yes or no for this row, which spares the others
 * while one saves.
 */
export const ContactRow = memo(function ContactRow({ contact, isSaving, onPick, onOpen, onLog }: ContactRowProps) {
  const { name, phone, leadId, agentName, tagRaw, createdOnAt, lastActiveAt, status, nextFollowUp } = contact;
  // A contact without a name goes by the number, in the first cell and in the label of the status
  // box; an empty name counts as none. Agent and tag show a dash only when they are null or
  // undefined. Missing dates go to localDate as empty text, because it takes a string and puts the
  // dash itself when formatting yields nothing. The call button only rings: logging is a step of
  // its own, by the button beside it.
  return (
    <tr>
      <td className="break-words">
        <p className="font-medium text-slate-900">{name || `📞 ${phone}`}</p>
        {leadId && (
          <button
            type="button"
            onClick={() => onOpen(leadId)}
            className="text-left text-blue-700 text-xs underline phone:min-h-11 phone:text-sm touch:min-h-11"
          >
            Linked lead — view
          </button>
        )}
      </td>
      <td className="whitespace-nowrap tabular-nums">{phone}</td>
      <td>{agentName ?? '—'}</td>
      <td className="break-words">{tagRaw ?? '—'}</td>
      <td className="tabular-nums">{localDate(createdOnAt ?? '')}</td>
      <td className="tabular-nums">{localDate(lastActiveAt ?? '')}</td>
      <td>
        <CodeSelect
          ariaLabel={`Status of ${name || phone}`}
          value={status}
          table={LEAD_STATUSES}
          codes={CHOSEN_LEAD_STATUSES}
          isSaving={isSaving}
          onPick={(picked) => onPick(contact, picked)}
          className="w-26 phone:w-32"
        />
      </td>
      <td className="whitespace-nowrap">
        {nextFollowUp ? <FollowUpDate nextFollowUp={nextFollowUp} words={{ due: '', overdue: '⚠ ' }} /> : '—'}
      </td>
      <td>
        <div className="flex gap-1 desk:max-xl:*:px-1.5! desk:touch:w-24 desk:touch:flex-wrap touch:*:min-w-11 phone:grid phone:grid-cols-3 phone:gap-2">
          <Button small aria-label="Call" title="Call" onClick={() => callNumber(phone)}>
            📞
          </Button>
          <Button small onClick={() => onLog(contact)}>
            Log
          </Button>
          <WhatsAppLink small phone={phone}>
            WA
          </WhatsAppLink>
        </div>
      </td>
    </tr>
  );
});
