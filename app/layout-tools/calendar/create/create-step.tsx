/*
 * Lets a person create or edit a calendar: the form, a preview of the page, and one row per page
 * for the designs of the dates. The typed form is state here, while the edited calendar and the
 * designs not yet uploaded belong to `draft`. Each render derives the form with its default size,
 * then the configuration, then the problem, and all three sections draw from these. Picked files
 * wait in `draft` until the save uploads them, whereas removing a stored design is sent at once.
 * Choosing another calendar resets all of this together.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { AssetSlotRow } from '../asset-slot-row.tsx';
import type { CalendarDraft, CalendarWork, PendingDesigns } from '../calendar-layout-tab.tsx';
import { checkImageReadable } from '../designs.ts';
import { type CalendarForm, configOf, formOf, NEW_CALENDAR, withSize } from '../form.ts';
import { formatSize, layoutCalendarPage, validateCalendarConfig } from '../page-layout.ts';
import { CalendarPagePreview } from '../page-preview.tsx';
import { type CalendarRecord, findAsset, pageLeafLabel, pageMonthLabel, pagesOf, slotKey } from '../records.ts';
import { removeDesign } from '../remove-design.ts';
import type { Calendars } from '../use-calendars.ts';
import { useSlotNotes } from '../use-slot-notes.ts';
import { CalendarFormSection } from './calendar-form-section.tsx';
import { useSaveCalendar } from './use-save-calendar.ts';

const UNSAVED = "This calendar hasn't been saved yet.";

/**
 * Keyed by the number of leaves: 2 leaves have 4 pages, so each design covers 3 months.
 */
const DATES_TITLES = { 2: 'each 3 months', 3: 'each pair of months', 6: 'each month' } as const;

type CreateStepProps = { lists: Calendars; work: CalendarWork; draft: CalendarDraft };

