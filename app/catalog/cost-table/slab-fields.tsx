import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

/** A box of a form for a new slab. */
export type SlabField<Name extends string> = {
  name: Name;
  label: string;
  placeholder: string;
  required?: boolean;
  /** A count of units, not rupees. */
  isQuantity?: boolean;
  /** Takes the form's whole width. */
  isWide?: boolean;
};

type SlabFieldsProps<Name extends string> = {
  fields: readonly SlabField<Name>[];
  /** Null is an empty box. */
  values: Record<Name, number | null>;
  onChange: (name: Name, value: number | null) => void;
};

/** The boxes of a form for a new slab. The first has the focus when the form opens. */
export function SlabFields<Name extends string>({ fields, values, onChange }: SlabFieldsProps<Name>) {
  return fields.map(({ name, label, placeholder, required, isQuantity, isWide }, index) => (
    <Field key={name} label={label} required={required} className={isWide ? 'col-span-full' : undefined}>
      {(attributes) => (
        <NumberInput
          {...attributes}
          className="field-box"
          placeholder={placeholder}
          whole={isQuantity}
          step={isQuantity ? undefined : 0.01}
          required={required}
          autoFocus={index === 0}
          value={values[name]}
          onChange={(value) => onChange(name, value)}
        />
      )}
    </Field>
  ));
}
