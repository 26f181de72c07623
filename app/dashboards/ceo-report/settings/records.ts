/*
 * Describes what the settings receive from the service and brings each answer into that shape.
 * `useCeoSettings` hands the three readers to its loads, so the components work on what they
 * return, not on the raw body.
 */
import { readPlain, readPlainList, readRecords } from '#app/foundation/service/read-fields.ts';

export type CeoLockUser = {
  id: string;
  fullName: string;
  email: string;
  /** While the account is locked. */
  lockData: { lockedAt: string; reason: string } | null;
  /** While a review window is running. */
  pendingData: { deadlineAt: string } | null;
  isRequiredReviewer: boolean;
};

export type CeoLockStatus = {
  users: CeoLockUser[];
  /** The ids of those who must review every day. */
  requiredReviewers: string[];
};

export type CeoReviewHistory = {
  userId: string;
  user: { fullName: string; email: string; role: string };
  /** A day without `completedAt` was missed. */
  history: { date: string; completedAt: string | null }[];
};

export type Reviewer = { id: string; fullName: string; email: string; role: string };

export function readLockStatus(body: CeoLockStatus | null): CeoLockStatus {
  // An empty or non-object body throws. Read as a status without users, it would look as if nobody
  // were locked.
  if (!body || typeof body !== 'object') throw new TypeError('This is no lock status.');
  const { users, requiredReviewers } = body;
  const people = readRecords(users).map((user) => readPlain(user, { lockData: readPlain, pendingData: readPlain }));
  // Anything but an array becomes an empty list, so callers can use `includes` and `filter` on it
  // directly.
  return { users: people, requiredReviewers: Array.isArray(requiredReviewers) ? requiredReviewers : [] };
}

export function readHistory(entries: CeoReviewHistory[]): CeoReviewHistory[] {
  return readRecords(entries).map((entry) => readPlain(entry, { user: readPlain, history: readPlainList }));
}

export function readUsers(body: Reviewer[] | { users?: Reviewer[] } | null): Reviewer[] {
  // The list may come bare or wrapped: `[a]` and `{ users: [a] }` give the same result.
  return readPlainList(Array.isArray(body) ? body : body?.users);
}
