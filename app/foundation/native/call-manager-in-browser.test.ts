import { expect, test, vi } from 'vitest';
import {
  appUpdater,
  appUsage,
  callRecordings,
  dialer,
  getAppInfo,
  getRecentCallLogs,
  makeCall,
  phoneContacts,
  requestCallLogPermission,
} from './call-manager.ts';

test('in a plain browser every question has a neutral answer', async () => {
  const location = { href: '' };
  vi.stubGlobal('window', { location });

  expect(await getRecentCallLogs()).toEqual([]);
  expect(await getAppInfo()).toBeNull();
  expect(await requestCallLogPermission()).toBe(false);
  expect(await appUpdater.canInstall()).toBeNull();
  expect(await appUpdater.install('https://example.com/app.apk', '')).toMatchObject({ ok: false, error: 'FAILED' });
  expect(await appUsage.access()).toBeNull();
  await expect(appUsage.measure(0, 1)).rejects.toThrow();
  expect(await callRecordings.permission()).toBeNull();
  expect(await callRecordings.deletePermission()).toBeNull();
  expect(await callRecordings.find('9820012345', 0, 1)).toEqual({ found: false });
  expect(await phoneContacts.permission()).toBeNull();
  expect(await phoneContacts.list()).toEqual([]);
  expect(dialer.isAvailable()).toBe(false);
  await expect(dialer.checkPermissions()).rejects.toThrow();

  await makeCall('+91 98200 12345');
  expect(location.href).toBe('tel:+91 98200 12345');
});
