/*
 * A one-line form that posts a note to a lead's history. The text and the record of tries belong
 * to the parent and come in as props, so both outlast this form. Sending goes through a helper
 * that can look into the history for a note that was saved although its answer got lost.
 */
import { type FullLead, type LeadActivity, leadDisplayName, leadPath } from '#app/business/leads/leads.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { KeptTries } from '#app/foundation/service/use-tries.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { historyOf, isOwnStep } from '#app/sales/leads/stored-lead.ts';

type AddNoteProps = {
  lead: FullLead;
  note: string;
  /** Which notes may be saved already. */
  tries: KeptTries;
  onNote: (note: string) => void;
  /** Reads the lead anew, whose history then shows what was saved. */
  onNoted: (id: string) => void;
};

/** Writes into a lead's history. */
export function AddNote({ lead, note, tries, onNote, onNoted }: AddNoteProps) {
  // The history to look through is first the activities the lead already carries, so a reload that
  // accepts old data needs no request.
  const sendNew = useSendNew<LeadActivity, string>({
    list: { ...historyOf(lead.id), reloadIfOld: async () => ({ data: lead.activities }) },
    isSent: (step, sent) => isOwnStep(step, 'NOTE_', sent),
    kept: { tries, id: lead.id },
  });
  const send = async () => {
    // A note of blanks only is not sent, but any other goes out untrimmed.
    if (!note.trim()) return;
    const answer = await sendNew(note, () => request(`${leadPath(lead.id)}/note`, { json: { note }, on401: 'refuse' }));
    // The box is emptied only on success, so a failed note can be sent again.
    if (answer.ok) onNote('');
    else showMessage(failureText(answer, 'Could not save the note.'), { title: leadDisplayName(lead) });
    // After a failure the lead is read anew only if the note may have been saved all the same.
    if (answer.ok || answer.arrived || answer.isLost) onNoted(lead.id);
  };
  return (
    <Form onSubmit={send} className="flex items-end gap-2">
      <label className="block min-w-0 flex-1">
        <span className="mb-1 block font-semibold text-slate-900">Add note</span>
        <input
          placeholder="Type note…"
          autoComplete="off"
          value={note}
          onChange={({ target }) => onNote(target.value)}
          className="field-box"
        />
      </label>
      <Button type="submit">Add</Button>
    </Form>
  );
}
