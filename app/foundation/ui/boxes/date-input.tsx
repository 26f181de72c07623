import type { ComponentProps } from 'react';
import { DateBox } from './date-box.tsx';

/**
 * A date field that shows day/month/year on every device: `<DateInput className="field-box" value={day} … />`.
 * It takes what `<input type="date">` takes, and from the target of `onChange` and `onBlur` comes the same ISO day.
 * Only whole days are reported: a half-typed one stays as typed, and marked, while the screen keeps the day it had, and
 * no form is sent with it. Who saves a day when the field is left asks first whether `target.validity.valid`.
 */
export function DateInput(props: Omit<ComponentProps<typeof DateBox>, 'kind'>) {
  return <DateBox {...props} kind="day" />;
}
