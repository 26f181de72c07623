import type { ComponentProps, ReactNode } from 'react';
import { CleanedInput } from './cleaned-input.tsx';
import { Field } from './field.tsx';

type TextFieldProps = Omit<ComponentProps<'input'>, 'onChange'> & {
  label: ReactNode;
  value: string;
  onChange: (text: string) => void;
  /** What becomes of the text as it is typed: `inCapitals`. */
  clean?: (typed: string) => string;
  /** Places the field in its form. */
  className?: string;
};

/** A labelled box for a line of text. One with a rule of its own is a `Field` around its input. */
export function TextField({ label, className, onChange, clean = (typed) => typed, ...rest }: TextFieldProps) {
  return (
    <Field label={label} className={className}>
      {(box) => <CleanedInput {...rest} {...box} className="field-box" clean={clean} onValue={onChange} />}
    </Field>
  );
}
