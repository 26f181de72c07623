/*
 * Shows one custom question as a labelled box and picks the control by the question's `type`.
 * Whatever the control, the answer goes in and out as a text, which lets the owner keep answers of
 * different kinds in one `CustomValues`. The attributes that `Field` hands over are joined with
 * the shared ones in `box`, and each branch adds what its control needs.
 */
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import type { CustomFieldDef } from './custom-fields.ts';

type CustomFieldProps = {
  field: CustomFieldDef;
  /** Its `data-entry`. */
  entry?: string;
  value: string;
  onChange: (value: string) => void;
  /** The choice of nothing. */
  noChoice?: string;
  maxLength?: number;
  disabled?: boolean;
  /** Marks the box as one that still wants an answer. */
  isMissing?: boolean;
  className?: string;
};

/** One of the business's own questions, with the box for its kind of answer. */
export function CustomField({
  field,
  entry,
  value,
  onChange,
  noChoice = 'Select...',
  maxLength,
  disabled,
  isMissing,
  className,
}: CustomFieldProps) {
  return (
    <Field label={field.label} required={field.required} className={className}>
      {(attributes) => {
        // `aria-invalid` is added only for a missing answer; otherwise whatever `Field` passed
        // stays untouched.
        const box = {
          ...attributes,
          ...(isMissing && { 'aria-invalid': true as const }),
          'data-entry': entry,
          disabled,
          className: 'field-box',
        };
        // For the controls that report a DOM event. The select and the number box hand over the
        // value itself, so they wire `onChange` on their own.
        const onText = { maxLength, onChange: ({ target }: { target: { value: string } }) => onChange(target.value) };
        switch (field.type) {
          case 'select':
            return (
              <MobileSelect
                {...box}
                placeholder={noChoice}
                options={[
                  { value: '', label: noChoice },
                  ...choicesOf(field, value).map((option) => ({ value: option, label: option })),
                ]}
                value={value}
                onChange={onChange}
              />
            );
          case 'textarea':
            // `className` has to follow the spread, or the one in `box` would replace it.
            return <textarea {...box} {...onText} rows={2} className="field-box resize-y" value={value} />;
          case 'number':
            return (
              <NumberInput
                {...box}
                signed
                maxLength={maxLength}
                value={value}
                onChange={(_, typed) => onChange(typed)}
              />
            );
          case 'date':
            return <DateInput {...box} {...onText} value={value} />;
          // Takes 'text' and also a type that isn't listed above, so such a question can still be
          // answered.
          default:
            return <input {...box} {...onText} autoComplete="off" value={value} />;
        }
      }}
    </Field>
  );
}

/** A stored answer stays to see after its choice was renamed. */
function choicesOf({ options = [] }: CustomFieldDef, value: string): string[] {
  // With the options "Red" and "Blue", a stored "Green" gives Green, Red, Blue.
  return value && !options.includes(value) ? [value, ...options] : options;
}
