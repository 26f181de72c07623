import { type ComponentProps, type KeyboardEvent, useState } from 'react';
import { classNames } from './class-names.ts';
import { readTypedDay, showTypedDay, typeIntoDay } from './typed-day.ts';

/**
 * A date field that shows day/month/year on every device: `<DateInput className="field-box" value={day} … />`.
 * It takes what `<input type="date">` takes, and its value is the same ISO day. The field's own text, whose order
 * depends on the device, is invisible; ours lies over it and lets every press through.
 */
export function DateInput(props: ComponentProps<'input'>) {
  const { value, defaultValue, onChange, onBlur, onClick, onKeyDown, className, style, ...rest } = props;
  const [lastValue, setLastValue] = useState(String(value ?? defaultValue ?? ''));
  const [typed, setTyped] = useState('');
  const shown = typed ? showTypedDay(typed) : showDay(String(value ?? lastValue));

  const takeTyped = (field: HTMLInputElement) => {
    const day = readTypedDay(typed);
    if (day) changeField(field, day);
    setTyped('');
  };
  const typeKey = (event: KeyboardEvent<HTMLInputElement>) => {
    onKeyDown?.(event);
    // Tab may only go on to the next part of the field, so leaving it isn't enough.
    if (event.key === 'Tab' || event.key === 'Enter') return takeTyped(event.currentTarget);
    const isShortcut = event.ctrlKey || event.metaKey || event.altKey;
    const digits = isShortcut || rest.readOnly ? null : typeIntoDay(typed, event.key);
    if (digits === null) return;
    event.preventDefault();
    const day = digits.length === 8 ? readTypedDay(digits) : null;
    setTyped(day ? '' : digits);
    if (day) changeField(event.currentTarget, day);
    else if (event.key === 'Backspace' && !typed) changeField(event.currentTarget, '');
  };

  return (
    <span className="relative block w-full min-w-0">
      <input
        {...rest}
        {...(value === undefined ? { defaultValue } : { value })}
        type="date"
        className={classNames(
          className,
          'w-full text-transparent! caret-transparent [&::-webkit-datetime-edit]:opacity-0',
        )}
        style={style}
        onChange={(event) => {
          setTyped('');
          setLastValue(event.target.value);
          onChange?.(event);
        }}
        onKeyDown={typeKey}
        onBlur={(event) => {
          takeTyped(event.currentTarget);
          onBlur?.(event);
        }}
        onClick={(event) => {
          onClick?.(event);
          openPicker(event.currentTarget);
        }}
      />
      <span
        aria-hidden
        className={classNames(
          className,
          'pointer-events-none absolute inset-0 flex items-center overflow-hidden whitespace-nowrap border-transparent! bg-transparent! shadow-none! phone:text-base!',
          shown ? 'text-slate-900!' : 'text-slate-400!',
        )}
        style={{ ...style, color: undefined }}
      >
        {shown ?? 'dd/mm/yyyy'}
      </span>
    </span>
  );
}

function showDay(value: string): string | null {
  const [year, month, day, ...more] = value.split('-');
  return year && month && day && more.length === 0 ? `${day}/${month}/${year}` : null;
}

/** Changes the field as the browser does, so that React tells its readers. */
function changeField(field: HTMLInputElement, value: string): void {
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, value);
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

function openPicker(field: HTMLInputElement): void {
  try {
    field.showPicker();
  } catch {
    // Not everywhere can a page open it; the field has the focus, and typing works.
  }
}
