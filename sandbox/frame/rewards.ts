import type { Family } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** The reward coins of each member of staff, by email. */
export const sampleWallets = () => new Map(sampleUsers().map(({ email }, index) => [email, 120 + 35 * index]));

export const rewards: Family = (on, store) => {
  const wallets = store.use(sampleWallets);
  on('GET', '/rewards/wallet', ({ user }) => ({ coins: wallets.get(user.email) ?? 0 }));
};
