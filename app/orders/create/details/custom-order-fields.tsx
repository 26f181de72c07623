/*
 * Draws a box for each field definition and hands an edit up with the id of its field; the values
 * stay with the caller.
 */
import { CustomField } from '#app/business/orders/custom-field.tsx';
import type { CustomFieldDef, CustomValues } from '#app/business/orders/custom-fields.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';

type CustomOrderFieldsProps = {
  fields: readonly CustomFieldDef[];
  values: CustomValues;
  onChange: (fieldId: string, value: string) => void;
};

/** What the business asks of every order. */
export function CustomOrderFields({ fields, values, onChange }: CustomOrderFieldsProps) {
  // A field without a value yet gets ''. The entry is the id behind `order-`, so id `7` becomes
  // `order-7`. A textarea takes the whole row.
  return (
    <FormSection title="Custom Order Fields">
      <div className="grid grid-cols-2 items-start gap-3 sheet:grid-cols-1">
        {fields.map((field) => (
          <CustomField
            key={field.id}
            field={field}
            entry={`order-${field.id}`}
            value={values[field.id] ?? ''}
            onChange={(value) => onChange(field.id, value)}
            className={field.type === 'textarea' ? 'col-span-full' : undefined}
          />
        ))}
      </div>
    </FormSection>
  );
}
