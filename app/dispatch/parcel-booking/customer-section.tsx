/*
 * Edits the customer of a parcel and offers old customers from the directory while a name or phone
 * is typed. Typing in either of those boxes cuts the tie to a picked customer and starts a new
 * search; picking a suggestion replaces the whole customer and moves on to the next box. The other
 * fields only add details and leave the tie alone. The search state is made by `useCustomerSearch`
 * in the form, so that the form can clear it after a booking.
 */
import type { ComponentProps } from 'react';
import { customerQuery, findCustomers } from '#app/business/customers/customer-search.ts';
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { useLookup } from '#app/foundation/ui/boxes/use-lookup.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { anotherCustomer, oldCustomer, type ParcelCustomer } from './parcel.ts';

type CustomerSectionProps = {
  customer: ParcelCustomer;
  /**
   * Takes a function of the newest customer instead of a finished value, so that one update
   * doesn't overwrite another made before the next render.
   */
  onChange: (update: (now: ParcelCustomer) => ParcelCustomer) => void;
  lookup: ReturnType<typeof useCustomerSearch>;
  /** "Book Parcel" was pressed, and what is missing is marked. */
  wasChecked: boolean;
  /** After a choice from a list. */
  goOn: () => void;
};

/** Who gets the parcel: somebody new, or an old customer whom the directory knows. */
export function CustomerSection({ customer, onChange, lookup, wasChecked, goOn }: CustomerSectionProps) {
  // Serves the name and the phone box alike, each passing only its own field.
  const type = (typed: { name: string } | { phone: string }) => {
    // Clears `customerId` and `phone2` but keeps the email and address. Without this, a changed
    // name would be booked under the old customer's id.
    onChange((now) => anotherCustomer(now, typed));
    // The state update above isn't visible in `customer` yet, so the typed field is laid over it
    // to search with the newest text.
    const query = customerQuery({ ...customer, ...typed });
    // Where the typed text gives no query, the earlier suggestions are cleared so that they don't
    // linger beside text they no longer fit.
    if (query) lookup.search(query);
    else lookup.clear();
  };
  // Both boxes share one lookup and one pick handler, so a suggestion found by phone fills in the
  // name too.
  const customerBox = {
    className: 'field-box',
    from: lookup,
    onPick: (found: DirectoryCustomer) => {
      lookup.clear();
      // Ignores the current customer on purpose: fields that the directory lacks become empty, and
      // no address typed for somebody else is left behind.
      onChange(() => oldCustomer(found));
      goOn();
    },
  };
  // For details that don't say who the customer is. Correcting the city of a picked customer keeps
  // his `customerId` and `phone2`.
  const fill = (part: Partial<ParcelCustomer>) => onChange((now) => ({ ...now, ...part }));

  return (
    <FormSection title="Customer Details">
      <div className="grid grid-cols-6 items-start gap-3 phone:grid-cols-2">
        <Field label="Full Name" required className="col-span-full">
          {(box) => (
            <CustomerInput
              {...box}
              {...customerBox}
              data-entry="name"
              placeholder="Customer / Business Name"
              value={customer.name}
              onValue={(name) => type({ name })}
            />
          )}
        </Field>
        <Field
          label="Phone"
          required
          className="col-span-3 phone:col-span-full"
          error={wasChecked && customer.phone.length !== 10 ? '*10-digit phone number is required' : null}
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
              onValue={(phone) => type({ phone })}
            />
          )}
        </Field>
        <TextField
          label="Email"
          className="col-span-3 phone:col-span-full"
          inputMode="email"
          placeholder="name@example.com"
          value={customer.email}
          onChange={(email) => fill({ email })}
        />
        <TextField
          label="Address"
          className="col-span-full"
          placeholder="Street address"
          value={customer.address}
          onChange={(address) => fill({ address })}
        />
        <TextField
          label="City"
          className="col-span-2 phone:col-span-1"
          value={customer.city}
          onChange={(city) => fill({ city })}
        />
        <TextField
          label="State"
          className="col-span-2 phone:col-span-1"
          value={customer.state}
          onChange={(state) => fill({ state })}
        />
        <Field label="Pincode" className="col-span-2 phone:col-span-full">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              maxDigits={6}
              value={customer.pincode}
              onChange={(pincode) => fill({ pincode })}
            />
          )}
        </Field>
      </div>
    </FormSection>
  );
}

/** Old customers while a name or phone is typed. A search that fails leaves the parcel to be typed by hand. */
export function useCustomerSearch() {
  return useLookup<DirectoryCustomer>({
    // Asks for at most eight customers, and passes the signal on so that a search can be aborted.
    // A 401 is treated as a refusal of this search alone.
    ask: (search, signal) => findCustomers(search, 'limit=8', { signal, on401: 'refuse' }),
    waitMs: 250,
  });
}

/**
 * The left-out props are set by CustomerInput itself, so a caller can't give the two boxes
 * different suggestion lists.
 */
type CustomerInputProps = Omit<
  ComponentProps<typeof SuggestionInput<DirectoryCustomer>>,
  'searchingText' | 'itemKey' | 'children'
>;

/**
 * Directory fields may be empty, so they go through `readText` and blank ones are dropped before
 * joining. A customer with a phone and a city but no address gets one dot between the two, not
 * two.
 */
function CustomerInput(props: CustomerInputProps) {
  return (
    <SuggestionInput<DirectoryCustomer>
      {...props}
      searchingText="Searching old customers..."
      itemKey={({ id }) => readText(id)}
    >
      {({ businessName, phone, address, city }) => (
        <>
          <span className="break-words font-medium">{readText(businessName)}</span>
          <span className="break-words text-slate-500 text-xs">
            {[phone, address, city].map(readText).filter(Boolean).join(' • ')}
          </span>
        </>
      )}
    </SuggestionInput>
  );
}
