import { type Dispatch, type SetStateAction, useState } from 'react';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { isSame, layEdits, saveWhole } from '#app/foundation/service/save-whole.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import type { CalendarWork } from '../calendar-layout-tab.tsx';
import { uploadDesign } from '../designs.ts';
import { type CalendarForm, configOf, formOf } from '../form.ts';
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
  setForm: Dispatch<SetStateAction<CalendarForm>>;
  setEdited: (calendar: CalendarRecord) => void;
  setPending: Dispatch<SetStateAction<ReadonlyMap<string, File>>>;
  choose: (calendar: null) => void;
};

type Content = Pick<CalendarRecord, 'name' | 'config'>;

const CALENDARS = '/sticker-sheet/calendars';

/** Stores and deletes the calendar of the form. */
export function useSaveCalendar(calendar: SaveCalendar) {
  const { lists, work, form, edited, stored, pending, notes, setForm, setEdited, setPending, choose } = calendar;
  const [error, setError] = useState('');
  const [notice, setNotice] = useState('');
  /** Meanwhile no other calendar can be chosen: what is answered belongs to this form. */
  const [isWriting, setIsWriting] = useState(false);
  const noticeMark = useDoneMark(4000);

  const sendNew = useSendNew<CalendarRecord, Content>({
    list: lists.calendars,
    isSent: (made, sent) => isSame({ name: made.name, config: configOf(formOf(made)) }, sent),
    isBegun: !edited && form.name !== '',
  });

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
      setForm((now) => {
        const { sizeName, pageW, pageH } = now.sizeName ? now : form;
        // What a colleague has changed meanwhile, so that the next save doesn't take it back.
        return layEdits(formOf(saved), formOf({ ...saved, ...content }), { ...now, sizeName, pageW, pageH });
      });
      const isComplete = await upload(saved);
      await lists.reload();
      if (!isComplete) return setError('The calendar is saved, but not all of its designs. Save again to go on.');
      setNotice(edited ? 'Calendar saved' : 'Calendar created — now set its ads in “Set Ads & Download”');
      noticeMark.show();
    });
  };

  const create = async (content: Content): Promise<CalendarRecord | string> => {
    const sent = await sendNew(content, () => request<CalendarRecord | null>(CALENDARS, { json: content }));
    if (sent.ok) {
      const made = sent.body?.id ? sent.body : sent.row;
      if (!made) await lists.reload();
      return made ?? 'The calendar is saved. Choose it in the list to go on.';
    }
    if (!sent.arrived) return writeFailureText(sent);
    setEdited(sent.arrived);
    return 'The calendar had been saved before. Save again to store what you changed since.';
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

  /** Tells whether all have arrived. Those that haven't stay with the form, as does what is chosen meanwhile. */
  const upload = async ({ id, config }: CalendarRecord): Promise<boolean> => {
    const slots = calendarSlots(config);
    setPending((now) => new Map([...now].filter(([slot]) => slots.includes(slot))));
    const waiting = [...pending].filter(([slot]) => slots.includes(slot));
    for (const [index, [slot, file]] of waiting.entries()) {
      work.setProgress(`Uploading design ${index + 1} of ${waiting.length}…`);
      const error = await uploadDesign(id, slot, file);
      notes.note(slot, { error });
      if (error) return false;
      setPending((now) => new Map([...now].filter(([, other]) => other !== file)));
    }
    return true;
  };

  const remove = async () => {
    if (!edited) return;
    const question = `Delete calendar "${edited.name}" with all its designs and ads? This cannot be undone.`;
    if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
    setError('');
    await write(async () => {
      const answer = await request(`${CALENDARS}/${encodeURIComponent(edited.id)}`, {
        method: 'DELETE',
        wasDone: async () => hasGone(await lists.calendars.reload(), edited.id),
      });
      if (!answer.ok) return setError(writeFailureText(answer));
      await lists.reload();
      choose(null);
    });
  };

  return { save, remove, error, setError, notice: noticeMark.isShown ? notice : '', isWriting };
}
