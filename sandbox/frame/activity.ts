import type { Family } from '#sandbox/service.ts';

/** The pings of every user, the newest last. */
export const sampleActivity = (): { userId: string; page: string; at: string }[] => [];

export const activity: Family = (on, store) => {
  on('POST', '/activity/ping', ({ user, body }) => {
    store.use(sampleActivity).push({ userId: user.id, page: String(body?.page), at: new Date().toISOString() });
  });
};
