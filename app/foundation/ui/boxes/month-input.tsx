import type { ComponentProps } from 'react';
import { DateBox } from './date-box.tsx';

type MonthInputProps = Omit<ComponentProps<typeof DateBox>, 'kind' | 'value' | 'onChange'> & {
  /** "2027-01", or empty. */
  value: string;
  /** Called with whole months from 2000 on, and with an empty text once the box is emptied. */
  onChange: (month: string) => void;
};

/**
 * A box for a month and its year: `<MonthInput {...box} className="field-box" value={month} onChange={setMonth} />`.
 * It takes "012027", "1/2027" or "1/27", and does with a month what `DateInput` does with a day.
 */
export function MonthInput({ onChange, ...rest }: MonthInputProps) {
  return <DateBox min="2000-01" {...rest} kind="month" onChange={({ target }) => onChange(target.value)} />;
}
