import { type FocusEvent, useRef, useState } from 'react';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { DateInput } from '#app/foundation/ui/date-input.tsx';
import { readTypedDay } from '#app/foundation/ui/typed-day.ts';

export type ScheduleDateProps = {
  /** The stored date: an instant, or none. */
  date: string | null;
  /** Called with the day, or an empty text for none, whenever the field is left; also when nothing has changed. */
  onSave: (day: string) => Promise<unknown>;
  /** What `Field` gives its box. */
  id?: string;
  /** Where no label stands beside it. */
  'aria-label'?: string;
  className?: string;
};

/** A date in a list that saves itself when it is left. A reload never changes it under the hands. */
export function ScheduleDate({ date, onSave, ...rest }: ScheduleDateProps) {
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

  const lastUse = useRef(0);
  const enter = () => {
    lastUse.current++;
    setIsInUse(true);
  };
  const leave = async (event: FocusEvent<HTMLInputElement>) => {
    // A touch screen's own field reports only that it was left.
    enter();
    const use = lastUse.current;
    if (!isHalfTyped(event)) await onSave(event.target.value);
    if (use === lastUse.current) setIsInUse(false);
  };
  return (
    <DateInput
      {...rest}
      value={typed ?? stored}
      onChange={({ target }) => setTyped(target.value)}
      onFocus={enter}
      onBlur={leave}
    />
  );
}

/** A day without its end leaves the stored one as it is. */
function isHalfTyped({ currentTarget, target }: FocusEvent<HTMLInputElement>): boolean {
  const text = currentTarget.value;
  return currentTarget !== target && text !== '' && readTypedDay(text) !== target.value;
}
