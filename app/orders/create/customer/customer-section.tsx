/*
 * Draws the customer part of an order form and holds no customer of its own: the boxes show fields
 * of `customer`, and edits go up as functions that turn the present customer into the next. Most
 * boxes merge their field by `change`. Name, phone, pincode and city also go through
 * `useCustomerForm`, whose lookups may fill other boxes when an answer comes. Errors are worked
 * out from the current values at each render.
 */
import type { OrderCustomer } from '#app/business/customers/customers.ts';
import { gstinProblem } from '#app/foundation/text/gstin.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { INDIAN_STATES } from '#app/foundation/text/states.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { GstinField } from '#app/foundation/ui/boxes/gstin-field.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { CityInput } from '#app/orders/customer-lookup/city-input.tsx';
import { CustomerInput } from './customer-input.tsx';
import { useCustomerForm } from './use-customer-form.ts';

type CustomerSectionProps = {
  customer: OrderCustomer;
  /**
   * Takes a function and not a finished customer, because answers of lookups come late: a customer
   * built from an older render would wipe out what was typed meanwhile.
   */
  onChange: (update: (now: OrderCustomer) => OrderCustomer) => void;
  /** "Create Order" was pressed, and what is missing is marked. */
  wasChecked: boolean;
  /** After a choice from a list. */
  goOn: () => void;
};

/**
 * A phone that was begun but is too short is reported at once, an empty one only after
 * `wasChecked`, or a fresh form would open with errors. The contact person is trimmed for that
 * check, so blanks alone count as missing. GST number and state go up in one change, since the GST
 * box can set both.
 */
