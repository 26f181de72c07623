/*
 * Draws the Fship credentials, the default pickup details and an editable list of further pickup
 * addresses. The plain fields and the list all write to the one courier form: a field passes up
 * its own key, the list passes up a whole new array. Nothing is sent from here, so an added or
 * deleted row takes effect at the service only after the shared save.
 */
import { Trash2, Truck } from 'lucide-react';
import { SettingsField, SettingsPanel, SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { ConfiguredMark } from './configured-mark.tsx';
import { type AddressRow, missingOfRow, newAddress } from './courier-form.ts';
import { KEEP_SECRET } from './keep-secret.ts';
import type { CourierSectionProps } from './use-couriers.ts';

/**
 * Caps the digits of an address id in the rows below. A whole number of 15 digits stays under
 * 9007199254740991, the largest that JavaScript counts to exactly, so such an id would also
 * survive being turned into a number.
 */
const LONGEST_ID = 15;

/**
 * Each handler names its parameter after the form key it fills, so the shorthand object is a part
 * with just that key and the merge in use-couriers leaves the other fields alone. Renaming a
 * parameter here would write to another key.
 */
export function FshipSection({ config, form, change }: CourierSectionProps) {
  // Taken from the loaded configuration and not from the form, so typing a Client Key changes
  // neither the mark nor the placeholder. While it is undefined, the ordinary placeholder shows
  // instead of the promise to keep the current key.
  const isConfigured = config?.fship?.isConfigured;
  return (
    <SettingsSection
      Glyph={Truck}
      title="Fship API Credentials"
      text="Client Key from Fship Dashboard > Settings > API Details. Every Pickup Address Id must be created once in Fship Dashboard > Manage Warehouse first — Fship's API has no way to list existing warehouses, only add new ones."
      action={<ConfiguredMark isConfigured={isConfigured} />}
    >
      <SettingsField
        label="Client Key"
        type="password"
        placeholder={isConfigured ? KEEP_SECRET : 'Fship Client Key'}
        value={form.fshipClientKey}
        onChange={(fshipClientKey) => change({ fshipClientKey })}
      />
      <SettingsPanel title="Pickup Details">
        <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
          <SettingsField
            label="Pickup Pincode"
            inputMode="numeric"
            placeholder="400001"
            value={form.fshipPincode}
            onChange={(fshipPincode) => change({ fshipPincode })}
          />
          <SettingsField
            label="Default Pickup Address Id"
            inputMode="numeric"
            placeholder="From Fship Dashboard > Manage Warehouse"
            value={form.fshipAddressId}
            onChange={(fshipAddressId) => change({ fshipAddressId })}
          />
        </div>
        <p className="text-slate-500 text-xs">
          Used when no specific pickup address below is selected on the Dispatch page.
        </p>
      </SettingsPanel>
      <AddressList rows={form.fshipAddresses} onChange={(fshipAddresses) => change({ fshipAddresses })} />
    </SettingsSection>
  );
}

/**
 * The rows are read-only here and every edit is reported as the full new list, so the form stays
 * their only owner.
 */
type AddressListProps = { rows: readonly AddressRow[]; onChange: (rows: AddressRow[]) => void };

/**
 * Adding, editing and deleting each build a new array from the rows of the current render and pass
 * it up. Rows are told apart by key and not by id, because the id is itself a box being typed in
 * and can be empty or the same in two rows.
 */
function AddressList({ rows, onChange }: AddressListProps) {
  // Lays the part over the row with this key and passes the others on as the same objects. With
  // rows a and b, changeRow('b', { pincode: '400001' }) leaves a alone, and b keeps its name and
  // id. A key that matches no row changes nothing.
  const changeRow = (key: string, part: Partial<AddressRow>) =>
    onChange(rows.map((row) => (row.key === key ? { ...row, ...part } : row)));
  return (
    <SettingsPanel
      title="Additional Pickup Addresses (selectable in Dispatch)"
      action={<AddRowButton onAdd={() => onChange([...rows, newAddress()])}>Add</AddRowButton>}
    >
      {rows.length === 0 && (
        <p className="text-slate-500">
          None added — every Fship booking uses the Default Pickup Address Id above. Add a row for each other address
          you've created in Fship Dashboard &gt; Manage Warehouse so it shows up as a pickup option on the Dispatch
          page.
        </p>
      )}
      <ul className="flex flex-col gap-2">
        {rows.map((row) => {
          // Says what the row still lacks; an empty text draws no message. After a save,
          // use-couriers runs the same check and puts rows with a message back behind the reloaded
          // ones, so a half-typed address isn't lost.
          const missing = missingOfRow(row);
          return (
            <li key={row.key} className="flex flex-wrap items-center gap-2">
              <input
                aria-label="Name of the pickup address"
                autoComplete="off"
                className="field-box min-w-0 flex-2 basis-48"
                placeholder="Name shown in Dispatch, e.g. Andheri"
                value={row.name}
                onChange={({ target }) => changeRow(row.key, { name: target.value })}
              />
              <DigitsInput
                aria-label="Pincode of the pickup address"
                className="field-box w-28"
                placeholder="Pincode"
                maxDigits={6}
                value={row.pincode}
                onChange={(pincode) => changeRow(row.key, { pincode })}
              />
              <DigitsInput
                aria-label="Fship Address Id"
                className="field-box w-36"
                placeholder="Fship Address Id"
                maxDigits={LONGEST_ID}
                value={row.id}
                onChange={(id) => changeRow(row.key, { id })}
              />
              <IconButton
                label={`Delete ${row.name || 'the pickup address'}`}
                onClick={() => onChange(rows.filter(({ key }) => key !== row.key))}
              >
                <Trash2 className="size-4" aria-hidden />
              </IconButton>
              {missing && <p className="basis-full text-red-700 text-xs">{missing}</p>}
            </li>
          );
        })}
      </ul>
    </SettingsPanel>
  );
}
