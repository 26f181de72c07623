import { readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import type { StatusLog } from '#app/orders/list/journey/status-log.ts';
import { orderPath } from '#app/orders/list/use-order-records.ts';

/** Whether it was the person here, and no colleague, who handed each of these orders to accounts last. */
export async function wereHandedInByMe(orderIds: readonly string[]): Promise<boolean> {
  const names = await Promise.all(orderIds.map(findSender));
  return names.every((name) => name !== undefined && name === getStoredUser()?.fullName);
}

async function findSender(orderId: string): Promise<string | undefined> {
  const { body } = await request<StatusLog[]>(`${orderPath(orderId)}/status-logs`, { on401: 'refuse' });
  const [last] = readRecords(body as StatusLog[])
    // What else happened while it waits there, as a payment, leaves its status as it is.
    .filter(({ fromStatus, toStatus }) => toStatus === 'PENDING_DISPATCH_APPROVAL' && fromStatus !== toStatus)
    .sort((one, other) => Date.parse(other.changedAt) - Date.parse(one.changedAt));
  return last?.changedBy;
}
