import type { PickupWarehouse } from '#app/business/parcels/carriers.ts';

/** Where couriers fetch parcels. The settings write those of Fship. */
export const sampleWarehouses = (): PickupWarehouse[] => [
  {
    id: 'warehouse-2',
    name: 'Andheri Binding Unit',
    location: 'ANDHERI-UNIT',
    pincode: '400053',
    address: '7, Veera Desai Road',
    city: 'Mumbai',
    state: 'Maharashtra',
    source: 'bigship',
  },
  {
    id: 'warehouse-1',
    name: 'Tavo Press',
    location: 'TAVO-PRESS',
    pincode: '400013',
    address: 'Gala 12, Sun Mill Compound',
    city: 'Mumbai',
    state: 'Maharashtra',
    source: 'bigship',
  },
  { id: '90112', name: 'Press Lower Parel', location: 'PRESS-LP', pincode: '400013', source: 'fship' },
];
