import { expect, test } from 'vitest';
import { usageDay } from './sync-phone-usage.ts';

test('usage goes out in whole seconds, rounded to the nearest', () => {
  const app = { package: 'com.example.chat', label: 'Chat', category: 'SOCIAL' };
  const day = usageDay('2027-01-05', [
    { ...app, foregroundMs: 1499 },
    { ...app, foregroundMs: 1500 },
  ]);
  expect(day.apps).toEqual([
    { ...app, foregroundSec: 1 },
    { ...app, foregroundSec: 2 },
  ]);
});
