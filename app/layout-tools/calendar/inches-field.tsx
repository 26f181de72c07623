/*
 * Shows a labelled number box that steps by 0.05 and passes on the text as typed, not a number,
 * which suits a form that keeps its lengths as text.
 */
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type InchesFieldProps = {
  label: string;
  hint?: string;
  value: string;
  onChange: (typed: string) => void;
  className?: string;
};

export function InchesField({ label, hint, value, onChange, className }: InchesFieldProps) {
  return (
    <Field label={label} hint={hint} className={className}>
      {(box) => (
        <NumberInput
          {...box}
          step={0.05}
          value={value}
          onChange={(_, typed) => onChange(typed)}
          className="field-box px-2"
        />
      )}
    </Field>
  );
}
