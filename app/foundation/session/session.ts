import { readStored, readStoredJson, removeStored, writeStored } from '#app/foundation/storage/safe-storage.ts';

const TOKEN_KEY = 'quenvale_token';
const USER_KEY = 'quenvale_user';
export const SESSION_KEYS: readonly string[] = [TOKEN_KEY, USER_KEY];

/** The role codes, in the order of the role-access matrix. */
export const USER_ROLES = [
  'ADMIN',
  'AGENT',
  'SALES_AGENT',
  'ACCOUNTS',
  'PRODUCTION',
  'DISPATCH',
  'INHOUSE',
  'DESIGNER',
] as const;

export type UserRole = (typeof USER_ROLES)[number];

/** The signed-in user. A stored record may lack fields; only the shell's user surely has `email` and `role`. */
export type StoredUser = {
  id: string;
  email: string;
  /** One of `USER_ROLES`, or a role that a newer service knows. */
  role: string;
  fullName: string;
};

/** Headers of a request on the user's behalf: a new map each time, which the caller may change. */
export function getAuthHeaders(): Record<string, string> {
  const headers: Record<string, string> = { 'Content-Type': 'application/json' };
  const token = readStored(TOKEN_KEY);
  if (token) headers.Authorization = `Bearer ${token}`;
  return headers;
}

/** Keeps a fresh sign-in, whole or not at all. False when the device stores nothing, and so can't hold a session. */
export function storeSession(token: string, { id, email, role, fullName }: StoredUser): boolean {
  // The user first: another tab must never find the new token beside the old name, and send with it.
  const isKept = writeStored(USER_KEY, JSON.stringify({ id, email, role, fullName })) && writeStored(TOKEN_KEY, token);
  if (!isKept) clearAuth();
  return isKept;
}

/** Fired on the window before its user signs out: the last moment to send anything in his name. */
export const SIGN_OUT_EVENT = 'erp:sign-out';

/** Forgets the session. The caller opens /login. */
export function clearAuth(): void {
  removeStored(TOKEN_KEY, USER_KEY);
}

export function getStoredUser(): StoredUser | null {
  const record = readStoredJson(USER_KEY);
  return record !== null && typeof record === 'object' ? (record as StoredUser) : null;
}

/** The user whom the shell draws: the stored record when it is complete, else what the token says. */
export function resolveSessionUser(): StoredUser | null {
  const stored = getStoredUser();
  if (stored?.email && stored.role) return stored;

  const payload = decodeTokenPayload(readStored(TOKEN_KEY));
  if (!payload) return null;
  const { sub, email, role, fullName } = payload as Record<string, string>;
  if (!email || !role) return null;
  return { id: sub ?? '', email, role, fullName: fullName || email };
}

/** What to call a user; accounts can lack a name. */
export function nameOfUser(user: StoredUser | null): string {
  return user?.fullName || user?.email || 'Somebody';
}

/** Compares a user's address with an identity setting such as `OWNER_EMAIL`. An empty setting matches nobody. */
export function isSameEmail(email: string | null | undefined, setting: string): boolean {
  const wanted = setting.trim().toLowerCase();
  return wanted !== '' && email?.trim().toLowerCase() === wanted;
}

/** "SALES_AGENT" reads as "Sales agent". */
export function roleLabel(role: string): string {
  return role.charAt(0) + role.slice(1).toLowerCase().replace('_', ' ');
}

function decodeTokenPayload(token: string | null): object | null {
  const segment = token?.split('.')[1];
  if (!segment) return null;
  try {
    const binary = atob(segment.replaceAll('-', '+').replaceAll('_', '/'));
    const bytes = Uint8Array.from(binary, (character) => character.charCodeAt(0));
    const payload: unknown = JSON.parse(new TextDecoder().decode(bytes));
    return payload !== null && typeof payload === 'object' ? payload : null;
  } catch {
    return null;
  }
}
