import { type FullLead, leadPath } from '#app/business/leads/leads.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { readStoredLead } from '#app/sales/leads/stored-lead.ts';

type AddNoteProps = {
  lead: FullLead;
  note: string;
  onNote: (note: string) => void;
  /** Reads the lead anew, whose history then shows what was saved. */
  onNoted: (id: string) => void;
};

/** Writes into a lead's history. */
export function AddNote({ lead, note, onNote, onNoted }: AddNoteProps) {
  const send = async () => {
    if (!note.trim()) return;
    const known = new Set(lead.activities.map(({ id }) => id));
    const answer = await request(`${leadPath(lead.id)}/note`, {
      json: { note },
      on401: 'refuse',
      wasDone: async () =>
        (await readStoredLead(lead.id))?.activities.some(
          ({ id, description }) => !known.has(id) && description.includes(note.trim()),
        ),
    });
    if (answer.ok) onNote('');
    else showMessage(failureText(answer, 'Could not save the note.'));
    if (answer.ok || answer.isLost) onNoted(lead.id);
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
