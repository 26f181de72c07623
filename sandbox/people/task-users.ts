import type { Family } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** Whom tasks can be given to. */
export const taskUsers: Family = (on, store) => {
  on('GET', '/tasks/users', () =>
    store.use(sampleUsers).map(({ id, fullName, email, role }) => ({ id, fullName, email, role })),
  );
};
