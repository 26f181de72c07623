import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { type EditedOrder, editBody, holdsEdit, layPrices, openOrder, sellsOtherProducts } from './edited-order.ts';
import { type OrderDetail, type OrderEditAnswer, readOrderDetail } from './records.ts';

const OTHER_PRODUCTS =
  'Someone else has changed the items of this order meanwhile. Open the order once more to see them. Nothing was saved.';

/**
 * Saves an order that is also open elsewhere. The service takes its items whole, so only the own edits are laid over
 * what stands there by now. Items that were added or exchanged can't be told apart from the own ones, and are refused.
 */
export async function saveOrder(
  id: string,
  before: EditedOrder,
  edited: EditedOrder,
): Promise<FailedAnswer | { ok: true; body: OrderEditAnswer | null }> {
  const path = `/orders/${encodeURIComponent(id)}`;
  let hasOthers = false;
  const saved = await saveWhole<OrderDetail, EditedOrder, OrderEditAnswer | null>({
    path: `${path}/detail`,
    on401: 'refuse',
    accept: (detail) => {
      const latest = openOrder(readOrderDetail(detail));
      hasOthers = edited.lines !== before.lines && sellsOtherProducts(latest, before);
      if (hasOthers) throw new Error(OTHER_PRODUCTS);
      return latest;
    },
    before,
    edited,
    write: (whole) => {
      const json = editBody(layPrices(whole, edited, before));
      return request(`${path}/edit`, {
        method: 'PATCH',
        json,
        on401: 'refuse',
        // Else items that were added here would pass for somebody else's with the next try.
        wasDone: async () => {
          const stored = await request<OrderDetail>(`${path}/detail`, { on401: 'refuse' });
          return stored.ok && holdsEdit(openOrder(readOrderDetail(stored.body)), json);
        },
      });
    },
  });
  return !saved.ok && hasOthers && !saved.isLost ? { ...saved, message: OTHER_PRODUCTS } : saved;
}
