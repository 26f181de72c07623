import { type ComponentProps, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { classNames } from './class-names.ts';
import { passSlash, takeArrow } from './date-keys.ts';
import { openPicker, PickerBox } from './picker-box.tsx';
import { isStartOfDay, missingOfDay, partOfDay, writeDay } from './typed-day.ts';
import { useEntryCheck } from './use-entry-check.ts';
import { useTypedDay } from './use-typed-day.ts';

type Limit = string | number | undefined;

/**
 * A date field that shows day/month/year on every device: `<DateInput className="field-box" value={day} … />`.
 * It takes what `<input type="date">` takes, and from the target of `onChange` and `onBlur` comes the same ISO day.
 * Only whole days are reported: a half-typed one stays as typed, and marked, while the screen keeps the day it had, and
 * no form is sent with it. Who saves a day when the field is left asks first whether `target.validity.valid`.
 */
export function DateInput(props: Omit<ComponentProps<'input'>, 'type' | 'ref'>) {
  const { value, defaultValue, onChange, onBlur, className, style, name, min, max, ...rest } = props;
  const [lastValue, setLastValue] = useState(String(value ?? defaultValue ?? ''));
  const day = String(value ?? lastValue);
  const field = useRef<HTMLInputElement>(null);
  const report = (newDay: string) => changeField(field.current, newDay);
  const typed = useTypedDay(day, report);
  const box = useEntryCheck((_, next) => isStartOfDay(next));
  useEffect(() => {
    const problem = typed.isHalf ? 'Enter the whole date: day/month/year.' : limitProblem(day, min, max);
    box.current?.setCustomValidity(problem);
    field.current?.setCustomValidity(problem);
  });

  const takeKey = (event: KeyboardEvent<HTMLInputElement>) => {
    if (event.key === 'Enter') typed.finish();
    rest.onKeyDown?.(event);
    if (event.defaultPrevented || rest.readOnly) return;
    if (event.altKey) return event.key === 'ArrowDown' ? openPicker(field.current) : undefined;
    passSlash(event);
    if (!typed.isHalf) takeArrow(event, day, { min, max }, report);
  };

  return (
    <PickerBox
      type="date"
      field={field}
      {...(value === undefined ? { defaultValue } : { value })}
      name={name}
      min={min}
      max={max}
      form={rest.form}
      disabled={rest.disabled}
      readOnly={rest.readOnly}
      onChange={(event) => {
        typed.forget();
        setLastValue(event.target.value);
        onChange?.(event);
      }}
      onBlur={onBlur}
    >
      <input
        inputMode="numeric"
        autoComplete="off"
        {...rest}
        ref={box}
        value={typed.text}
        aria-invalid={typed.isMarked || rest['aria-invalid']}
        className={classNames(
          className,
          'w-full pr-9! touch:pointer-events-none phone:text-base!',
          typed.isMarked && 'text-red-700!',
        )}
        style={style}
        // The first press selects the whole date, as Tab does, so that the next one is typed over it.
        onMouseDown={(event) => {
          if (event.button !== 0 || document.activeElement === event.currentTarget) return;
          event.preventDefault();
          event.currentTarget.focus();
        }}
        // The second one selects the day, the month or the year.
        onClick={(event) => {
          const { selectionStart: caret, selectionEnd } = event.currentTarget;
          const { start, end } = partOfDay(caret ?? 0);
          if (!typed.isHalf && caret === selectionEnd) event.currentTarget.setSelectionRange(start, end);
          rest.onClick?.(event);
        }}
        onFocus={(event) => {
          event.currentTarget.select();
          rest.onFocus?.(event);
        }}
        onChange={({ target }) => typed.change(target)}
        onKeyDown={takeKey}
        onBlur={(event) => {
          typed.finish();
          // Who listens reads the day from the browser's field.
          if (field.current) event.target = field.current;
          onBlur?.(event);
        }}
      />
      <span
        aria-hidden
        className={classNames(
          className,
          'pointer-events-none absolute inset-0 flex items-center overflow-hidden whitespace-nowrap border-transparent! bg-transparent! text-slate-500! shadow-none! phone:text-base!',
        )}
        style={{ ...style, color: undefined }}
      >
        <span className="invisible">{typed.text}</span>
        {missingOfDay(typed.text)}
      </span>
    </PickerBox>
  );
}

/** The browser's own words for a limit write it in the order of the device's language. */
function limitProblem(day: string, min: Limit, max: Limit): string {
  if (day && min && day < min) return `The first possible day is ${writeDay(String(min))}.`;
  if (day && max && day > max) return `The last possible day is ${writeDay(String(max))}.`;
  return '';
}

/** Changes the field as the browser does, so that React tells its readers. */
function changeField(field: HTMLInputElement | null, value: string): void {
  field?.setCustomValidity('');
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, value);
  field?.dispatchEvent(new Event('input', { bubbles: true }));
}
