/*
 * Shows the dialog that asks which list to call and, for a list that goes by day, on which day its
 * leads were added. The shown values come from the caller's choices and every change goes straight
 * to their setters, so the dialog itself holds nothing but an error text. Submitting refuses one
 * unfinished combination and otherwise hands over to onStart.
 */
import { useState } from 'react';
import { DIAL_LISTS, type DialList } from '#app/business/calls/dialer.ts';
import { deviceDay } from '#app/foundation/text/dates.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { ADDED_ON, type AddedOn, isListByDay } from '../session/next-number.ts';
import type { CallingChoices } from '../session/use-calling-choice.ts';

type ListSheetProps = { choices: CallingChoices; onClose: () => void; onStart: () => void };

/**
 * Turns a record of value to label into select options, in the record's key order: { A: 'First' }
 * gives [{ value: 'A', label: 'First' }].
 */
const optionsOf = (labels: Record<string, string>) =>
  Object.entries(labels).map(([value, label]) => ({ value, label }));

/** Asks whom to call. The device keeps each choice at once. */
export function ListSheet({ choices, onClose, onStart }: ListSheetProps) {
  const { choice, setList, setAddedOn } = choices;
  const { list, addedOn, addedOnDate } = choice;
  const [error, setError] = useState('');
  const isByDay = isListByDay(list);
  // The test counts for lists by day alone: for another list the day fields are hidden, so an
  // addedOn of 'DATE' without a date must not hold up the start. When it fails, onStart isn't
  // called and the dialog stays open with the error.
  const start = async () => {
    if (isByDay && addedOn === 'DATE' && !addedOnDate) setError('Pick the date the leads were added.');
    else onStart();
  };
  // A new day makes the old complaint void, so it goes first. The select passes no date, while the
  // date box passes 'DATE' once more together with its value.
  const choose = (next: AddedOn, date?: string) => {
    setError('');
    setAddedOn(next, date);
  };
  return (
    <Dialog
      title="Which list do you want to call?"
      onClose={onClose}
      unsaved={false}
      onSubmit={start}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            Start calling
          </Button>
        </>
      }
    >
      <MobileSelect
        ariaLabel="List"
        placeholder="Which list do you want to call?"
        className="field-box"
        value={list}
        options={optionsOf(DIAL_LISTS)}
        onChange={(next) => setList(next as DialList)}
      />
      {isByDay && (
        <>
          <Field label="Leads added on">
            {(box) => (
              <MobileSelect
                {...box}
                className="field-box"
                placeholder="Leads added on"
                value={addedOn}
                options={optionsOf(ADDED_ON)}
                onChange={(next) => choose(next as AddedOn)}
              />
            )}
          </Field>
          {addedOn === 'DATE' && (
            <Field label="Date">
              {(box) => (
                <DateInput
                  {...box}
                  className="field-box"
                  max={deviceDay()}
                  value={addedOnDate}
                  onChange={({ target }) => choose('DATE', target.value)}
                />
              )}
            </Field>
          )}
          <p className="text-slate-600">Includes every import done that day.</p>
        </>
      )}
      {error && <Notice tone="error">{error}</Notice>}
    </Dialog>
  );
}
