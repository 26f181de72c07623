/*
 * Lets the desk choose one of the warehouses that the carrier may pick up from, or type a pickup.
 * shownPickup decides what is shown: the chosen id, else the first warehouse listed, else a typed
 * pickup. The select hands its choice to changeParcel, while the boxes for a typed pickup hand
 * theirs to change.
 */
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import type { CourierForm } from './courier-form.ts';
import { listedPickups, type Pickups, shownPickup, TYPED_PICKUP } from './pickup.ts';

type PickupChoiceProps = {
  form: CourierForm;
  pickups: Pickups;
  changeParcel: (part: Partial<CourierForm>) => void;
  change: (part: Partial<CourierForm>) => void;
};

/** Where the courier fetches the parcel. */
export function PickupChoice({ form, pickups, changeParcel, change }: PickupChoiceProps) {
  // The id is empty only while the warehouses are coming and none is chosen; "Loading…" is then
  // added as the option with that empty value. Where the carrier has no warehouse the id is
  // TYPED_PICKUP, so the boxes for name and pincode open without anybody choosing them.
  const { id, address } = shownPickup(form, pickups);
  const places = listedPickups(form, pickups).map((place) => ({
    value: place.id,
    label: `${place.name} (${place.pincode})`,
  }));
  return (
    <>
      <Field label="Pickup" hint={address} className="col-span-2 phone:col-span-5">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Pickup"
            options={[
              ...(id ? [] : [{ value: '', label: 'Loading…' }]),
              ...places,
              { value: TYPED_PICKUP, label: 'Edit pickup…' },
            ]}
            value={id}
            onChange={(pickupId) => changeParcel({ pickupId })}
          />
        )}
      </Field>
      {id === TYPED_PICKUP && (
        <div className="order-last col-span-2 grid grid-cols-2 gap-3 phone:col-span-5">
          <TextField label="Pickup name" value={form.pickupName} onChange={(pickupName) => change({ pickupName })} />
          <Field label="Pincode">
            {(box) => (
              <DigitsInput
                {...box}
                className="field-box"
                maxDigits={6}
                value={form.pickupPincode}
                onChange={(pickupPincode) => change({ pickupPincode })}
              />
            )}
          </Field>
        </div>
      )}
    </>
  );
}
