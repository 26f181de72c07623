/*
 * Shows one order item for correction and writes the corrected values back. Reading and writing
 * pass through the same gate, findEditable, which checks the user first and the state of the item
 * second. A correction that touches the item itself recomputes its total and notes and sends the
 * order back to wait for approval; a change of sales agent alone does neither.
 */
import { writeProductionNotes } from '#app/business/orders/production-notes.ts';
import type { ItemDetail, ItemEditAnswer } from '#app/orders/super-edit/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { editItem } from '#sandbox/business/edit-item.ts';
import { changeStatus, findItem, noteInJourney } from '#sandbox/business/orders.ts';
import type { StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { sampleCategories, sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct, sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { hasOwnerRights } from '#sandbox/frame/owner-powers.ts';
import { returnPoints } from '#sandbox/marketing/loyalty.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { DESIGNATED_EMPLOYEE_EMAIL } from '#sandbox/users.ts';

/** One item of any order can be corrected until it is dispatched, by those whom the owner trusts with it. */
export const itemEdit: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const categories = store.use(sampleCategories);
  const agents = store.use(sampleSalesAgents);

  on('GET', '/orders/items/:id/superadmin-edit', (call): ItemDetail => {
    const { order, item } = findEditable(call);
    return {
      orderNo: order.orderNo,
      agentOptions: agents.map(({ id, fullName }) => ({ id, fullName })),
      salesAgentId: order.salesAgentId,
      productId: item.productId,
      quantity: item.quantity,
      unitPrice: item.unitPrice,
      size: item.size,
      gsm: item.gsm,
      paper: item.paper,
      sides: item.sides,
    };
  });

  on('PATCH', '/orders/items/:id/superadmin-edit', (call): ItemEditAnswer => {
    const { order, item } = findEditable(call);
    const { user, body } = call;
    // A field left out keeps its present value. Defaults stand in only for undefined, so a
    // salesAgentId of null is taken as given and leaves the order without an agent.
    const {
      productId = item.productId,
      quantity = item.quantity,
      unitPrice = item.unitPrice,
      size = item.size,
      gsm = item.gsm,
      paperType = item.paper,
      sides = item.sides,
      salesAgentId = order.salesAgentId,
    } = body ?? {};
    const product = findProduct(products, productId);
    // Text is refused too, since isInteger accepts numbers only: "500" fails where 500 passes.
    if (!Number.isInteger(quantity) || quantity < 1) throw new Refusal(400, 'The quantity must be a whole number.');
    if (typeof unitPrice !== 'number' || unitPrice < 0) throw new Refusal(400, 'The rate must not be below 0.');
    if (salesAgentId && !agents.some(({ id }) => id === salesAgentId)) {
      throw new Refusal(400, 'This sales agent no longer exists.');
    }

    const changed = { productId, quantity, unitPrice, size, gsm: Number(gsm) || 0, paper: paperType, sides };
    const keys = Object.keys(changed) as (keyof typeof changed)[];
    // Must be worked out before the item is written, as afterwards old and new values could no
    // longer be told apart. The comparison is strict, hence the gsm is made a number first.
    const agentOnly = keys.every((key) => changed[key] === item[key]);
    order.salesAgentId = salesAgentId;
    if (!agentOnly) {
      // A quantity of 250 at a rate of 2.5 makes 625. The total is never taken from the request.
      const lineTotal = round(quantity * unitPrice);
      // The notes repeat size, gsm, paper and sides as text, so they are written anew with the
      // fields; two of them go by other names there.
      const productionNotes = writeProductionNotes({ ...changed, sizeInches: size, paperType });
      Object.assign(item, editItem(item, product, { ...changed, lineTotal, productionNotes }, categories));
      returnPoints(store, order);
    }
    noteInJourney(order, user, { reason: agentOnly ? 'Sales agent changed' : `${item.productName} corrected` });
    // The correction may have changed the price, so the order starts again at the first stage,
    // whatever stage it had reached.
    if (!agentOnly) changeStatus(order, 'PENDING_APPROVAL', user, 'An item was corrected');
    return { agentOnly };
  });

  function findEditable({ params, user }: Call): { order: StoredOrder; item: StoredItem } {
    if (!hasOwnerRights(user, store) && user.email !== DESIGNATED_EMPLOYEE_EMAIL) {
      throw new Refusal(403, 'Only the owner can correct an item of a running order.');
    }
    const found = findItem(business, params.id);
    // Looks at the item and not at the order, so what remains of a partly dispatched order can
    // still be corrected.
    if (found.item.cancelledAt || found.item.dispatchStatus === 'DISPATCHED') {
      throw new Refusal(409, 'This item has been dispatched or cancelled. It can no longer be corrected.');
    }
    return found;
  }
};
