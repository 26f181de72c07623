/*
 * Puts an unread notification at the front of the shared list, addressed to the email of the
 * order's sales agent. If the agent's id matches no user, it returns without an error, so the
 * caller's decision still stands.
 */
import { randomUUID } from 'node:crypto';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { sampleNotifications } from '#sandbox/frame/notifications.ts';
import type { Store } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** Lets an order's sales agent know what accounts has decided. */
export function tellAgent(store: Store, { orderNo, salesAgentId }: StoredOrder, title: string, message: string): void {
  const agent = store.use(sampleUsers).find(({ id }) => id === salesAgentId);
  if (!agent) return;
  store.use(sampleNotifications).unshift({
    id: randomUUID(),
    recipient: agent.email,
    type: 'ACCOUNTS_DECISION',
    priority: 'HIGH',
    title,
    message,
    orderNo,
    isRead: false,
    isResolved: false,
    createdAt: new Date().toISOString(),
  });
}
