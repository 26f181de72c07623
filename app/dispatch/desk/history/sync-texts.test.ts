/*
 * Pins the exact wording that staff read after a sync, for one shipment and for all couriers at
 * once. Each row pairs an answer of the service with the full text, so a changed word, line break
 * or order of paragraphs fails here.
 */
import { expect, test } from 'vitest';
import { type SyncAllResult, type SyncResult, syncAllText, syncText } from './sync-texts.ts';
import { COURIER_CANCELLED_ADVICE } from './tracking.ts';

// An answer without success is told as a failure even when it also has the cancelled mark. The
// tracking number is told for Bigship alone, so `A1` is absent from the Fship text.
test.each<['Bigship' | 'Fship', SyncResult | null, string]>([
  ['Bigship', { success: true, status: 'Booked' }, 'Synced from Bigship — AWB: not yet assigned, Status: Booked'],
  ['Fship', { success: true, awbNumber: 'A1' }, 'Synced from Fship — Status: unknown'],
  [
    'Fship',
    { success: false, message: 'No such booking', cancelledAtCourier: true },
    'Could not sync: No such booking',
  ],
  ['Bigship', null, 'Could not sync: unknown error'],
  [
    'Fship',
    { success: true, cancelledAtCourier: true },
    `⚠️ Fship shows this booking as Cancelled. The order was NOT put back in the queue.\n\n${COURIER_CANCELLED_ADVICE}`,
  ],
])('%s answers %j', (courier, result, text) => {
  expect(syncText(courier, result)).toBe(text);
});

// An error takes the place of the counts, so no "0/0" appears beside "Timeout". The cancelled
// bookings of both platforms share one paragraph, Bigship's first.
test.each<[SyncAllResult, string[]]>([
  [{ fship: { synced: 0, total: 0, error: 'Timeout' } }, ['Bigship: no result\nFship: could not sync (Timeout)']],
  [
    {
      bigship: { synced: 2, total: 3, failed: 1, cancelledAtCourier: ['QV-1'] },
      fship: { synced: 1, total: 1, failed: 0, cancelledAtCourier: ['QV-2'] },
      notSyncable: 1,
    },
    [
      "Bigship: 2/3 synced, 1 could not be synced (check they're actually shipped in Bigship)\nFship: 1/1 synced",
      '1 parcel was booked manually, by transport or hand delivery. No courier updates it, so press ✅ Delivered when it arrives.',
      `⚠️ The courier shows these bookings as Cancelled: QV-1, QV-2. They were NOT put back in the queue.\n${COURIER_CANCELLED_ADVICE}`,
    ],
  ],
])('all couriers answer %j', (result, paragraphs) => {
  expect(syncAllText(result)).toBe(paragraphs.join('\n\n'));
});
