import type { StickerSeller } from '#app/layout-tools/sticker-sheet/records.ts';
import type { Family } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** What is saved with the agents; the designated employee has no number yet. */
const MOBILES: Record<string, string> = { 'Ritu Sharma': '98200 12077' };

export const stickerSheet: Family = (on, store) => {
  const users = store.use(sampleUsers);
  on('GET', '/sticker-sheet/sellers', (): StickerSeller[] =>
    users
      .filter(({ role }) => role === 'SALES_AGENT')
      .map(({ id, fullName }) => ({ id, fullName, mobile: MOBILES[fullName] ?? '' })),
  );
};
