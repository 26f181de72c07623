import type { ComponentProps, ReactNode } from 'react';
import { Field } from '#app/foundation/ui/field.tsx';
import { CleanedInput } from './cleaned-input.tsx';

type FieldProps = ComponentProps<typeof Field>;

type TextFieldProps = Omit<ComponentProps<'input'>, 'onChange'> & {
  label: ReactNode;
  hint?: FieldProps['hint'];
  error?: FieldProps['error'];
  /** Marks the label, as in a `Field`. */
  required?: boolean;
  value: string;
  onChange: (text: string) => void;
  /** What becomes of the text as it is typed: `inCapitals`. */
  clean?: (typed: string) => string;
  /** Places the field in its form. */
  className?: string;
};

/** A labelled box for a line of text. One with a rule of its own is a `Field` around its input. */
export function TextField({
  label,
  hint,
  error,
  required,
  className,
  onChange,
  clean = (typed) => typed,
  ...rest
}: TextFieldProps) {
  return (
    <Field {...{ label, hint, error, required, className }}>
      {(box) => <CleanedInput {...rest} {...box} className="field-box" clean={clean} onValue={onChange} />}
    </Field>
  );
}
