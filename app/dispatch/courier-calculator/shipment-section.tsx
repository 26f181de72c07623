/*
 * Draws the shipment part of the calculator's form: platform, pickup address, delivery pincode and
 * payment. It keeps no state of its own. The boxes show values of the calculator's form and hand
 * each edit back through `change` as the part that differs. The choice of a platform decides which
 * pickup addresses can be chosen, so that box rests until there is one.
 */
import type { CourierPaymentType } from '#app/business/parcels/carriers.ts';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import type { CalculatorPlatform } from './records.ts';
import type { Calculator } from './use-calculator.ts';

/**
 * There is no blank entry here, unlike in the lists of platforms and pickups. The payment box
 * casts what was picked to `CourierPaymentType`, which holds as long as each value in this list is
 * one.
 */
const PAYMENTS: { value: CourierPaymentType; label: string }[] = [
  { value: 'PREPAID', label: 'Prepaid' },
  { value: 'COD', label: 'COD' },
];

/**
 * The calculator comes from the caller, so that this section works on the same form as whatever
 * else is given that calculator.
 */
type ShipmentSectionProps = {
  calculator: Calculator;
  /** Undefined while they aren't loaded. */
  platforms: readonly CalculatorPlatform[] | undefined;
};

/** From where to where, and who pays. */
export function ShipmentSection({ calculator: { form, change, pickups }, platforms }: ShipmentSectionProps) {
  // Stays undefined until the platforms are loaded, which keeps loading apart from an empty list:
  // undefined shows "Select platform...", while a list without an enabled platform shows "No
  // platform enabled". Platforms that are enabled but not configured can still be picked, with a
  // note in their label. Picking one also clears `pickupId`, since that id belongs to the
  // addresses of the platform before.
  const offered = platforms?.filter(({ enabled }) => enabled);
  return (
    <FormSection title="Shipment">
      <div className="grid items-start gap-3 md:grid-cols-2 lg:grid-cols-[1fr_1.7fr_1fr_0.8fr_1fr]">
        <Field label="Platform">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Select platform..."
              options={[
                { value: '', label: offered?.length === 0 ? 'No platform enabled' : 'Select platform...' },
                ...(offered ?? []).map(({ key, label, configured }) => ({
                  value: key,
                  label: configured ? label : `${label} (not configured)`,
                })),
              ]}
              value={form.platform}
              onChange={(platform) => change({ platform, pickupId: '' })}
            />
          )}
        </Field>
        <Field
          label="Pickup address"
          hint={
            pickups.error && (
              <>
                {pickups.error.message || "Couldn't load them."}{' '}
                <LinkButton aria-busy={pickups.isReloading} onClick={pickups.reload}>
                  Try again
                </LinkButton>
              </>
            )
          }
        >
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Select pickup..."
              disabled={!form.platform || pickups.isReloading}
              options={[
                { value: '', label: noPickupText(form.platform, pickups) },
                ...(pickups.data ?? []).map(({ id, name, pincode, location }) => ({
                  value: id,
                  label: `${name} — ${pincode}${location && ` (${location})`}`,
                })),
              ]}
              value={form.pickupId}
              onChange={(pickupId) => change({ pickupId })}
            />
          )}
        </Field>
        <Field label="Delivery pincode">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              placeholder="6-digit pincode"
              maxDigits={6}
              value={form.deliveryPincode}
              onChange={(deliveryPincode) => change({ deliveryPincode })}
            />
          )}
        </Field>
        <Field label="Payment">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Payment"
              options={PAYMENTS}
              value={form.paymentMode}
              onChange={(paymentMode) => change({ paymentMode: paymentMode as CourierPaymentType })}
            />
          )}
        </Field>
        {form.paymentMode === 'COD' && (
          <Field label="COD amount (₹)">
            {(box) => (
              <NumberInput
                {...box}
                signed
                className="field-box"
                placeholder="0.00"
                value={form.codAmount}
                onChange={(_, codAmount) => change({ codAmount })}
              />
            )}
          </Field>
        )}
      </div>
    </FormSection>
  );
}

/**
 * Gives the label of the pickup list's blank entry. The order of the checks matters: without a
 * platform there are no addresses to speak of, so that comes first, and loading comes before the
 * count, so that a list still on its way isn't called empty. With a platform chosen and nothing
 * loading, two addresses give "Select pickup..." and none gives "No pickup addresses found".
 * Missing data, as after a failed load, reads like an empty list, and the hint of the field then
 * shows the error with its button to try again.
 */
function noPickupText(platform: string, { data, isReloading }: Calculator['pickups']): string {
  if (!platform) return 'Select platform first';
  if (isReloading) return 'Loading...';
  return data?.length ? 'Select pickup...' : 'No pickup addresses found';
}