export function CustomerSection({ customer, onChange, wasChecked, goOn }: CustomerSectionProps) {
  // `goOn` goes along because the hook moves the focus itself: after a pick, and after an Enter
  // behind the phone that was held back until the lookup ended or a second had passed.
  const form = useCustomerForm(customer, onChange, goOn);
  // Merges a part into the customer as he stands when the update runs, so fields that change one
  // after the other don't undo each other.
  const { change } = form;
  // The directory holds a day of birth as midnight UTC.
  const today = useBrowserValue(() => new Date().toISOString().slice(0, 10), undefined);
  // Takes all three props from one key, so the box that is shown, the field that is written and
  // the `data-entry` by which the focus finds it can't drift apart. `textBox('email')` shows
  // `customer.email` and sends `{ email: text }`.
  const textBox = (key: keyof OrderCustomer) => ({
    'data-entry': key,
    value: customer[key],
    onChange: (text: string) => change({ [key]: text }),
  });
  // Name and phone share one lookup and one `pick`, so a choice under either box fills in the
  // whole customer. A new search from one box also replaces the suggestions of the other.
  const customerBox = { className: 'field-box', from: form.lookup, onPick: form.pick };

  // The hint of a selected old customer and the notice of leftovers can't stand together:
  // `findLeftovers` gives none while there is a `customerId`. Typing over the name or phone
  // empties the id, which takes the hint away and brings the notice if details of the old customer
  // remain.
  return (
    <FormSection
      title={
        <>
          Customer Details
          {form.hasLeftovers && (
            <span className="ml-3 font-normal text-amber-800 text-sm/none phone:ml-0 phone:block">
              The old customer's details are still here.{' '}
              <LinkButton onClick={form.clearLeftovers}>Clear them</LinkButton>
            </span>
          )}
        </>
      }
    >
      <div className="grid grid-cols-4 items-start gap-3 phone:grid-cols-1">
        <Field
          label="Party Name"
          required
          hint={
            customer.customerId && (
              <span className="desk:whitespace-nowrap text-emerald-700">
                Old customer selected. Details will be reused.
              </span>
            )
          }
        >
          {(box) => (
            <CustomerInput
              {...box}
              {...customerBox}
              data-entry="name"
              placeholder="Customer / Business Name"
              value={customer.name}
              onValue={form.typeName}
            />
          )}
        </Field>
        <Field
          label="Phone"
          error={phoneProblem(customer.phone) || (wasChecked && !customer.phone ? '*Phone number is required' : null)}
        >
          {(box) => (
            <CustomerInput
              {...box}
              {...customerBox}
              data-entry="phone"
              inputMode="numeric"
              placeholder="10-digit mobile number"
              value={customer.phone}
              clean={normalizePhone}
              onValue={form.typePhone}
              onKeyDown={form.holdEnter}
            />
          )}
        </Field>
        <Field label="Phone 2" error={phoneProblem(customer.phone2)}>
          {(box) => (
            <DigitsInput
              {...box}
              data-entry="phone2"
              className="field-box"
              placeholder="10-digit mobile number (optional)"
              maxDigits={10}
              clean={normalizePhone}
              value={customer.phone2}
              onChange={(phone2) => change({ phone2 })}
            />
          )}
        </Field>
        <TextField label="Email" {...textBox('email')} inputMode="email" placeholder="name@example.com" />

        <TextField
          label="Contact Person Name"
          required
          error={wasChecked && !customer.contactPerson.trim() ? '*Contact person name is required' : null}
          {...textBox('contactPerson')}
          placeholder="Person the Date of Birth belongs to"
        />
        <Field label="Date of Birth">
          {(box) => (
            <DateInput
              {...box}
              data-entry="dateOfBirth"
              className="field-box"
              value={customer.dateOfBirth}
              onChange={({ target }) => change({ dateOfBirth: target.value })}
              max={today}
            />
          )}
        </Field>
        <TextField label="Address" className="desk:col-span-2" {...textBox('address')} placeholder="Street address" />

        <Field label="City">
          {(box) => (
            <CityInput
              {...box}
              data-entry="city"
              className="field-box"
              placeholder="Search any city/town in India"
              value={customer.city}
              onValue={(city) => change({ city })}
              onState={form.fillState}
              onPick={({ name, state }) => change({ city: name, state })}
            />
          )}
        </Field>
        <Field label="State">
          {(box) => (
            <MobileSelect
              {...box}
              data-entry="state"
              className="field-box"
              placeholder="Select state..."
              options={stateOptions(customer.state)}
              value={customer.state}
              onChange={(state) => change({ state })}
            />
          )}
        </Field>
        <Field
          label="Pincode"
          hint={form.postalMessage && <span className="text-amber-800">{form.postalMessage}</span>}
        >
          {(box) => (
            <DigitsInput
              {...box}
              data-entry="pincode"
              className="field-box"
              placeholder="6-digit pincode"
              maxDigits={6}
              value={customer.pincode}
              onChange={form.typePincode}
            />
          )}
        </Field>
        <GstinField
          label="GST Number"
          data-entry="gstNumber"
          placeholder="15-digit GSTIN (optional)"
          value={customer.gstNumber}
          state={customer.state}
          onChange={(gstNumber, state) => change({ gstNumber, state })}
          problem={gstinProblem(customer.gstNumber)}
          warning={(state) => `This GSTIN is registered in ${state}, but State is set to ${customer.state}.`}
        />
      </div>
    </FormSection>
  );
}

/**
 * An empty phone passes, as the second one is optional and the first has its own check for that.
 * So '' gives null, '98200' the message, and '9820012345' null again.
 */
function phoneProblem(phone: string): string | null {
  return phone && phone.length < 10 ? 'Please enter a 10-digit phone number' : null;
}

/** A state that no list knows, as of an old record, stays to be seen. */
function stateOptions(chosen: string): { value: string; label: string }[] {
  // No choice counts as known; otherwise '' would be put into the list a second time, beside the
  // entry that stands for it.
  const isKnown = !chosen || INDIAN_STATES.some((state) => state === chosen);
  // The unknown state comes before the known ones, as the select needs an option for the value it
  // holds. It is worked out from the current choice, so it drops out of the list once another
  // state is chosen.
  const states = isKnown ? INDIAN_STATES : [chosen, ...INDIAN_STATES];
  return [{ value: '', label: 'Select state...' }, ...states.map((state) => ({ value: state, label: state }))];
}
