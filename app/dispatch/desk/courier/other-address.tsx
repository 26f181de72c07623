import type { AddressOverride } from '#app/dispatch/records/bookings.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { DigitsInput } from '#app/foundation/ui/digits-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type OtherAddressProps = { address: AddressOverride; onChange: (address: AddressOverride) => void };

/** Where the chosen items go instead of to the customer. */
export function OtherAddress({ address, onChange }: OtherAddressProps) {
  const textBox = (key: 'receiverName' | 'address' | 'city' | 'state', label: string, className?: string) => (
    <Field label={label} className={className}>
      {(box) => (
        <input
          {...box}
          className="field-box"
          autoComplete="off"
          value={address[key]}
          onChange={({ target }) => onChange({ ...address, [key]: target.value })}
        />
      )}
    </Field>
  );
  return (
    <section
      aria-label="Different address"
      className="grid grid-cols-6 gap-3 rounded-lg bg-slate-50 p-3 phone:grid-cols-2"
    >
      {textBox('receiverName', 'Receiver name (optional, defaults to customer)', 'col-span-3 phone:col-span-2')}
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
            onChange={(receiverPhone) => onChange({ ...address, receiverPhone })}
          />
        )}
      </Field>
      {textBox('address', 'Delivery address *', 'col-span-3 phone:col-span-2')}
      {textBox('city', 'City')}
      {textBox('state', 'State')}
      <Field label="Pincode">
        {(box) => (
          <DigitsInput
            {...box}
            className="field-box"
            maxDigits={6}
            value={address.pincode}
            onChange={(pincode) => onChange({ ...address, pincode })}
          />
        )}
      </Field>
    </section>
  );
}
