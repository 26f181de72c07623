/*
 * Draws the boxes for the customer within the form that edits an order. It holds no state: each
 * box reports only its own field, and the parent merges that part into the customer. Name and
 * phone are written out because they need their own props or input, while the others come from a
 * table.
 */
import { onlyDigits } from '#app/foundation/text/clean-text.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import type { EditedCustomer } from './records.ts';

type CustomerSectionProps = { customer: EditedCustomer; onChange: (part: Partial<EditedCustomer>) => void };

/**
 * `key` names both the field that is shown and the one that is reported, so it must be a text
 * field of `EditedCustomer`. `as const` keeps the keys literal, which lets the compiler check
 * `customer[key]`. The rest of a row goes to `TextField` as props, like `clean` for the pincode.
 */
const TEXT_BOXES = [
  { key: 'email', label: 'Email', placeholder: 'name@example.com', inputMode: 'email' },
  { key: 'address', label: 'Address', placeholder: 'Street address' },
  { key: 'city', label: 'City', placeholder: 'City' },
  { key: 'state', label: 'State', placeholder: 'State' },
  { key: 'pincode', label: 'Pincode', placeholder: 'Pincode', inputMode: 'numeric', clean: onlyDigits },
] as const;

/**
 * A new city arrives at `onChange` as a part with `city` alone, so the parent must merge it and
 * not replace the customer.
 */
export function CustomerSection({ customer, onChange }: CustomerSectionProps) {
  return (
    <FormSection title="Customer Details">
      <div className="grid grid-cols-2 items-start gap-3 phone:grid-cols-1">
        <TextField
          label="Full Name"
          required
          data-entry="name"
          placeholder="Customer / Business Name"
          value={customer.name}
          onChange={(name) => onChange({ name })}
        />
        <Field label="Phone">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              placeholder="09XXXXXXXXX"
              maxDigits={10}
              clean={normalizePhone}
              value={customer.phone}
              onChange={(phone) => onChange({ phone })}
            />
          )}
        </Field>
        {TEXT_BOXES.map(({ key, label, ...rest }) => (
          <TextField
            key={key}
            label={label}
            {...rest}
            value={customer[key]}
            onChange={(text) => onChange({ [key]: text })}
          />
        ))}
      </div>
    </FormSection>
  );
}
