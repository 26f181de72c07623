/*
 * Puts a number box into a labelled field. The value stays text both ways: the first argument of
 * the box's onChange is dropped and the text handed on, so turning it into a number is left to the
 * form's reader.
 */
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type AmountFieldProps = { label: string; placeholder?: string; value: string; onChange: (text: string) => void };

/** A labelled box for a number that is never below 0. */
export function AmountField({ label, placeholder, value, onChange }: AmountFieldProps) {
  return (
    <Field label={label}>
      {(box) => (
        <NumberInput
          {...box}
          className="field-box"
          placeholder={placeholder}
          value={value}
          onChange={(_, text) => onChange(text)}
        />
      )}
    </Field>
  );
}
