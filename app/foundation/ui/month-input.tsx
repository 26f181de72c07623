import { type ComponentProps, useRef, useState } from 'react';
import { classNames } from './class-names.ts';
import { openPicker, PickerBox } from './picker-box.tsx';
import { readTypedMonth, tidyTypedMonth, writeMonth } from './typed-month.ts';

type MonthInputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'type' | 'ref'> & {
  /** "2027-01", or empty. */
  value: string;
  /** Called with whole months from 2000 on, and with an empty text once the box is emptied. */
  onChange: (month: string) => void;
};

/**
 * A box for a month and its year: `<MonthInput {...box} className="field-box" value={month} onChange={setMonth} />`.
 * It takes "012027", "1/2027" or "1/27". A half-typed month stays as typed, and marked once the box is left, while the
 * screen keeps the one it had. As in `DateInput`, the browser's own field lies there unseen and opens the picker.
 */
export function MonthInput({ value, onChange, className, onBlur, onKeyDown, ...rest }: MonthInputProps) {
  const field = useRef<HTMLInputElement>(null);
  const [typed, setTyped] = useState<{ text: string; isLeft: boolean; instead: string } | null>(null);
  // Another month from the screen, as of another record, replaces what was begun.
  const half = typed?.instead === value ? typed : null;

  const take = (text: string, isLeft: boolean) => {
    const month = readTypedMonth(text, isLeft);
    setTyped(month === null ? { text, isLeft, instead: value } : null);
    if (month !== null && month !== value) onChange(month);
  };
  return (
    <PickerBox
      type="month"
      field={field}
      min="2000-01"
      disabled={rest.disabled}
      readOnly={rest.readOnly}
      value={value}
      onChange={({ target }) => take(target.value, false)}
    >
      <input
        inputMode="numeric"
        autoComplete="off"
        placeholder="mm/yyyy"
        // No form is sent with half a month.
        pattern="(0[1-9]|1[0-2])/[2-9]\d{3}"
        title="Month and year, such as 01/2027"
        maxLength={7}
        {...rest}
        value={half?.text ?? writeMonth(value)}
        aria-invalid={half?.isLeft || rest['aria-invalid']}
        className={classNames(className, 'pr-9! touch:pointer-events-none')}
        onChange={({ target }) => take(tidyTypedMonth(target.value), false)}
        onKeyDown={(event) => {
          if (event.key === 'Enter' && half) take(half.text, true);
          if (event.altKey && event.key === 'ArrowDown') openPicker(field.current);
          onKeyDown?.(event);
        }}
        onBlur={(event) => {
          if (half) take(half.text, true);
          onBlur?.(event);
        }}
      />
    </PickerBox>
  );
}
