import { ChevronDown } from 'lucide-react';
import { type CSSProperties, type KeyboardEvent, type MouseEvent, useId, useState } from 'react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { openPicker } from './picker-box.tsx';

const SelectSheet = late(async () => (await import('./select-sheet.tsx')).SelectSheet);

/** One choice of a drop-down; `value` is unique in its list. A hidden one names what is chosen, but isn't offered. */
export type SelectOption = { value: string; label: string; hidden?: boolean };

type MobileSelectProps = {
  value: string;
  onChange: (value: string) => void;
  options: readonly SelectOption[];
  /** `field-box` in a form. */
  className?: string;
  /**
   * For a list whose choice goes to the service at once. Then only Enter or a press chooses: an arrow key or a letter
   * opens the list, instead of sending each choice that it passes.
   */
  sendsAtOnce?: boolean;
  style?: CSSProperties;
  disabled?: boolean;
  /** In the phone's app: shown while no choice matches, and the title of the sheet. */
  placeholder?: string;
  onClick?: (event: MouseEvent<HTMLElement>) => void;
  title?: string;
  ariaLabel?: string;
  /** What `Field` gives its box. */
  id?: string;
  'aria-describedby'?: string;
  'aria-invalid'?: true;
};

/** A drop-down: the browser's own, and inside the phone's app a sheet of large choices. */
export function MobileSelect(props: MobileSelectProps) {
  const isNative = useIsNativeApp();
  if (isNative) return <SheetSelect {...props} />;

  const { options, onChange, ariaLabel, sendsAtOnce, placeholder: _, ...rest } = props;
  const isKnown = options.some(({ value }) => value === rest.value);
  return (
    <select
      {...rest}
      aria-label={ariaLabel}
      onKeyDown={sendsAtOnce ? openList : undefined}
      onChange={(event) => onChange(event.target.value)}
    >
      {/* Without an entry of its own, an unknown value would show as the first choice, which couldn't be picked then. */}
      {!isKnown && <option value={rest.value} hidden />}
      {options.map(({ value, label, hidden }) => (
        <option key={value} value={value} hidden={hidden}>
          {label}
        </option>
      ))}
    </select>
  );
}

/**
 * In place of what a key chooses in a closed list. Not every browser lets a page open one, but all do so by themselves on
 * the blank.
 */
function openList(event: KeyboardEvent<HTMLSelectElement>): void {
  const { key, ctrlKey, metaKey, altKey, currentTarget: list } = event;
  if (ctrlKey || metaKey || altKey || !/^(Arrow|Page|Home|End|\S$)/u.test(key)) return;
  event.preventDefault();
  openPicker(list);
}

function SheetSelect({ sendsAtOnce: _, ...props }: MobileSelectProps) {
  const { value, onChange, options, className, placeholder, onClick, ariaLabel, ...rest } = props;
  const [isOpen, setIsOpen] = useState(false);
  const textId = useId();
  const title = placeholder || 'Select';
  return (
    <>
      <button
        type="button"
        {...rest}
        aria-label={ariaLabel}
        // A name of its own hides the button's text from screen readers; this reads out the choice as well.
        aria-describedby={classNames(rest['aria-describedby'], textId)}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        className={classNames(
          className,
          'inline-flex items-center justify-between gap-2 text-left disabled:opacity-50',
        )}
        onClick={(event) => {
          onClick?.(event);
          setIsOpen(true);
        }}
      >
        <span id={textId} className="min-w-0 truncate">
          {options.find((option) => option.value === value)?.label ?? title}
        </span>
        <ChevronDown className="size-4 shrink-0 text-slate-500" aria-hidden />
      </button>
      {isOpen && (
        <SelectSheet
          title={title}
          value={value}
          options={options.filter(({ hidden }) => !hidden)}
          onClose={() => setIsOpen(false)}
          onPick={(picked) => {
            // As in a browser's drop-down, the choice that is already chosen changes nothing.
            if (picked !== value) onChange(picked);
            setIsOpen(false);
          }}
        />
      )}
    </>
  );
}
