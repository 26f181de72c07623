import { type ComponentProps, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { BoxNote } from './box-note.tsx';
import { useComposedText } from './composed-text.ts';
import { passSlash, takeArrow, takePress } from './date-keys.ts';
import { openPicker, PickerBox } from './picker-box.tsx';
import { type DateKind, isWholeDate, missingOfDate, readDate, writeDate } from './typed-date.ts';
import { useEntryCheck } from './use-entry-check.ts';
import { useTypedDate } from './use-typed-date.ts';

/** Nothing is older; an earlier year is still being typed. */
const FIRST_YEAR = '1900';

type Limit = string | number | undefined;

type DateBoxProps = Omit<ComponentProps<'input'>, 'type' | 'ref'> & { kind: DateKind };

/** What `DateInput` and `MonthInput` have in common: a text box over the browser's own field, which holds the ISO date. */
export function DateBox({ kind, ...props }: DateBoxProps) {
  const { value, defaultValue, onChange, onBlur, className, style, name, min, max, ...rest } = props;
  const [lastValue, setLastValue] = useState(String(value ?? defaultValue ?? ''));
  const date = String(value ?? lastValue);
  const field = useRef<HTMLInputElement>(null);
  /** What the browser's field gives while a year is typed into it, on a touch screen with a keyboard: 0002, 0020. */
  const [passing, setPassing] = useState<string | null>(null);
  const report = (newDate: string) => changeField(field.current, newDate);
  const problemOf = (day: string) => limitProblem(kind, day, { min, max });
  const typed = useTypedDate(kind, date, (day) => problemOf(day) === '', report);
  const { box, refusal } = useEntryCheck<HTMLInputElement>(
    (added, before) => typed.enter(added, before) ?? `Only a date fits here: ${EXPECTED[kind]}.`,
    typed.forget,
  );
  const drawn = useRef<HTMLSpanElement>(null);
  const isWhole = isWholeDate(typed.text, kind);
  const problem = typed.isHalf
    ? problemOf(readDate(typed.text, kind) ?? '') ||
      (isWhole ? `There is no such ${kind}.` : `Enter ${EXPECTED[kind]}.`)
    : problemOf(date);
  /** Also of one that isn't possible the parts can be chosen. */
  const hasParts = !typed.isHalf || isWhole;
  const [hasFocus, setHasFocus] = useState(false);
  const note = refusal || (hasFocus && typed.isMarked && problem);
  useEffect(() => {
    box.current?.setCustomValidity(problem);
    field.current?.setCustomValidity(problem);
  });

  const takeKey = (event: KeyboardEvent<HTMLInputElement>) => {
    if (event.key === 'Enter') typed.finish();
    rest.onKeyDown?.(event);
    if (event.defaultPrevented || rest.readOnly) return;
    if (event.altKey) return event.key === 'ArrowDown' ? openPicker(field.current) : undefined;
    passSlash(event);
    if (hasParts) takeArrow(event, kind, typed.isHalf ? null : date, { min, max });
  };

  return (
    <PickerBox
      type={kind === 'day' ? 'date' : 'month'}
      field={field}
      value={passing ?? date}
      name={name}
      min={min}
      max={max}
      form={rest.form}
      disabled={rest.disabled}
      readOnly={rest.readOnly}
      onChange={(event) => {
        const newDate = event.target.value;
        const isPassing = newDate !== '' && newDate < FIRST_YEAR;
        setPassing(isPassing ? newDate : null);
        if (isPassing) return;
        typed.forget();
        setLastValue(newDate);
        onChange?.(event);
      }}
      onBlur={(event) => {
        setPassing(null);
        onBlur?.(event);
      }}
    >
      <input
        inputMode="numeric"
        autoComplete="off"
        {...rest}
        ref={box}
        {...useComposedText(typed.text, typed.change)}
        aria-invalid={typed.isMarked || rest['aria-invalid']}
        className={classNames(
          className,
          'w-full pr-9! touch:pointer-events-none phone:text-base!',
          typed.isMarked && 'text-red-700!',
        )}
        style={style}
        // The first press selects the whole date, as Tab does, so that the next one is typed over it.
        onMouseDown={(event) => {
          if (event.button !== 0) return;
          if (document.activeElement !== event.currentTarget) {
            event.preventDefault();
            event.currentTarget.focus();
          } else if (hasParts) takePress(event, kind, drawn.current);
        }}
        onFocus={(event) => {
          event.currentTarget.select();
          setHasFocus(true);
          rest.onFocus?.(event);
        }}
        onKeyDown={takeKey}
        onBlur={(event) => {
          setHasFocus(false);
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
        <span ref={drawn} className="invisible">
          {typed.text}
        </span>
        {missingOfDate(typed.text, kind)}
      </span>
      {note && <BoxNote box={box}>{note}</BoxNote>}
    </PickerBox>
  );
}

const EXPECTED: Record<DateKind, string> = {
  day: 'the whole date, day/month/year',
  month: 'the month and its year, month/year',
};

/** The browser's own words for a limit write it in the order of the device's language. */
function limitProblem(kind: DateKind, date: string, { min, max }: { min: Limit; max: Limit }): string {
  if (date && min && date < min) return `The first possible ${kind} is ${writeDate(String(min), kind)}.`;
  if (date && max && date > max) return `The last possible ${kind} is ${writeDate(String(max), kind)}.`;
  return '';
}

/** Changes the field as the browser does, so that React tells its readers. */
function changeField(field: HTMLInputElement | null, value: string): void {
  field?.setCustomValidity('');
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, value);
  field?.dispatchEvent(new Event('input', { bubbles: true }));
}
