/*
 * Lets a person choose a page size from a shared list, add one to it or remove one from it.
 * Choosing sends the size to the form through `onChange`, while adding and removing first go to
 * the service and then update the list held in `sizes`. The form has its own copy of the name,
 * width and height, so a size that has left the list can still be shown. Both writes run through
 * one `useBusy` and report to one failure text.
 */
import { useState } from 'react';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { listIn, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { type CalendarForm, readInches, withSize } from '../form.ts';
import { InchesField } from '../inches-field.tsx';
import { formatSize } from '../page-layout.ts';
import type { CalendarSize } from '../records.ts';
import type { Calendars } from '../use-calendars.ts';

const SIZES = '/sticker-sheet/calendar-sizes';
/**
 * Value and label of an entry that is no size: choosing it opens the row below and leaves the form
 * alone.
 */
const ADD = '+ Add size…';
/**
 * Width and height are kept as typed text and become numbers when they are sent.
 */
const NEW_SIZE = { name: '', w: '', h: '' };

type SizeChoiceProps = {
  form: CalendarForm;
  sizes: Calendars['sizes'];
  onChange: (changed: Partial<CalendarForm>) => void;
};

/** The page sizes of the business, and a row to add one. */
export function SizeChoice({ form, sizes, onChange }: SizeChoiceProps) {
  const [isAdding, setIsAdding] = useState(false);
  const [entry, setEntry] = useState(NEW_SIZE);
  const failure = useFailure();
  const { run, isBusy } = useBusy();
  const { sizeName, pageW, pageH } = form;
  const list = sizes.data ?? [];
  // False for a size that has been removed from the list. The select then gets an option built
  // from the form's own numbers, and the button to remove it is hidden.
  const isListed = list.some(({ name }) => name === sizeName);
  const optionFor = ({ name, widthIn, heightIn }: CalendarSize) => ({
    value: name,
    label: `${name} (${formatSize({ w: widthIn, h: heightIn })})`,
  });

  const sendNew = useSendNew<CalendarSize & { id: string }, Partial<CalendarSize>>({
    // The name, which the service gives where none is typed, tells one from another.
    list: listIn(sizes, (all) => all.map((size) => ({ ...size, id: size.name }))),
    // Compares the measures without the name: an entry of 12 by 18 sent with an empty name may be
    // stored under a name that was not sent.
    isSent: (size, { widthIn, heightIn }) => size.widthIn === widthIn && size.heightIn === heightIn,
    isBegun: isAdding,
  });
  // On failure the row stays open with what was typed. On success the list is updated first, then
  // the new size is chosen, and the row is closed and emptied.
  const add = async () => {
    failure.clear();
    const json = { name: entry.name, widthIn: readInches(entry.w), heightIn: readInches(entry.h) };
    const answer = await sendNew(json, () => request<CalendarSize[] | null>(SIZES, { json }));
    if (!answer.ok) return failure.tell('New calendar size', writeFailureText(answer));
    // An answer without a body still means success. The list is then loaded again, and if that
    // gives no data the one already known is used.
    const changed = answer.body ?? (await sizes.reload()).data ?? list;
    sizes.change(() => changed);
    // Relies on a new size standing last in the list. An empty list gives undefined, and the form
    // keeps its size.
    const added = changed.at(-1);
    if (added) onChange(withSize(added));
    setIsAdding(false);
    setEntry(NEW_SIZE);
  };

  // Takes the size out of the list, not out of the form or out of calendars that use it.
  const remove = async () => {
    const question = `Remove size "${sizeName}" from the list? Calendars already using it keep their size.`;
    if (!(await askQuestion(question, { yes: 'Remove', danger: true }))) return;
    failure.clear();
    // The name is part of the path and may be any text: without encoding, the slash in "A/B" would
    // split it in two.
    const answer = await request<CalendarSize[] | null>(`${SIZES}/${encodeURIComponent(sizeName)}`, {
      method: 'DELETE',
      // Counts as done only if the reload succeeded and the name is gone. After a failed reload, a
      // missing name would prove nothing.
      wasDone: async () => {
        const { data, isSuccess } = await sizes.reload();
        return isSuccess && !data?.some(({ name }) => name === sizeName);
      },
    });
    if (!answer.ok) return failure.tell(`Calendar size ${sizeName}`, writeFailureText(answer));
    // The form keeps it, also where it had only stood first in the list.
    onChange({ sizeName, pageW, pageH });
    // Without a list in the answer, it has to be loaded again to show the removal.
    const left = answer.body;
    if (left) sizes.change(() => left);
    else sizes.reload();
  };

  return (
    <>
      <Field label="Size (inches)">
        {(box) => (
          <div className="flex items-center gap-1">
            <MobileSelect
              {...box}
              className="field-box min-w-0"
              value={sizeName}
              options={[
                ...(sizeName ? [] : [{ value: '', label: 'Choose…' }]),
                ...list.map(optionFor),
                ...(sizeName && !isListed
                  ? [optionFor({ name: sizeName, widthIn: Number(pageW), heightIn: Number(pageH) })]
                  : []),
                { value: ADD, label: ADD },
              ]}
              onChange={(chosen) => {
                // The option for an unlisted size isn't found here, so choosing it changes
                // nothing.
                const size = list.find(({ name }) => name === chosen);
                if (size) onChange(withSize(size));
                else if (chosen === ADD) setIsAdding(true);
              }}
            />
            {isListed && (
              <IconButton
                label="Remove this size from the list"
                disabled={isBusy()}
                onClick={() => run('remove', remove)}
              >
                ✕
              </IconButton>
            )}
          </div>
        )}
      </Field>
      {isAdding && (
        <form
          noValidate
          aria-label="Add size"
          className="grid grid-cols-3 gap-2 rounded-lg border border-slate-200 bg-slate-50 p-2"
          onSubmit={(event) => {
            // Otherwise the browser would submit the form itself and load the page anew.
            event.preventDefault();
            run('add', add);
          }}
        >
          <TextField
            label="Name"
            placeholder="optional"
            value={entry.name}
            onChange={(name) => setEntry((now) => ({ ...now, name }))}
          />
          <InchesField label="Width" value={entry.w} onChange={(w) => setEntry((now) => ({ ...now, w }))} />
          <InchesField label="Height" value={entry.h} onChange={(h) => setEntry((now) => ({ ...now, h }))} />
          <div className="col-span-full flex gap-2">
            <Button small type="submit" tone="primary" busy={isBusy('add')}>
              Add
            </Button>
            <Button small onClick={() => setIsAdding(false)}>
              Cancel
            </Button>
          </div>
        </form>
      )}
      {failure.text && (
        <p role="alert" className="text-red-700">
          {failure.text}
        </p>
      )}
    </>
  );
}
