/*
 * Brings the service's sessions and rows into the form the page works with, passing nested records
 * such as orders and payments through readers of their own.
 */
import { readAmount, readPlain } from '#app/foundation/service/read-fields.ts';
import type { PagedResult } from '#app/foundation/service/request.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { RemittanceOrder, RemittanceRecord, RemittanceSession } from './records.ts';

export const readSessions = (sessions: RemittanceSession[]) =>
  asList(sessions).map((session) => readPlain(session, { importedBy: readPlain }));

/** A page of rows. */
export function readRows({ data, total }: PagedResult<RemittanceRecord>) {
  const rows = asList(data).map((row) =>
    readPlain(row, {
      suggestedOrder: readOrder,
      matchedOrder: readOrder,
      postedPayment: readPlain,
      postedBy: readPlain,
    }),
  );
  // Without a readable total, the rows of this page are counted instead.
  return { rows, total: readAmount(total) ?? rows.length };
}

function readOrder<Order extends Partial<RemittanceOrder> | null | undefined>(order: Order): Order {
  // A missing order is handed back as it came, null or undefined, and its customer isn't touched.
  return order && { ...readPlain(order), customer: readPlain(order.customer) };
}
