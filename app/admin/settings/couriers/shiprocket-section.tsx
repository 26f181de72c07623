/*
 * Draws the Shiprocket login and pickup fields as a view of the shared courier form. Values come
 * from the form and each edit goes back as a part with one key; nothing is stored or sent here,
 * since one save button serves all platforms.
 */
import { Truck } from 'lucide-react';
import { SettingsField, SettingsPanel, SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { ConfiguredMark } from './configured-mark.tsx';
import { KEEP_SECRET } from './keep-secret.ts';
import type { CourierSectionProps } from './use-couriers.ts';

/**
 * A part replaces just the key it names, so change({ shiprocketEmail }) leaves a password typed
 * earlier in place.
 */
export function ShiprocketSection({ config, form, change }: CourierSectionProps) {
  // Follows the loaded configuration, not what is typed. When true, the empty password box says
  // that leaving it blank keeps the current password; when false or undefined it asks for one.
  const isConfigured = config?.shiprocket?.isConfigured;
  return (
    <SettingsSection
      Glyph={Truck}
      title="Shiprocket API Credentials"
      action={<ConfiguredMark isConfigured={isConfigured} />}
    >
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        <SettingsField
          label="Email"
          placeholder="shipping@yourpress.example"
          value={form.shiprocketEmail}
          onChange={(shiprocketEmail) => change({ shiprocketEmail })}
        />
        <SettingsField
          label="Password"
          type="password"
          placeholder={isConfigured ? KEEP_SECRET : 'Shiprocket password'}
          value={form.shiprocketPassword}
          onChange={(shiprocketPassword) => change({ shiprocketPassword })}
        />
      </div>
      <SettingsPanel title="Pickup Details">
        <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
          <SettingsField
            label="Pickup Location Name"
            placeholder="Office"
            value={form.shiprocketLocation}
            onChange={(shiprocketLocation) => change({ shiprocketLocation })}
          />
          <SettingsField
            label="Pickup Pincode"
            inputMode="numeric"
            placeholder="400001"
            value={form.shiprocketPincode}
            onChange={(shiprocketPincode) => change({ shiprocketPincode })}
          />
        </div>
      </SettingsPanel>
    </SettingsSection>
  );
}
