import { beforeEach, describe, expect, test, vi } from 'vitest';
import { getMessageBoxes } from '#app/foundation/ui/messages/message-box.ts';
import { installBridge } from '#sandbox/phone/bridge.ts';
import { type PluginMethod, SamplePhone } from '#sandbox/phone/sample-phone.ts';

const location = { href: '' };
vi.stubGlobal('window', Object.assign(globalThis, { location }));
vi.stubGlobal('document', new EventTarget());
installBridge(new SamplePhone().methods);
// Pages load after the bridge stands.
const wrapper = await import('./call-manager.ts');
const { callNumber, dialNumber } = await import('./place-call.ts');

let phone: SamplePhone;

beforeEach(async () => {
  location.href = '';
  phone = new SamplePhone();
  phone.sendEvent = async (name, event) => window.phoneScreen.sendEvent(name, event);
  window.askPhone = (method, options) => phone.answer(method as PluginMethod, options);
  await wrapper.stopCallMonitoring();
});

test('an app without a method is told apart from one where it failed', async () => {
  const upload = () => wrapper.callRecordings.upload('content://1', 'http://service.test/1', '', 'call.m4a');
  phone.failing.set('getAppInfo', 'busy').set('uploadCallRecording', 'no network');
  expect([await wrapper.getAppInfo(), await upload()]).toEqual([null, false]);

  phone.missing.add('getAppInfo').add('uploadCallRecording');
  expect([await wrapper.getAppInfo(), await upload()]).toEqual(['legacy', null]);

  phone.permissions.deleteRecordings = false;
  expect(await wrapper.callRecordings.deletePermission()).toBe(false);
  phone.permissions.deleteRecordings = null;
  expect(await wrapper.callRecordings.deletePermission()).toBeNull();
});

test("a call is found however its number is written, and a refused call opens the phone's own dialer", async () => {
  const call = { type: 'OUTGOING', name: '', duration: 5 } as const;
  phone.calls = [
    { ...call, number: '9820099999', date: 3 },
    { ...call, number: '098200 12345', date: 2 },
    { ...call, number: '9820012345', date: 1 },
  ];
  expect(await wrapper.getLastCallForNumber('+91 98200-12345')).toMatchObject({ date: 2 });
  expect(await wrapper.getLastCallForNumber('9000000000')).toBeNull();

  await wrapper.makeCall('9820012345');
  expect(location.href).toBe('');
  phone.permissions.callPhone = false;
  await wrapper.makeCall('9820012345');
  expect(location.href).toBe('tel:9820012345');
});

test('a number of a record that can be a command to the phone is not called, a typed one is', async () => {
  for (const number of ['*21*9811100001#', '*21*9811100001%23', '98200%2A12345']) await callNumber(number);
  expect(phone.askedFor('makeCall')).toEqual([]);
  expect(location.href).toBe('');
  expect(getMessageBoxes()[0]?.text).toContain('"*21*9811100001#" isn\'t called');

  await dialNumber('*123#');
  expect(phone.askedFor('makeCall')).toEqual([{ phone: '*123#' }]);
});

describe('call monitoring', () => {
  const event = { duration: 12 };

  test('screens that start at once share one listener, and the last one to stop ends it', async () => {
    const [first, second] = [vi.fn(), vi.fn()];
    await Promise.all([wrapper.startCallMonitoring(first), wrapper.startCallMonitoring(second)]);
    expect(phone.askedFor('startCallMonitoring')).toHaveLength(1);

    await phone.sendEvent('callStateChanged', event);
    expect([first.mock.calls, second.mock.calls]).toEqual([[[event]], [[event]]]);

    await wrapper.stopCallMonitoring(first);
    expect(phone.isMonitoringCalls).toBe(true);
    await wrapper.stopCallMonitoring(second);
    expect(phone.isMonitoringCalls).toBe(false);
    await phone.sendEvent('callStateChanged', event);
    expect([first, second].map((callback) => callback.mock.calls.length)).toEqual([1, 1]);
  });

  test('stopping during a start leaves nothing behind', async () => {
    const callback = vi.fn();
    await Promise.all([wrapper.startCallMonitoring(callback), wrapper.stopCallMonitoring(callback)]);
    expect(phone.isMonitoringCalls).toBe(false);
    await phone.sendEvent('callStateChanged', event);
    expect(callback).not.toHaveBeenCalled();
  });

  test('after a failed start the next one serves both', async () => {
    const [first, second] = [vi.fn(), vi.fn()];
    phone.failing.set('startCallMonitoring', 'busy');
    await wrapper.startCallMonitoring(first);
    phone.failing.clear();
    await wrapper.startCallMonitoring(second);
    await phone.sendEvent('callStateChanged', event);
    expect([first, second].map((callback) => callback.mock.calls.length)).toEqual([1, 1]);
  });
});
