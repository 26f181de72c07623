/*
 * Checks the way of the courier settings from the stored configuration into the form and back into
 * a request body. It covers untouched values, secrets, incomplete addresses and the merging of two
 * people's edits.
 */
import { expect, test } from 'vitest';
import { layEdits } from '#app/foundation/service/save-whole.ts';
import type { CarrierConfig } from './carrier-config.ts';
import { fillForm, formBody, missingOfRow, newAddress } from './courier-form.ts';

/**
 * Shared by the tests, so they must not change it; `fillForm` gives each test its own form and
 * rows.
 */
const config: CarrierConfig = {
  activeCarrier: 'fship',
  bigship: {
    isConfigured: true,
    username: 'press@quenvale.test',
    pickupWarehouseId: 218,
    returnWarehouseId: 0,
    tokenExpiresAt: null,
  },
  shiprocket: { isConfigured: false, email: '', pickupLocation: 'Office', pickupPincode: '400013' },
  fship: {
    isConfigured: true,
    pickupPincode: '400013',
    pickupAddressId: null,
    pickupAddresses: [{ id: 90112, name: 'Press', pincode: '400013' }],
  },
};

test('what nobody touched goes back as it came, without secrets', () => {
  // The trip through JSON drops the undefined secrets, as sending the body would.
  const body = JSON.parse(JSON.stringify(formBody(fillForm(config))));
  // The return warehouse goes in as 0 and comes out as null: `idText` makes 0 an empty text, and
  // `readId` finds no number in it.
  expect(body).toEqual({
    activeCarrier: 'fship',
    bigship: { username: 'press@quenvale.test', pickupWarehouseId: 218, returnWarehouseId: null },
    shiprocket: { email: '', pickupLocation: 'Office', pickupPincode: '400013' },
    fship: {
      pickupPincode: '400013',
      pickupAddressId: null,
      pickupAddresses: [{ id: 90112, name: 'Press', pincode: '400013' }],
    },
  });
});

test('a typed secret is sent, an empty row is not, and a half one says what it lacks', () => {
  const form = fillForm(config);
  form.bigshipPassword = 'secret';
  form.fshipAddresses.push({ key: 'new', id: '', name: ' ', pincode: '' });
  expect(formBody(form).bigship).toMatchObject({ password: 'secret', accessKey: undefined });
  expect(formBody(form).fship.pickupAddresses).toHaveLength(1);
  // The pushed row holds only a space, so it counts as empty: it gets no message and is left out
  // of the body.
  expect(form.fshipAddresses.map(missingOfRow)).toEqual(['', '']);
  expect(missingOfRow({ key: 'new', id: '', name: 'Godown', pincode: '' })).toBe(
    'This address still needs a pincode and its Fship Address Id.',
  );
});

test("an address that is being typed and a colleague's new one stand side by side", () => {
  const before = fillForm(config);
  const edited = { ...before, fshipAddresses: [...before.fshipAddresses, { ...newAddress(), name: 'Godown' }] };
  const added = { id: 90113, name: 'Andheri', pincode: '400053' };
  const pickupAddresses = [...config.fship.pickupAddresses, added];
  const latest = fillForm({ ...config, fship: { ...config.fship, pickupAddresses } });
  // `before` is the common starting point: 'Godown' is new in `edited`, 'Andheri' in `latest`, and
  // both must survive.
  const rows = layEdits(edited, before, latest).fshipAddresses;
  expect(rows.map(({ name }) => name)).toEqual(['Press', 'Godown', 'Andheri']);
  // Loaded rows have keys from place and id, '0-90112' and '1-90113', while the typed one begins
  // with 'new-', so none collide.
  expect(new Set(rows.map(({ key }) => key)).size).toBe(3);
});
