import type { ComponentProps, ReactNode } from 'react';
import { Field } from './field.tsx';

type TextFieldProps = Omit<ComponentProps<'input'>, 'onChange'> & {
  label: ReactNode;
  value: string;
  onChange: (text: string) => void;
  /** Places the field in its form. */
  className?: string;
};

/** A labelled box for a line of text. One with a rule of its own is a `Field` around its input. */
export function TextField({ label, className, onChange, ...rest }: TextFieldProps) {
  return (
    <Field label={label} className={className}>
      {(box) => (
        <input
          autoComplete="off"
          {...rest}
          {...box}
          className="field-box"
          onChange={({ target }) => onChange(target.value)}
        />
      )}
    </Field>
  );
}
