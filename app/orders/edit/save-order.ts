import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { type Found, sendOnce, type Tries, tellReading } from '#app/foundation/service/send-once.ts';
import {
  type EditedOrder,
  editBody,
  findSaved,
  layPrices,
  nameLines,
  openOrder,
  sellsOtherProducts,
} from './edited-order.ts';
import { type OrderDetail, type OrderEditAnswer, readOrderDetail } from './records.ts';

const OTHER_PRODUCTS =
  'Someone else has changed the items of this order meanwhile. Open the order once more to see them. Nothing was saved.';

/** An order while it is corrected. */
export type OpenedOrder = {
  /** What it began with, or what has been saved of it since. */
  before: EditedOrder;
  /** What was sent, and may have arrived. */
  tries: Tries<EditedOrder, EditedOrder>;
};

/** Saves an order that is also open elsewhere. Where an earlier save has arrived after all, it goes on from that. */
export async function saveOrder(
  id: string,
  opened: OpenedOrder,
  edited: EditedOrder,
): Promise<FailedAnswer | { ok: true; body: OrderEditAnswer | null }> {
  const { before, tries } = opened;
  const path = `/orders/${encodeURIComponent(id)}`;
  const evidence = { readBefore: async () => before, find: (sent: EditedOrder) => findEarlier(path, sent, before) };
  const saved = await sendOnce(tries, evidence, edited, () => writeOrder(path, before, edited));
  const arrived = saved.ok ? saved.row : saved.arrived;
  if (!arrived) return saved;
  opened.before = arrived;
  return saveOrder(id, opened, edited);
}

async function findEarlier(path: string, sent: EditedOrder, before: EditedOrder): Promise<Found<EditedOrder>> {
  const answer = await request<OrderDetail>(`${path}/detail`, { on401: 'refuse' });
  // What the service refuses to show it won't change either, and says why.
  if (!answer.ok) return tellReading({ error: answer }) === null ? 'missing' : 'unsure';
  const saved = findSaved(openOrder(readOrderDetail(answer.body)), sent, before);
  return saved ? { arrived: true, row: saved } : 'missing';
}

/**
 * The service takes an order's items whole, so only the own edits are laid over what stands there by now. Items that were
 * added or exchanged can't be told apart from the own ones, and are refused.
 */
async function writeOrder(
  path: string,
  before: EditedOrder,
  edited: EditedOrder,
): Promise<Answer<OrderEditAnswer | null>> {
  let hasOthers = false;
  const saved = await saveWhole<OrderDetail, EditedOrder, OrderEditAnswer | null>({
    path: `${path}/detail`,
    on401: 'refuse',
    accept: (detail) => {
      const latest = openOrder(readOrderDetail(detail));
      hasOthers = edited.lines !== before.lines && sellsOtherProducts(latest, before);
      if (hasOthers) throw new Error(OTHER_PRODUCTS);
      return nameLines(latest, before);
    },
    before,
    edited,
    write: (whole) =>
      request(`${path}/edit`, { method: 'PATCH', json: editBody(layPrices(whole, edited, before)), on401: 'refuse' }),
  });
  if (saved.ok) return { ok: true, status: 200, body: saved.body };
  return hasOthers && !saved.isLost ? { ...saved, message: OTHER_PRODUCTS } : saved;
}
