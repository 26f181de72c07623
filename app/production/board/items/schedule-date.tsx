import { type FocusEvent, useRef, useState } from 'react';
import type { Answer } from '#app/foundation/service/request.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useItemActions } from './item-actions.tsx';

type ScheduleDateProps = {
  /** What it is the date of. */
  name: string;
  /** The stored date: an instant, or none. */
  date: string | null;
  /** Sends the day, or an empty text for none, when the box is left with another one. */
  save: (day: string) => Promise<Answer<unknown>>;
  layout: 'card' | 'table';
};

/** When something on the board is to be done. */
export function ScheduleDate({ name, layout, ...box }: ScheduleDateProps) {
  if (layout === 'card') {
    return (
      <Field label="Schedule Date">
        {(attributes) => <ScheduleBox {...attributes} {...box} className="field-box" />}
      </Field>
    );
  }
  return (
    <div className="w-28">
      <ScheduleBox {...box} aria-label={`Schedule date of ${name}`} className="field-box min-h-8 px-1.5 text-xs" />
    </div>
  );
}

type ScheduleBoxProps = Pick<ScheduleDateProps, 'date' | 'save'> & {
  id?: string;
  'aria-label'?: string;
  className: string;
};

/** Saves itself when it is left. A reload never changes it under the hands, and a refused day gives way to the stored one. */
function ScheduleBox({ date, save, ...rest }: ScheduleBoxProps) {
  const { saveScheduleDate } = useItemActions();
  const stored = indiaDay(date);
  /** What stands in the field; null for the stored day. */
  const [typed, setTyped] = useState<string | null>(null);
  const [lastStored, setLastStored] = useState(stored);
  /** It has the focus, or what was typed is still on its way. */
  const [isInUse, setIsInUse] = useState(false);
  if (stored !== lastStored && !isInUse) {
    setLastStored(stored);
    setTyped(null);
  }

  /** What was sent last. It counts as stored, or going back to the day before wouldn't be sent. */
  const sent = useRef<string | null>(null);
  const lastUse = useRef(0);
  const keys = useRef(0);
  const enter = () => {
    lastUse.current++;
    setIsInUse(true);
  };
  const leave = async ({ target }: FocusEvent<HTMLInputElement>) => {
    // A touch screen's own field reports only that it was left.
    enter();
    const use = lastUse.current;
    const keysBefore = keys.current;
    const day = target.value;
    // An untouched day may be another one by now, and one without its end leaves the stored one as it is.
    const isChanged = typed !== null && day !== (sent.current ?? lastStored) && target.validity.valid;
    if (isChanged) sent.current = day;
    const isRefused = isChanged && !(await saveScheduleDate(() => save(day)));
    if (isRefused && sent.current === day) sent.current = null;
    // Also when somebody looks into the box again, but not under what is typed since.
    if (isRefused && keysBefore === keys.current) setTyped(null);
    if (use === lastUse.current) setIsInUse(false);
  };
  return (
    <DateInput
      {...rest}
      value={typed ?? stored}
      onChange={({ target }) => {
        // It began with the stored day.
        if (typed === null) sent.current = null;
        setTyped(target.value);
      }}
      onFocus={enter}
      onKeyDown={() => {
        keys.current++;
      }}
      onBlur={leave}
    />
  );
}
