/*
 * Takes down a new meter reading and sends it to the service. What is typed lives in one entry
 * object, which also decides whether the user is warned before leaving. On submit the reading is
 * checked first, then sent through sendNew, and the form is emptied only after a success. The
 * parent is told to reload whenever the service may hold a new reading.
 */
import { useState } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useEntryDay } from '#app/foundation/ui/forms/use-today.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { findReadingFault } from './check-reading.ts';
import type { MachineReading } from './records.ts';
import { READINGS, STORED_READINGS } from './stored-readings.ts';

/**
 * Serves as the first state, as the measure of whether anything was entered, and as what the form
 * returns to after a save.
 */
const BLANK = {
  chosenDate: null as string | null,
  reading: '',
  wasReset: false,
  notes: '',
};

/** `onAdded` also hears of a reading that may have been saved. */
export function ReadingForm({ onAdded }: { onAdded: () => void }) {
  const [entry, setEntry] = useState(BLANK);
  const isBegun = isChanged(BLANK, entry);
  useLeaveGuard(isBegun, "This reading hasn't been added yet.");
  const entryDay = useEntryDay(isBegun);
  const failure = useFailure();
  // Merges into the latest state, not into the entry of this render, so two changes in quick
  // succession don't undo each other.
  const change = (changes: Partial<typeof BLANK>) => setEntry((latest) => ({ ...latest, ...changes }));
  // The date follows entryDay until somebody picks one. Saving puts chosenDate back to null, so
  // the next reading starts from entryDay again.
  const readingDate = entry.chosenDate ?? entryDay;

  // For telling whether a reading was already saved: where the stored ones are read, and how one
  // is matched with what was sent.
  const sendNew = useSendNew<MachineReading, object>({
    isBegun: entry.reading !== '',
    list: STORED_READINGS,
    isSent: holdsSent,
  });

  const addReading = async () => {
    const readingValue = readNumber(entry.reading);
    const fault = findReadingFault(readingValue);
    const title = `Reading ${entry.reading}`;
    // The bounds themselves are allowed: 0 and 1000000 go on, while -1, 1000001 and an empty box
    // stop below with nothing sent.
    failure.tell(title, fault);
    if (fault) return;
    const { wasReset, notes } = entry;
    const json = { readingDate, readingValue, wasReset, notes: notes || undefined };
    // The same body goes to sendNew and into the request, so what is looked for among the stored
    // readings is what was really sent.
    const sent = await sendNew(json, () => request(READINGS, { json, on401: 'refuse' }));
    // After a failure the typed values stay, ready for another try.
    if (sent.ok) setEntry(BLANK);
    else failure.tell(title, failureText(sent, 'Could not save reading', 'Network error'));
    // A reading can be stored although the answer wasn't ok, so one that arrived or whose answer
    // was lost also calls for a reload. A plain refusal changes nothing in the list.
    if (sent.ok || sent.arrived || sent.isLost) onAdded();
  };

  return (
    <Form
      aria-labelledby="record-a-reading"
      onSubmit={addReading}
      className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4"
    >
      <h2 id="record-a-reading" className="font-semibold text-base text-slate-900">
        Record a Reading
      </h2>
      <div className="grid grid-cols-[10rem_12rem_1fr] gap-3 phone:grid-cols-1">
        <Field label="Date">
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              value={readingDate}
              onChange={({ target }) => change({ chosenDate: target.value })}
            />
          )}
        </Field>
        <Field label="Meter Reading">
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              // What is below 0 is refused with a sentence of its own.
              signed
              placeholder="e.g. 876644"
              value={entry.reading}
              onChange={(_, reading) => change({ reading })}
            />
          )}
        </Field>
        <TextField
          label="Notes (optional)"
          placeholder="Any remark"
          value={entry.notes}
          onChange={(notes) => change({ notes })}
        />
      </div>
      <div className="flex flex-wrap items-center justify-between gap-3">
        <label className="flex items-center gap-2 text-slate-700 phone:min-h-11">
          <input
            type="checkbox"
            className="size-4 shrink-0"
            checked={entry.wasReset}
            onChange={({ target }) => change({ wasReset: target.checked })}
          />
          Machine was reset since the last reading (counter rolled over at 10,00,000)
        </label>
        <Button type="submit" tone="primary">
          Add Reading
        </Button>
      </div>
      {failure.text && <Notice tone="error">{failure.text}</Notice>}
    </Form>
  );
}
