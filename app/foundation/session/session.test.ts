import { beforeEach, expect, test, vi } from 'vitest';
import {
  clearAuth,
  getAuthHeaders,
  getStoredUser,
  isSameEmail,
  resolveSessionUser,
  roleLabel,
  storeSession,
} from './session.ts';

const asha = { id: 'u1', email: 'asha@quenvale.test', role: 'ADMIN', fullName: 'Asha Menon' };

let device: Map<string, string>;
/**
 * Picks the keys whose writes fail, so that a test can let one of the two writes of `storeSession`
 * through and refuse the other.
 */
let isFull: (key: string) => boolean;

beforeEach(() => {
  device = new Map();
  isFull = () => false;
  vi.stubGlobal('window', {
    localStorage: {
      getItem: (key: string) => device.get(key) ?? null,
      setItem: (key: string, value: string) => {
        if (isFull(key)) throw new Error('QuotaExceededError');
        device.set(key, value);
      },
      removeItem: (key: string) => device.delete(key),
    },
  });
});

/**
 * Only the middle part is ever decoded, so the outer two can be any text. Node's base64url leaves
 * out the padding, which `atob` accepts.
 */
function tokenOf(payload: object): string {
  return `header.${Buffer.from(JSON.stringify(payload)).toString('base64url')}.signature`;
}

test('requests carry the token that is stored now, in a map of their own', () => {
  const signedOut = getAuthHeaders();
  expect(signedOut).toEqual({ 'Content-Type': 'application/json' });
  expect(signedOut).not.toHaveProperty('Authorization');
  // Were the map shared between calls, the next one would come back without its `Content-Type`.
  delete signedOut['Content-Type'];

  storeSession('a.b.c', asha);
  expect(getAuthHeaders()).toEqual({ 'Content-Type': 'application/json', Authorization: 'Bearer a.b.c' });

  clearAuth();
  expect(getAuthHeaders()).toEqual({ 'Content-Type': 'application/json' });
  expect(getStoredUser()).toBeNull();
});

test('a sign-in is kept whole or not at all', () => {
  // The older session makes the refusal matter: without the clean-up after a failed write, the
  // record and token of `u0` would stay, and the size would be 2.
  storeSession('token of someone else', { ...asha, id: 'u0' });
  isFull = (key) => key === 'quenvale_user';
  expect(storeSession('a.b.c', asha)).toBe(false);
  expect(device.size).toBe(0);
});

// Columns: what is drawn, the stored record, the token, the expected user. In the first row record
// and token disagree, which shows that a complete record wins; an empty role or broken JSON passes
// the choice on to the token.
test.each([
  ['the stored record', JSON.stringify(asha), tokenOf({ email: 'other@quenvale.test', role: 'AGENT' }), asha],
  [
    'the token, when the record lacks a role',
    JSON.stringify({ ...asha, role: '' }),
    tokenOf({ sub: 'u2', email: 'b@quenvale.test', role: 'ACCOUNTS', fullName: 'Bela' }),
    { id: 'u2', email: 'b@quenvale.test', role: 'ACCOUNTS', fullName: 'Bela' },
  ],
  [
    'the address for a token without a name',
    '{broken',
    tokenOf({ sub: 'u3', email: 'c@quenvale.test', role: 'DISPATCH' }),
    { id: 'u3', email: 'c@quenvale.test', role: 'DISPATCH', fullName: 'c@quenvale.test' },
  ],
  ['nobody for a damaged token', null, 'header.%%%.signature', null],
  ['nobody for a token of one piece', null, 'token', null],
  ['nobody without anything', null, null, null],
])('the shell draws %s', (_, record, token, user) => {
  if (record) device.set('quenvale_user', record);
  if (token) device.set('quenvale_token', token);
  expect(resolveSessionUser()).toEqual(user);
});

test('a token is read as base64url and as UTF-8', () => {
  // The name has to yield both characters in which base64url differs from base64, which the next
  // two checks confirm. Its four Devanagari code points take twelve bytes, and would read as
  // twelve wrong characters without the UTF-8 step.
  const token = tokenOf({ sub: 'u4', email: 'm@quenvale.test', role: 'DESIGNER', fullName: 'मीरा ~~???>>>' });
  expect(token).toMatch(/-/);
  expect(token).toMatch(/_/);
  device.set('quenvale_token', token);
  expect(resolveSessionUser()?.fullName).toBe('मीरा ~~???>>>');
});

test('storage that throws reads as signed out', () => {
  vi.stubGlobal('window', {
    // Here reaching for the storage already throws, before any method is called, so the property
    // access must stand inside the `try` as well.
    get localStorage() {
      throw new Error('SecurityError');
    },
  });
  expect([getStoredUser(), resolveSessionUser()]).toEqual([null, null]);
  expect(getAuthHeaders()).not.toHaveProperty('Authorization');
  expect(clearAuth).not.toThrow();
});

test('names of roles, and whose address a setting is', () => {
  expect([roleLabel('DESIGNER'), roleLabel('SALES_AGENT')]).toEqual(['Designer', 'Sales agent']);
  expect(isSameEmail(' Owner@Quenvale.test', 'owner@quenvale.test')).toBe(true);
  // Equal texts, yet no match: otherwise a user without an address would pass for the owner
  // wherever that setting is empty.
  expect(isSameEmail('', '')).toBe(false);
});
