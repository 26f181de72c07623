import { expect, test, vi } from 'vitest';
import { syncPhoneCallLog } from './sync-phone-call-log.ts';

test('one sync runs at a time, and a refused one leaves the way free', async () => {
  const answers = [
    Response.json({ message: 'Not now' }, { status: 503 }),
    Response.json({ stored: 3, needsRecording: [], usedRecordings: [], savedRecordings: [] }),
  ];
  vi.stubGlobal('fetch', async () => answers.shift());

  expect(await syncPhoneCallLog([])).toBeNull();
  expect(await Promise.all([syncPhoneCallLog([]), syncPhoneCallLog([])])).toEqual([3, null]);
});
