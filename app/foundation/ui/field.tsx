import { type ReactNode, useId } from 'react';
import { classNames } from './class-names.ts';

type FieldProps = {
  label: ReactNode;
  /** Marks the label; whether the value is there is for the screen to check and say. */
  required?: boolean;
  /** A line under the box. */
  hint?: ReactNode;
  /** What is wrong with the value; replaces the hint. */
  error?: string | null;
  className?: string;
  /** Draws the box itself, usually an input with the class `field-box`, and gives it these attributes. */
  children: (attributes: { id: string; 'aria-describedby'?: string; 'aria-invalid'?: true }) => ReactNode;
};

/** A labelled box of a form. */
export function Field({ label, required, hint, error, className, children }: FieldProps) {
  const id = useId();
  const note = error || hint;
  const attributes = {
    id,
    ...(note ? { 'aria-describedby': `${id}-note` } : undefined),
    ...(error ? { 'aria-invalid': true as const } : undefined),
  };
  return (
    <div className={classNames('flex min-w-0 flex-col gap-1', className)}>
      <label htmlFor={id} className="font-medium text-slate-700 text-xs phone:text-sm">
        {label}
        {required && <span className="text-red-600"> *</span>}
      </label>
      {children(attributes)}
      {note && (
        <p id={`${id}-note`} className={classNames('text-xs', error ? 'text-red-700' : 'text-slate-500')}>
          {note}
        </p>
      )}
    </div>
  );
}
