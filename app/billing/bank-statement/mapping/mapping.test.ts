/*
 * Checks how presses change a draft mapping, what of it is sent, and how it merges with a line
 * that changed in the meantime.
 */
import { expect, test } from 'vitest';
import { layMapping, type Mapping, reconcileRequest, setAside, toggleSection } from './mapping.ts';

/**
 * Carries a category without being matched to it, which shows whether a choice gets cleared.
 */
const FRESH: Mapping = { state: 'MANUAL_REVIEW', paymentId: '', vendorId: '', categoryId: 'rent', note: '' };

test('a section that is opened and closed again leaves the line unmatched, without the choice of the other one', () => {
  const opened = toggleSection(FRESH, 'MATCHED_VENDOR');
  expect(opened).toEqual({ ...FRESH, state: 'MATCHED_VENDOR', categoryId: '' });
  expect(toggleSection(opened, 'MATCHED_VENDOR')).toEqual({ ...FRESH, state: 'UNMATCHED', categoryId: '' });
});

test('only what is set is sent; a matched payment stays with its line', () => {
  const paid: Mapping = { ...FRESH, state: 'MATCHED_VENDOR', paymentId: 'payment-1', vendorId: 'vendor-1' };
  // Passing through JSON drops the keys that are undefined.
  expect(JSON.parse(JSON.stringify(reconcileRequest(setAside(paid, 'IGNORED'))))).toEqual({
    reconcileStatus: 'IGNORED',
    matchedPaymentId: 'payment-1',
  });
});

test('a match that was made meanwhile stays under a new note, and is only replaced knowingly', () => {
  const matched: Mapping = { ...FRESH, state: 'MATCHED_PAYMENT', paymentId: 'payment-1', categoryId: '', note: 'UPI' };
  // Only the note differs from the opened mapping, so the stored match wins.
  expect(layMapping({ ...FRESH, note: 'Shop' }, FRESH, matched)).toEqual({
    mapping: { ...matched, note: 'Shop' },
    replaces: false,
  });
  // Now the state differs too, so the person's match wins, but the stored payment and the
  // untouched note are taken over.
  const ignored = setAside(FRESH, 'IGNORED');
  expect(layMapping(ignored, FRESH, matched)).toEqual({
    mapping: { ...ignored, paymentId: 'payment-1', note: 'UPI' },
    replaces: true,
  });
  // Nothing is replaced if the stored match already equals the chosen one, or hasn't changed since
  // opening.
  expect(layMapping(ignored, FRESH, ignored).replaces).toBe(false);
  expect(layMapping(ignored, FRESH, FRESH).replaces).toBe(false);
});
