/*
 * Holds the settings of the courier accounts and lets admins change them. Fship's pickup addresses
 * aren't kept with these settings: they live in the shared warehouse list, from which reading
 * picks them and into which saving writes them back. The BigShip warehouses come from that same
 * list, and the connection test gives a fixed answer without calling the courier.
 */
import type {
  BigshipTestResult,
  BigshipWarehouse,
  CarrierConfig,
} from '#app/admin/settings/couriers/carrier-config.ts';
import type { PickupWarehouse } from '#app/business/parcels/carriers.ts';
import { planned } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { sampleWarehouses } from './warehouses.ts';

/** The accounts with the courier platforms. BigShip ships where nobody chooses. Fship's addresses are those of dispatch. */
export const sampleCarrierConfig = (): Omit<CarrierConfig, 'fship'> & {
  fship: Omit<CarrierConfig['fship'], 'pickupAddresses'>;
} => ({
  activeCarrier: 'bigship',
  bigship: {
    isConfigured: true,
    username: 'dispatch@quenvale.test',
    pickupWarehouseId: 218,
    returnWarehouseId: null,
    tokenExpiresAt: planned(31, 18),
  },
  shiprocket: { isConfigured: false, email: '', pickupLocation: 'Office', pickupPincode: '400013' },
  fship: { isConfigured: true, pickupPincode: '400013', pickupAddressId: 90112 },
});

const ADMINS_ONLY = { roles: ['ADMIN'] };

export const carrierConfig: Family = (on, store) => {
  const config = store.use(sampleCarrierConfig);
  const warehouses = store.use(sampleWarehouses);
  const isOfFship = ({ source }: PickupWarehouse) => source === 'fship';

  on('GET', '/carrier-config', (): CarrierConfig => {
    // Warehouses have text ids while Fship's addresses have numbers, so ids are converted here and
    // turned back on saving: "90112" becomes 90112.
    const pickupAddresses = warehouses
      .filter(isOfFship)
      .map(({ id, name, pincode }) => ({ id: Number(id), name, pincode }));
    return { ...config, fship: { ...config.fship, pickupAddresses } };
  });

  on(
    'PUT',
    '/carrier-config',
    ({ body }) => {
      // Checked before the first assignment, so a body that lacks a courier changes nothing.
      if (!body?.bigship || !body.shiprocket || !body.fship) throw new Refusal(400, 'A courier is missing.');
      // Naming the secrets here keeps them out of the rest objects, and so out of the stored
      // settings that the GET returns.
      const { password, accessKey, ...bigship } = body.bigship;
      const { password: secret, ...shiprocket } = body.shiprocket;
      const { clientKey, pickupAddresses = [], ...fship } = body.fship;
      config.activeCarrier = body.activeCarrier;
      // Secrets are only ever taken in; all that comes back is that they are there.
      Object.assign(config.bigship, bigship, password && accessKey && { isConfigured: true });
      Object.assign(config.shiprocket, shiprocket, secret && { isConfigured: true });
      Object.assign(config.fship, fship, clientKey && { isConfigured: true });
      const others = warehouses.filter((warehouse) => !isOfFship(warehouse));
      const stored = pickupAddresses.map(({ id, name, pincode }: { id: number; name: string; pincode: string }) => ({
        id: String(id),
        name,
        location: name,
        pincode,
        source: 'fship',
      }));
      // Replaces the contents and keeps the array, since others may hold the same one from the
      // store. Fship's addresses are exchanged as a whole: one that isn't sent is gone, and
      // sending none removes them all. Warehouses of other sources stay, ahead of the new ones.
      warehouses.splice(0, warehouses.length, ...others, ...stored);
      return null;
    },
    ADMINS_ONLY,
  );

  on(
    'GET',
    '/carrier-config/bigship-warehouses',
    () => ({
      warehouses: warehouses
        .filter(({ source }) => source === 'bigship')
        .map(
          ({ name, address, city, state, pincode }, index): BigshipWarehouse => ({
            bigshipWarehouseId: 218 + index,
            name,
            address: address ?? '',
            city: city ?? '',
            state: state ?? '',
            pincode,
            contactPerson: 'Lata Pawar',
            phone: '9820011223',
            isActive: true,
          }),
        ),
    }),
    ADMINS_ONLY,
  );

  on(
    'POST',
    '/carrier-config/test-bigship',
    (): BigshipTestResult => ({
      ok: true,
      message: 'Connected to BigShip.',
      walletBalance: 4250.5,
      tokenExpiresAt: config.bigship.tokenExpiresAt,
    }),
    ADMINS_ONLY,
  );
};
