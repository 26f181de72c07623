/*
 * Edits the address that replaces the customer's for the chosen items. It holds nothing itself:
 * each box passes its new text to `change`, and the parent gets a whole address back and stores it
 * in the courier form.
 */
import type { AddressOverride } from '#app/business/parcels/bookings.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type OtherAddressProps = { address: AddressOverride; onChange: (address: AddressOverride) => void };

/** Where the chosen items go instead of to the customer. */
export function OtherAddress({ address, onChange }: OtherAddressProps) {
  // Lays one field over the address of this render, so typing a city keeps the street and pincode
  // as they were.
  const change = (part: Partial<AddressOverride>) => onChange({ ...address, ...part });
  // Only the delivery address is demanded before a booking, by `findBookingProblem`, which also
  // turns down one of mere spaces. The phone is cleaned by `normalizePhone` and held to 10 digits,
  // the pincode to 6. Unticking the different address hides these boxes but keeps their texts; the
  // booking then leaves them out.
  return (
    <section
      aria-label="Different address"
      className="grid grid-cols-6 gap-3 rounded-lg bg-slate-50 p-3 phone:grid-cols-2"
    >
      <TextField
        label="Receiver name (optional, defaults to customer)"
        className="col-span-3 phone:col-span-2"
        value={address.receiverName}
        onChange={(receiverName) => change({ receiverName })}
      />
      <Field label="Receiver phone (optional)" className="col-span-3 phone:col-span-2">
        {(box) => (
          <DigitsInput
            {...box}
            type="tel"
            inputMode="tel"
            className="field-box"
            maxDigits={10}
            clean={normalizePhone}
            value={address.receiverPhone}
            onChange={(receiverPhone) => change({ receiverPhone })}
          />
        )}
      </Field>
      <TextField
        label="Delivery address *"
        className="col-span-3 phone:col-span-2"
        value={address.address}
        onChange={(street) => change({ address: street })}
      />
      <TextField label="City" value={address.city} onChange={(city) => change({ city })} />
      <TextField label="State" value={address.state} onChange={(state) => change({ state })} />
      <Field label="Pincode">
        {(box) => (
          <DigitsInput
            {...box}
            className="field-box"
            maxDigits={6}
            value={address.pincode}
            onChange={(pincode) => change({ pincode })}
          />
        )}
      </Field>
    </section>
  );
}
