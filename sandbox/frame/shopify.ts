/*
 * Serves the sample counts of new orders and waiting carts, registered for three roles.
 */
import type { Family } from '#sandbox/service.ts';

export const sampleShopInbox = () => ({ enabled: true, newOrders: 70, waitingCarts: 50 });

export const shopify: Family = (on, store) => {
  on('GET', '/shopify/inbox/counts', () => store.use(sampleShopInbox), { roles: ['ADMIN', 'ACCOUNTS', 'SALES_AGENT'] });
};
