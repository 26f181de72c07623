/*
 * Checks that only an explicit false counts as manually booked, a missing flag does not, and the
 * wording follows the count from singular to plural.
 */
import { expect, it } from 'vitest';
import { manualNote, type ParcelReportRow } from './parcel-report.ts';

it('speaks of one or several parcels that no courier reports on', () => {
  const row = (courierTracked?: boolean) => ({ courierTracked }) as ParcelReportRow;
  expect(manualNote([row(true), row()])).toBeNull();
  expect(manualNote([row(false), row(true)])).toMatch(/^1 of these was .* updates it, so it stays here/);
  expect(manualNote([row(false), row(false)])).toMatch(/^2 of these were .* updates them, so they stay here/);
});
