/*
 * Turns short tuples into the vendors the sandbox starts with, building new objects on each call.
 * Ids and addresses follow from the position in the list: the third entry becomes vendor-3 at Gala
 * 13, so an entry inserted in the middle renumbers those after it.
 */
import type { StoredVendor } from './records.ts';

/**
 * Compared with the whole name, letter for letter, to set `isPress`. A press renamed in the list
 * below has to be renamed here too, or it becomes an ordinary vendor.
 */
const PRESSES = ['Om Offset', 'Kohinoor Press'];

/** Presses, finishers and paper merchants. Laxmi Lamination can only be reached by phone, and Deccan Binders has closed. */
export const sampleVendors = (): StoredVendor[] =>
  [
    ['Om Offset', '+91 98330-11001', 'orders@omoffset.test', '27AAAFO1234A1Z5', 'Mumbai', 'Maharashtra'],
    ['Balaji Cutting', '98330 11002', 'balaji@cutting.test', '27AAAFB2345B1Z4', 'Mumbai', 'Maharashtra'],
    ['Shree Plates', '9833011003', 'plates@shree.test', null, 'Thane', 'Maharashtra'],
    ['National Paper Mart', '9833011004', 'sales@nationalpaper.test', '24AAAFN4567D1Z2', 'Ahmedabad', 'Gujarat'],
    ['Laxmi Lamination', '9833011005', null, null, 'Mumbai', 'Maharashtra'],
    ['Kohinoor Press', '9833011006', 'work@kohinoorpress.test', '27AAAFK6789F1Z0', 'Mumbai', 'Maharashtra'],
    ['Octavo Envelopes', '9833011007', 'jobs@octavo.test', null, 'Mumbai', 'Maharashtra'],
    ['Deccan Binders', '9833011008', null, null, 'Pune', 'Maharashtra'],
  ].map(([name = '', phone, email, gstNumber, city, state], index) => ({
    id: `vendor-${index + 1}`,
    name: name ?? '',
    phone,
    email,
    gstNumber,
    address: `Gala ${index + 11}, Industrial Estate`,
    city,
    state,
    isPress: PRESSES.includes(name ?? ''),
    isActive: name !== 'Deccan Binders',
  }));
