import type { ReactNode } from 'react';
import { classNames } from './class-names.ts';

type SwitchProps = {
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  /** Its name, where nothing stands in it. */
  label?: string;
  /** Its change is being saved. It keeps the focus. */
  busy?: boolean;
  disabled?: boolean;
  className?: string;
  /** Stands before it and is pressed with it. */
  children?: ReactNode;
};

/** Turns something on or off at once. In a form that is saved as a whole, a checkbox. */
export function Switch({ isOn, onChange, label, busy, disabled, className, children }: SwitchProps) {
  return (
    <button
      type="button"
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      aria-busy={busy || undefined}
      aria-disabled={busy || undefined}
      disabled={disabled}
      onClick={() => !busy && onChange(!isOn)}
      className={classNames(
        'inline-flex min-h-11 shrink-0 items-center justify-between gap-4 text-left disabled:opacity-50 aria-disabled:cursor-progress aria-disabled:opacity-50',
        className,
      )}
    >
      {children}
      <span
        aria-hidden
        className={classNames(
          'flex h-6 w-11 shrink-0 rounded-full p-0.5 transition-colors',
          isOn ? 'justify-end bg-brand' : 'bg-slate-500',
        )}
      >
        <span className="size-5 rounded-full bg-white shadow" />
      </span>
    </button>
  );
}
