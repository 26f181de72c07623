import { expect, test } from 'vitest';
import type { CarrierConfig } from './carrier-config.ts';
import { addHalfRows, fillForm, formBody, missingOfRow } from './courier-form.ts';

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
  const body = JSON.parse(JSON.stringify(formBody(fillForm(config))));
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
  form.fshipAddresses.push({ key: 1, id: '', name: ' ', pincode: '' });
  expect(formBody(form).bigship).toMatchObject({ password: 'secret', accessKey: undefined });
  expect(formBody(form).fship.pickupAddresses).toHaveLength(1);
  expect(form.fshipAddresses.map(missingOfRow)).toEqual(['', '']);
  expect(missingOfRow({ key: 2, id: '', name: 'Godown', pincode: '' })).toBe(
    'This address still needs a pincode and its Fship Address Id.',
  );
});

test('a half address stays behind the stored ones, with a key that none of them has', () => {
  const half = { key: 1, id: '', name: 'Godown', pincode: '' };
  const whole = { key: 2, id: '90113', name: 'Andheri', pincode: '400053' };
  const stored = [
    { ...whole, key: 0 },
    { ...whole, key: 1, id: '90114' },
  ];
  const rows = addHalfRows(stored, [half, whole]);
  expect(rows.map(({ name }) => name)).toEqual(['Andheri', 'Andheri', 'Godown']);
  expect(new Set(rows.map(({ key }) => key)).size).toBe(3);
});
