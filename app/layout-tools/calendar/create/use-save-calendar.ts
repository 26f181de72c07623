/*
 * Saves the calendar of the form with its picked designs, and deletes a stored one. A save checks
 * the content, then creates or changes the record, makes it the edited one, uploads the picked
 * files and reloads the lists. A change of leaves first deletes the designs of the dates that no
 * longer fit, after asking. The steps pass on their outcome as a record or a text to show, and
 * `save` turns that text into the error. Both writes run inside `work.run` and set `isWriting`,
 * which keeps the choice of calendar locked.
 */
import { type Dispatch, type SetStateAction, useState } from 'react';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { isSame, layEdits, saveWhole } from '#app/foundation/service/save-whole.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import type { CalendarWork, PendingDesigns } from '../calendar-layout-tab.tsx';
import { uploadDesign } from '../designs.ts';
import { type CalendarForm, configOf, formOf } from '../form.ts';
import { validateCalendarConfig } from '../page-layout.ts';
import { readCalendars } from '../read-calendars.ts';
import type { CalendarAsset, CalendarRecord } from '../records.ts';
import { removeDesign } from '../remove-design.ts';
import type { Calendars } from '../use-calendars.ts';
import type { useSlotNotes } from '../use-slot-notes.ts';
import { findLoss } from './find-loss.ts';

type SaveCalendar = {
  lists: Calendars;
  work: CalendarWork;
  form: CalendarForm;
  /**
   * Decides between the two ways of saving: null creates a calendar, a record is changed.
   */
  edited: CalendarRecord | null;
  /** Made for the form's number of leaves. */
  pending: PendingDesigns;
  notes: ReturnType<typeof useSlotNotes>;
  /**
   * Needs the form as it is when the answer comes, because the person can go on typing during the
   * request.
   */
  setForm: Dispatch<SetStateAction<CalendarForm>>;
  setEdited: (calendar: CalendarRecord | null) => void;
  setPending: (change: (now: PendingDesigns) => PendingDesigns) => void;
  /**
   * Called after a deletion, to start over with an empty form.
   */
  choose: (calendar: null) => void;
};

/**
 * The part of a record that the form can change, and all that is sent. The designs go separately.
 */
type Content = Pick<CalendarRecord, 'name' | 'config'>;

const CALENDARS = '/sticker-sheet/calendars';

