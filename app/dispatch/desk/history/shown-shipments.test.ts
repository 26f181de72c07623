/*
 * Checks how a filter narrows the loaded shipments and how the same filter becomes the path they
 * are asked for with. The ids come back in the order of the loaded list.
 */
import { expect, test } from 'vitest';
import { readShipment } from './listed-shipment.ts';
import { historyPath, type ShipmentList, shownShipments } from './shown-shipments.ts';

/**
 * Neither has a parcel status, so the RTO rows below prove that `shownShipments` leaves that
 * comparison out.
 */
const SHIPMENTS = [
  readShipment({ id: 'sent', orderNo: 'QV-1', status: 'IN_TRANSIT', customerPhone: '9876500000' }),
  readShipment({ id: 'delivered', orderNo: 'QV-2', status: 'DELIVERED', awbNumber: 'Ekart-77' }),
];

test.each<[ShipmentList, { search?: string; parcelStatus?: string }, string[]]>([
  ['history', {}, ['sent']],
  ['delivered', { search: '  ' }, ['delivered']],
  ['history', { search: '98765' }, ['sent']],
  // The service has narrowed them already.
  ['history', { parcelStatus: 'RTO' }, ['sent', 'delivered']],
  ['history', { parcelStatus: 'RTO', search: ' EKART ' }, ['delivered']],
])('%s with %j shows %j', (list, filter, ids) => {
  const shown = shownShipments(SHIPMENTS, list, { search: '', parcelStatus: '', ...filter });
  expect(shown.map(({ id }) => id)).toEqual(ids);
});

test('blanks are no search', () => {
  // The tab is no part of the path, and `&` is encoded so that it can't start another parameter.
  expect(historyPath({ search: '  ', parcelStatus: '' })).toBe('/dispatch/history?limit=100');
  expect(historyPath({ search: ' A&B ', parcelStatus: 'RTO' })).toBe(
    '/dispatch/history?limit=100&search=A%26B&parcelStatus=RTO',
  );
});
