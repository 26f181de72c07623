import type { StickerSeller } from '#app/layout-tools/sticker-sheet/records.ts';
import type { Family } from '#sandbox/service.ts';
import { DESIGNATED_EMPLOYEE_EMAIL, sampleUsers } from '#sandbox/users.ts';

/** The sales agents, whose numbers are printed under stickers. One has none saved. */
export const stickerSheet: Family = (on, store) => {
  const users = store.use(sampleUsers);
  on('GET', '/sticker-sheet/sellers', (): StickerSeller[] =>
    users
      .filter(({ role }) => role === 'SALES_AGENT')
      .map(({ id, fullName, email, phone }) => ({
        id,
        fullName,
        mobile: email === DESIGNATED_EMPLOYEE_EMAIL ? null : phone,
      })),
  );
};