/** Stores and deletes the calendar of the form. */
export function useSaveCalendar(calendar: SaveCalendar) {
  const { lists, work, form, edited, pending, notes, setForm, setEdited, setPending, choose } = calendar;
  const { text: error, tell, clear } = useFailure();
  // An empty text clears the message, so callers can pass on an outcome without testing it.
  const setError = (text: string) => (text ? tell(`Calendar "${form.name}"`, text) : clear());
  const [notice, setNotice] = useState('');
  /** Meanwhile no other calendar can be chosen: what is answered belongs to this form. */
  const [isWriting, setIsWriting] = useState(false);
  const noticeMark = useDoneMark(4000);

  const sendNew = useSendNew<CalendarRecord, Content>({
    list: lists.calendars,
    // The stored record goes through the form and back, so that both sides have the shape that
    // `configOf` gives and can be compared.
    isSent: (made, sent) => isSame({ name: made.name, config: configOf(formOf(made)) }, sent),
    isBegun: !edited && form.name !== '',
  });

  // The flag is reset in `finally`, or a rejected action would leave the form locked.
  const write = (action: () => Promise<unknown>) =>
    work.run(async () => {
      setIsWriting(true);
      await action().finally(() => setIsWriting(false));
    });

  const save = async () => {
    setError('');
    const content = { name: form.name.trim(), config: configOf(form) };
    // The name is checked after trimming, so one of spaces alone counts as missing.
    const problem = content.name ? validateCalendarConfig(content.config) : 'Enter the calendar name';
    if (problem) return setError(problem);
    await write(async () => {
      // A text means that there is no record to go on with. It is empty when the person declined
      // the loss of designs, and `setError` then shows nothing.
      const saved = edited ? await change(edited, content) : await create(content);
      if (typeof saved === 'string') return setError(saved);
      // From here on it is this one that the form edits, whatever becomes of its designs.
      setEdited(saved);
      // Lays what differs between the sent and the saved content over the present form. If 3
      // leaves were sent and 3 came back, but the name was edited during the request, the new name
      // stays.
      setForm((now) => {
        // A default size isn't in the typed form yet, so it is taken from the form that was saved.
        const { sizeName, pageW, pageH } = now.sizeName ? now : form;
        // What a colleague has changed meanwhile, so that the next save doesn't take it back.
        return layEdits(formOf(saved), formOf({ ...saved, ...content }), { ...now, sizeName, pageW, pageH });
      });
      // Comes after `setEdited`, so that a failed upload leaves a stored calendar in the form and
      // the next save changes it instead of creating a second one.
      const missing = await upload(saved);
      await lists.reload();
      if (missing) return setError(missing);
      // `edited` is still the value from when the save began, so it is null here after a creation.
      setNotice(edited ? 'Calendar saved' : 'Calendar created — now set its ads in “Set Ads & Download”');
      noticeMark.show();
    });
  };

  const create = async (content: Content): Promise<CalendarRecord | string> => {
    const sent = await sendNew(content, () => request<CalendarRecord | null>(CALENDARS, { json: content }));
    if (sent.ok) {
      // The answer may lack the record, and then the row that `sendNew` gives is used. With
      // neither, the calendar is stored but unknown here, so the lists are reloaded for the person
      // to choose it.
      const made = sent.body?.id ? sent.body : sent.row;
      if (!made) await lists.reload();
      return made ?? 'The calendar is saved. Choose it in the list to go on.';
    }
    if (!sent.arrived) return writeFailureText(sent);
    // Makes the one found the edited calendar, so the next save is a change and no duplicate
    // arises.
    setEdited(sent.arrived);
    return 'The calendar had been saved before. Save again to store what you changed since.';
  };

  /** Gives an empty text where the person would rather keep the designs that this deletes. */
  const change = async (opened: CalendarRecord, content: Content): Promise<CalendarRecord | string> => {
    const contentOf = ({ name, config }: CalendarRecord): Content => ({ name, config });
    const before = contentOf(opened);
    // The form's settings are laid over the opened ones, so a setting that `configOf` doesn't give
    // keeps its value.
    const edited = { name: content.name, config: { ...opened.config, ...content.config } };
    const find = (calendars: CalendarRecord[] = []) => calendars.find(({ id }) => id === opened.id) ?? opened;

    // A colleague may have changed its leaves or its designs since.
    const { data, isSuccess } = await lists.calendars.reload();
    if (!isSuccess) return "Nothing was saved: we couldn't check which designs the calendar has now. Please try again.";
    if (!data?.some(({ id }) => id === opened.id)) {
      // The typed form stays, and without an edited calendar the next save creates one from it.
      setEdited(null);
      return `"${opened.name}" has been deleted meanwhile. "Create calendar" makes a new one of what stands here.`;
    }
    const stored = find(data);
    // Judged by what would be stored, not by the form alone. If 3 leaves were opened, a colleague
    // has set 6 and only the name was edited here, the result keeps 6 and no dates are lost.
    const loss = findLoss(stored, layEdits(edited, before, contentOf(stored)).config);
    if (loss.question && !(await askQuestion(loss.question, { yes: 'Continue', danger: true }))) return '';
    // A failed deletion ends the save before the new settings are sent.
    const problem = await removeDates(opened.id, loss.dates);
    if (problem) return problem;

    const saved = await saveWhole<CalendarRecord[], Content, CalendarRecord>({
      path: CALENDARS,
      // Picks this calendar out of the loaded list and cuts it down to the content that is
      // compared and saved.
      accept: (loaded) => contentOf(find(readCalendars(loaded))),
      before,
      edited,
      write: (json) => request(`${CALENDARS}/${encodeURIComponent(opened.id)}`, { method: 'PATCH', json }),
    });
    // Name and config come from the save, the id and the rest from the opened record.
    return saved.ok ? { ...opened, ...saved.whole } : writeFailureText(saved);
  };

  /** Before the calendar is saved: at no time do they stand under other months. Gives what went wrong, or an empty text. */
  const removeDates = async (id: string, dates: readonly CalendarAsset[]): Promise<string> => {
    let error = '';
    // One after another, stopping at the first failure. Those deleted before it stay deleted,
    // which is why the lists are reloaded below even then.
    for (const [index, { slot }] of dates.entries()) {
      work.setProgress(`Deleting design ${index + 1} of ${dates.length}…`);
      error = await removeDesign(id, slot, lists.reload);
      if (error) break;
    }
    if (dates.length > 0) await lists.reload();
    return error;
  };

  /** Gives why designs are missing, or an empty text. They stay with the form, as does what is chosen meanwhile. */
  const upload = async ({ id, config: { leaves } }: CalendarRecord): Promise<string> => {
    // The slots were picked for the form's number of leaves. Under another number the same slot
    // would put a design on other months.
    if (pending.size > 0 && leaves !== form.leaves) {
      return `The calendar is saved, but somebody has set it to ${leaves} leaves meanwhile: the designs that you chose for ${form.leaves} leaves weren't uploaded.`;
    }
    // Goes through the files as they were when the save began. Each one leaves the pending designs
    // once uploaded, so after a failure the next save goes on with the rest.
    for (const [index, [slot, file]] of [...pending].entries()) {
      work.setProgress(`Uploading design ${index + 1} of ${pending.size}…`);
      const error = await uploadDesign(id, slot, file, lists);
      notes.note(slot, { error });
      if (error) return 'The calendar is saved, but not all of its designs. Save again to go on.';
      // Compares the file and not the slot: another file picked for this slot during the upload
      // stays pending.
      setPending((now) => new Map([...now].filter(([, other]) => other !== file)));
    }
    return '';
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
      // A colleague may have deleted it a moment before.
      const isGone = answer.ok || hasGone(await lists.calendars.reload(), edited.id);
      if (!isGone) return setError(writeFailureText(answer));
      await lists.reload();
      // Resets the form without asking about unsaved changes, since their calendar no longer
      // exists.
      choose(null);
    });
  };

  // The notice text stays in state and is given out as long as its mark is shown.
  return { save, remove, error, setError, notice: noticeMark.isShown ? notice : '', isWriting };
}
