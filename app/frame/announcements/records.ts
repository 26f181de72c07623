import { parseStored } from '#app/foundation/storage/safe-storage.ts';

/** A short notice from the platform's maker to the companies that use it. */
export type Announcement = {
  id: number;
  message: string;
  /** "warning", or anything else for an ordinary notice. */
  tone: string;
};

/** The announcements of an answer, or null when it holds no list of them. */
export function announcementsOf(answer: unknown): Announcement[] | null {
  const { announcements } = (answer ?? {}) as { announcements?: unknown };
  if (!Array.isArray(announcements)) return null;
  return announcements.filter((entry) => typeof entry?.id === 'number' && typeof entry.message === 'string');
}

/** The ids in the device's record of closed announcements; a damaged record holds none. */
export function closedIds(record: string): number[] {
  const ids = parseStored(record);
  return Array.isArray(ids) ? ids.filter((id) => typeof id === 'number') : [];
}

/** The record after one more is closed. It forgets those that the platform no longer sends. */
export function closeAnnouncement(record: string, current: Announcement[], id: number): string {
  const stillSent = closedIds(record).filter((closed) => current.some((announcement) => announcement.id === closed));
  return JSON.stringify([...stillSent, id]);
}
