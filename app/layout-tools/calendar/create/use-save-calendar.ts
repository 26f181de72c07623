import { useState } from 'react';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import type { CalendarWork } from '../calendar-layout-tab.tsx';
import { uploadDesign, uploadFailure } from '../designs.ts';
import { type CalendarForm, configOf } from '../form.ts';
import { validateCalendarConfig } from '../page-layout.ts';
import { type CalendarRecord, calendarSlots } from '../records.ts';
import type { Calendars } from '../use-calendars.ts';
import type { useSlotNotes } from '../use-slot-notes.ts';

type SaveCalendar = {
  lists: Calendars;
  work: CalendarWork;
  form: CalendarForm;
  edited: CalendarRecord | null;
  /** The edited one, with the designs that it has by now. */
  stored: CalendarRecord | undefined;
  pending: ReadonlyMap<string, File>;
  notes: ReturnType<typeof useSlotNotes>;
  setEdited: (calendar: CalendarRecord) => void;
  setPending: (pending: ReadonlyMap<string, File>) => void;
  choose: (calendar: null) => void;
};

type Content = Pick<CalendarRecord, 'name' | 'config'>;

const CALENDARS = '/sticker-sheet/calendars';

/** Stores and deletes the calendar of the form. */
export function useSaveCalendar(calendar: SaveCalendar) {
  const { lists, work, form, edited, stored, pending, notes, setEdited, setPending, choose } = calendar;
  const [error, setError] = useState('');
  const [notice, setNotice] = useState('');
  /** Meanwhile no other calendar can be chosen: what is answered belongs to this form. */
  const [isWriting, setIsWriting] = useState(false);
  const noticeMark = useDoneMark(4000);

  const write = (action: () => Promise<unknown>) =>
    work.run(async () => {
      setIsWriting(true);
      await action().finally(() => setIsWriting(false));
    });

  const save = async () => {
    setError('');
    const content = { name: form.name.trim(), config: configOf(form) };
    const problem = content.name ? validateCalendarConfig(content.config) : 'Enter the calendar name';
    if (problem) return setError(problem);
    const slots = calendarSlots(content.config);
    const lost = (stored?.assets ?? []).filter(({ slot }) => !slots.includes(slot)).length;
    const question = `These settings drop ${lost} uploaded image(s) (pages or sections no longer in the calendar). They will be deleted. Continue?`;
    if (lost > 0 && !(await askQuestion(question, { yes: 'Continue', danger: true }))) return;

    await write(async () => {
      const saved = edited ? await change(edited, content) : await create(content);
      if (typeof saved === 'string') return setError(saved);
      // From here on it is this one that the form edits, whatever becomes of its designs.
      setEdited(saved);
      const isComplete = await upload(saved);
      await lists.reload();
      if (!isComplete) return setError('The calendar is saved, but not all of its designs. Save again to go on.');
      setNotice(edited ? 'Calendar saved' : 'Calendar created — now set its ads in “Set Ads & Download”');
      noticeMark.show();
    });
  };

  const create = async (content: Content): Promise<CalendarRecord | string> => {
    const known = lists.calendars.data?.map(({ id }) => id) ?? [];
    const answer = await request<CalendarRecord | null>(CALENDARS, { json: content });
    if (answer.ok && answer.body?.id) return answer.body;
    if (!answer.ok && !answer.isLost) return writeFailureText(answer);
    // Without an answer only the list tells whether it was made. A second one must not be.
    const made = (await lists.reload())?.find(({ id, name }) => name === content.name && !known.includes(id));
    return made ?? (answer.ok ? 'The calendar is saved. Choose it in the list to go on.' : writeFailureText(answer));
  };

  const change = async (before: CalendarRecord, { name, config }: Content): Promise<CalendarRecord | string> => {
    const contentOf = (record: CalendarRecord): Content => ({ name: record.name, config: record.config });
    const saved = await saveWhole<CalendarRecord[], Content, CalendarRecord>({
      path: CALENDARS,
      accept: (loaded) => contentOf(loaded.find(({ id }) => id === before.id) ?? before),
      before: contentOf(before),
      edited: { name, config: { ...before.config, ...config } },
      write: (json) => request(`${CALENDARS}/${encodeURIComponent(before.id)}`, { method: 'PATCH', json }),
    });
    return saved.ok ? { ...before, ...saved.whole } : writeFailureText(saved);
  };

  /** Tells whether all have arrived. Those that haven't stay with the form. */
  const upload = async ({ id, config }: CalendarRecord): Promise<boolean> => {
    const slots = calendarSlots(config);
    const waiting = new Map([...pending].filter(([slot]) => slots.includes(slot)));
    const count = waiting.size;
    for (const [slot, file] of [...waiting]) {
      work.setProgress(`Uploading design ${count - waiting.size + 1} of ${count}…`);
      const answer = await uploadDesign(id, slot, file);
      if (!answer.ok) {
        notes.note(slot, { error: uploadFailure(answer) });
        setPending(waiting);
        return false;
      }
      notes.note(slot, { error: '' });
      waiting.delete(slot);
    }
    setPending(waiting);
    return true;
  };

  const remove = async () => {
    if (!edited) return;
    const question = `Delete calendar "${edited.name}" with all its designs and ads? This cannot be undone.`;
    if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
    setError('');
    await write(async () => {
      const answer = await request(`${CALENDARS}/${encodeURIComponent(edited.id)}`, { method: 'DELETE' });
      const left = answer.ok || answer.isLost ? await lists.reload() : undefined;
      const isGone = answer.ok || (left !== undefined && !left.some(({ id }) => id === edited.id));
      if (isGone) choose(null);
      else setError(writeFailureText(answer));
    });
  };

  return { save, remove, error, setError, notice: noticeMark.isShown ? notice : '', isWriting };
}
