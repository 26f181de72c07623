/*
 * Form fields for the days and the products of an offer. Neither component keeps state: what they
 * show comes in through props and each change goes out through a callback, so the caller must
 * store it and render again for it to stay visible. The dates go out one at a time, the products
 * as a whole new list.
 */
import type { ReactNode } from 'react';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type Validity = { validFrom: string; validTo: string };

type ValidityFieldsProps = {
  draft: Validity;
  /**
   * Gets only the day that changed, so the caller has to merge it into the draft; replacing the
   * draft with it would lose the other day.
   */
  type: (part: Partial<Validity>) => void;
  /** The label of the last day, which can be left out. */
  endLabel: string;
};

/** The days on which an offer holds, or a code for single items. */
export function ValidityFields({ draft, type, endLabel }: ValidityFieldsProps) {
  return (
    <>
      <Field label="Valid From">
        {(box) => (
          <DateInput
            {...box}
            className="field-box"
            value={draft.validFrom}
            onChange={({ target }) => type({ validFrom: target.value })}
          />
        )}
      </Field>
      <Field label={endLabel}>
        {(box) => (
          <DateInput
            {...box}
            className="field-box"
            value={draft.validTo}
            onChange={({ target }) => type({ validTo: target.value })}
          />
        )}
      </Field>
    </>
  );
}

type OfferProductsFieldProps = {
  label: ReactNode;
  hint?: string;
  /**
   * Has to hold each id in `value`: the new list is read from the selected options, so an id
   * without one is gone after the next change.
   */
  options: readonly SelectOption[];
  /** The ids; none means every product. */
  value: string[];
  onChange: (ids: string[]) => void;
};

/** Which products it holds for. */
export function OfferProductsField({ label, hint, options, value, onChange }: OfferProductsFieldProps) {
  return (
    <Field className="col-span-full" label={label} hint={hint}>
      {(box) => (
        <select
          {...box}
          multiple
          size={6}
          className="field-box h-auto!"
          value={value}
          onChange={({ target }) => onChange([...target.selectedOptions].map((option) => option.value))}
        >
          {options.map((option) => (
            <option key={option.value} value={option.value}>
              {option.label}
            </option>
          ))}
        </select>
      )}
    </Field>
  );
}