/** The pages of a calendar: their size and sections, and the designs of the dates. */
export function CreateStep({ lists, work, draft }: CreateStepProps) {
  const [typed, setTyped] = useState(NEW_CALENDAR);
  const { edited, setEdited } = draft;
  const { leaves } = typed;
  // Picked designs are kept by number of leaves, because the same page has other months under
  // another number. After a switch from 3 to 6 leaves, the rows show what was picked for 6.
  const pending = draft.pendingOf(leaves);
  const setPending = (change: (now: PendingDesigns) => PendingDesigns) => draft.changePending(leaves, change);
  const notes = useSlotNotes(leaves);

  // A new calendar has the first size of the list until another is chosen.
  const [firstSize] = lists.sizes.data ?? [];
  // The default size is laid over the typed form and not stored in it. `hasChanges` looks at
  // `typed`, so the arrival of the list alone doesn't count as an edit.
  const form: CalendarForm = typed.sizeName || !firstSize ? typed : { ...typed, ...withSize(firstSize) };
  const config = configOf(form);
  // Once the list has come, even an empty one, it is left to the validation to judge the size.
  const isSizeMissing = !form.sizeName && !lists.sizes.data;
  const problem = isSizeMissing ? "The sizes haven't come yet" : validateCalendarConfig(config);
  // Taken from the list and not from `edited`, so that file names follow each reload after an
  // upload or a removal.
  const stored = lists.calendars.data?.find(({ id }) => id === edited?.id);
  /** Its designs were made for its own number of leaves. */
  const uploaded = stored?.config.leaves === leaves ? stored : undefined;
  // Holds the id of the calendar now on screen. A callback from an earlier render still sees its
  // own `edited`, and comparing the two tells whether its answer comes too late. The layout effect
  // updates the ref as soon as a new choice is rendered.
  const shownId = useRef(edited?.id);
  useLayoutEffect(() => {
    shownId.current = edited?.id;
  }, [edited]);

  const opened = edited ? formOf(edited) : NEW_CALENDAR;
  // Picked files count as changes even where the form equals the opened calendar, since they would
  // be lost too.
  const hasChanges = pending.size > 0 || isChanged(contentOf(opened), contentOf(typed));
  useLeaveGuard(hasChanges, UNSAVED);
  // Only the calendar would be lost, whatever else of the page isn't saved.
  const mayDrop = () =>
    !hasChanges ||
    askQuestion(UNSAVED, { title: 'Discard your changes?', yes: 'Discard', no: 'Keep editing', danger: true });

  // Asks nothing itself, so a caller that could lose edits has to await `mayDrop` first. Form,
  // picked files, notes and error go together, or those of the previous calendar would show under
  // the next one. `saving` is declared further down, which works because this runs after the
  // render.
  const choose = (calendar: CalendarRecord | null) => {
    setEdited(calendar);
    setTyped(calendar ? formOf(calendar) : NEW_CALENDAR);
    draft.forgetPending();
    notes.forget();
    saving.setError('');
  };
  // The save reads `form`, with the default size filled in, but writes back to `typed`.
  const saving = useSaveCalendar({
    lists,
    work,
    form,
    edited,
    pending,
    notes,
    setForm: setTyped,
    setEdited,
    setPending,
    choose,
  });

  const dropPending = (slot: string) => setPending((now) => new Map([...now].filter(([other]) => other !== slot)));
  // Two cases: a picked file is dropped without a request or a question, and a stored design is
  // deleted after the person agrees. If a slot has both, the first removal uncovers the stored one
  // and a second deletes it.
  const remove = async (slot: string) => {
    if (pending.has(slot)) {
      dropPending(slot);
      notes.note(slot, { warning: '', error: '' });
      return;
    }
    if (!uploaded || !(await askQuestion('Remove this image?', { yes: 'Remove', danger: true }))) return;
    await work.run(async () => {
      const error = await removeDesign(uploaded.id, slot, lists.reload);
      // Runs after a failure as well, so the row shows what is really stored.
      await lists.reload();
      notes.note(slot, { error }, findAsset(uploaded, slot)?.fileName);
    });
  };

  return (
    <div className="grid items-start gap-4 phone:gap-3 [grid-template-columns:repeat(auto-fit,minmax(min(300px,100%),1fr))]">
      <CalendarFormSection
        form={form}
        config={config}
        problem={problem}
        lists={lists}
        edited={edited}
        saving={saving}
        isBusy={work.isBusy}
        onChoose={async (calendar) => (await mayDrop()) && choose(calendar)}
        onChange={(changed) => {
          // A size that was added late belongs to the calendar for which it was asked.
          if (shownId.current === edited?.id) setTyped((now) => ({ ...now, ...changed }));
        }}
      />
      <FormSection title="Page layout">
        <CalendarPagePreview config={config} />
      </FormSection>
      <FormSection title={`Dates area design — ${DATES_TITLES[config.leaves]}`}>
        {problem ? (
          <p className="text-slate-500">{isSizeMissing ? problem : 'Fix the sizes first.'}</p>
        ) : (
          <ul className="flex flex-col gap-2">
            {pagesOf(config).map((page) => {
              // The slot key joins the page with its picked file, its stored design and its notes.
              const slot = slotKey('dates', page);
              const picked = pending.get(slot);
              return (
                <AssetSlotRow
                  key={slot}
                  label={pageMonthLabel(config.leaves, page)}
                  sizeIn={`${pageLeafLabel(page)} · ${formatSize(layoutCalendarPage(config).dates)}`}
                  fileName={picked?.name ?? findAsset(uploaded, slot)?.fileName}
                  pending={picked !== undefined}
                  {...notes.noteOf(slot)}
                  busy={work.isBusy}
                  onPick={async (file) => {
                    // The file is kept before the check is awaited, so the row shows its name at
                    // once. What the check finds is a warning and doesn't stop the file from being
                    // uploaded.
                    setPending((now) => new Map(now).set(slot, file));
                    notes.note(slot, { error: '', warning: await checkImageReadable(file) });
                  }}
                  onRemove={() => remove(slot)}
                />
              );
            })}
          </ul>
        )}
      </FormSection>
    </div>
  );
}

/** What is saved of the form: "0.250" is no other margin than "0.25". */
function contentOf(form: CalendarForm) {
  // Trimmed and converted as in the save, so a space after the name is no change either.
  return { name: form.name.trim(), config: configOf(form) };
}
