/*
 * Draws the boxes for the party and looks up customers in the directory while its name is typed.
 * The values live in the form of the owner, which gets each change as a part of it; only the
 * lookup is held here. Typing a name cuts the tie to a directory customer, and picking a
 * suggestion makes it and fills in all the party's boxes at once. The other boxes leave the tie
 * alone, so a picked customer can have another address or phone in this estimate.
 */
import { findCustomers } from '#app/business/customers/customer-search.ts';
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { inCapitals } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { GstinField } from '#app/foundation/ui/boxes/gstin-field.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { useLookup } from '#app/foundation/ui/boxes/use-lookup.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { type EstimateForm, PARTY_ENTRY, partyOf } from './estimate-form.ts';

type PartyFieldsProps = {
  form: EstimateForm;
  /**
   * Gets only the changed fields, so the owner has to lay them over the form and keep the rest.
   */
  onChange: (part: Partial<EstimateForm>) => void;
  /** After a choice from a list. */
  goOn: () => void;
};

/** Whom the estimate is for: somebody from the customer directory, or somebody new. For a grid of four columns. */
export function PartyFields({ form, onChange, goOn }: PartyFieldsProps) {
  const lookup = useLookup<DirectoryCustomer>({
    ask: (name, signal) => findCustomers(name, 'limit=8', { signal, on401: 'refuse' }),
    waitMs: 400,
  });
  const typeName = (name: string) => {
    // The id goes with the old name. If it stayed, the estimate would be sent under the picked
    // customer's id with somebody else's name. Phone, address and the others are kept as they are.
    onChange({ name, customerId: '' });
    // Spaces at the ends don't count: "A " has one character and clears the suggestions, "AB" is
    // searched. Clearing matters when a name is deleted again, since suggestions for the longer
    // text would no longer fit.
    if (name.trim().length < 2) lookup.clear();
    else lookup.search(name);
  };
  return (
    <>
      <Field
        label="Party Name"
        required
        hint="(type to search existing parties, or enter a new one)"
        className="col-span-2"
      >
        {(box) => (
          <SuggestionInput<DirectoryCustomer>
            {...box}
            data-entry={PARTY_ENTRY}
            className="field-box"
            value={form.name}
            clean={inCapitals}
            onValue={typeName}
            from={lookup}
            itemKey={({ id }) => id}
            onPick={(customer) => {
              // The question is settled by the choice, so its suggestions go.
              lookup.clear();
              // Replaces all the party's fields, not only the filled ones: a city that is null in
              // the directory becomes empty here and doesn't remain from the party before.
              onChange(partyOf(customer));
              goOn();
            }}
          >
            {({ businessName, phone, city }) => (
              <span>
                <strong>{businessName}</strong>
                {` · ${phone || 'no phone'}`}
                {city && ` · ${city}`}
              </span>
            )}
          </SuggestionInput>
        )}
      </Field>
      <Field label="Phone">
        {(box) => (
          <DigitsInput
            {...box}
            className="field-box"
            maxDigits={10}
            clean={normalizePhone}
            value={form.phone}
            onChange={(phone) => onChange({ phone })}
          />
        )}
      </Field>
      <GstinField
        label="GSTIN"
        placeholder="Optional"
        value={form.gstNumber}
        state={form.state}
        onChange={(gstNumber, state) =>
          // Only a state that the number has filled in.
          onChange({ gstNumber, state: state === form.state ? state : inCapitals(state) })
        }
        warning={(state) => `GSTIN is registered in ${state}, but State is ${form.state}.`}
      />
      <TextField
        label="Address"
        className="col-span-2 phone:col-span-full"
        clean={inCapitals}
        value={form.address}
        onChange={(address) => onChange({ address })}
      />
      <TextField label="City" clean={inCapitals} value={form.city} onChange={(city) => onChange({ city })} />
      <TextField label="State" clean={inCapitals} value={form.state} onChange={(state) => onChange({ state })} />
      <Field label="Pincode">
        {(box) => (
          <DigitsInput
            {...box}
            className="field-box"
            maxDigits={6}
            value={form.pincode}
            onChange={(pincode) => onChange({ pincode })}
          />
        )}
      </Field>
    </>
  );
}
