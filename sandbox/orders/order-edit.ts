/*
 * Serves the whole-order edit form: one route hands out the order with its customer and live
 * items, the other takes the corrected form back. The edit pairs each sent line with a stored
 * item, rebuilds the item list, then writes the customer and the order. Its own refusals come
 * before the first write to either, so a refused form leaves both records as they were. Points and
 * the journey entry follow last, when the order already holds its new content.
 */
import { readProductionNote } from '#app/business/orders/production-notes.ts';
import type { OrderDetail, OrderEditAnswer } from '#app/orders/edit/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { editItem } from '#sandbox/business/edit-item.ts';
import { newItem } from '#sandbox/business/new-order.ts';
import { customerOf, findOrder, liveItems, noteInJourney } from '#sandbox/business/orders.ts';
import type { StoredItem } from '#sandbox/business/records.ts';
import { sampleCategories, sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct } from '#sandbox/catalog/cost-table-samples.ts';
import { returnPoints } from '#sandbox/marketing/loyalty.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';

/** Orders that accounts hasn't approved yet can be corrected as a whole. */
export const orderEdit: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const categories = store.use(sampleCategories);

  on('GET', '/orders/:id/detail', ({ params }): OrderDetail => {
    const order = findOrder(business, params.id);
    const customer = customerOf(business, order);
    return {
      orderNumber: order.orderNo,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      customerEmail: customer.email,
      customerStreetAddress: customer.address,
      customerCity: customer.city,
      customerState: customer.state,
      customerPincode: customer.pincode,
      notes: order.notes,
      courierChargeQuoted: order.courierChargeQuoted,
      items: liveItems(order).map((item) => ({
        offerLocked: item.offerLocked,
        productName: item.productName,
        productId: item.productId,
        sizeInches: item.size,
        gsm: item.gsm,
        paperType: item.paper,
        sides: item.sides,
        quantity: item.quantity,
        unitPrice: item.unitPrice,
        lineTotal: item.lineTotal,
        artworkNotes: item.artworkNotes,
      })),
    };
  });

  on('PATCH', '/orders/:id/edit', ({ params, body, user }): OrderEditAnswer => {
    const order = findOrder(business, params.id);
    if (order.status !== 'PENDING_APPROVAL') {
      throw new Refusal(409, 'Accounts has approved this order. It can no longer be edited.');
    }
    const editable = liveItems(order).filter(({ offerLocked }) => !offerLocked);
    // Items that can't be edited here are carried over untouched. They end up behind the edited
    // ones in the new list.
    const others = order.items.filter((item) => !editable.includes(item));
    const lines = readList(body?.items);
    // Pairing covers the whole list before a line is read. An editable item that no line claims is
    // in neither list below and so drops out of the order.
    const before = findItems(lines, editable);
    const items = lines.map((line, index) => readLine(line, before[index]));
    // Counted over both lists, so an empty form still passes if a locked live item remains.
    if (liveItems({ items: [...items, ...others] }).length === 0) {
      throw new Refusal(400, 'An order needs at least one item.');
    }

    const customer = customerOf(business, order);
    const { name = customer.businessName, ...details } = readCustomer(body?.customer);
    // Earlier orders are only a count on the customer, so both the count and the order book have
    // to be asked.
    const hasOthers =
      customer.earlierOrderCount > 0 ||
      business.orders.some((other) => other !== order && other.customerId === customer.id);
    // A customer with other orders keeps its name, since a new one would show on those orders too.
    // The phone, address and other details are still written, and the answer tells the form that
    // the name stayed.
    const customerNameKept = name !== customer.businessName && hasOthers;
    Object.assign(customer, details, { businessName: customerNameKept ? customer.businessName : name });
    Object.assign(order, {
      notes: String(body?.notes ?? ''),
      courierChargeQuoted: Number(body?.advanceCourierCharge) || null,
      items: [...items, ...others],
    });
    returnPoints(store, order);
    noteInJourney(order, user, { reason: 'Order edited' });
    return { customerNameKept };
  });

  // Numbers that can't be read become 0, while a quantity must arrive as a real whole number: the
  // text "100" is refused. The product is looked up first because the refusal names it.
  function readLine(line: Call['body'], before: StoredItem | undefined): StoredItem {
    const { productId, sizeInches, gsm, sides, quantity, unitPrice, lineTotal, artworkNotes, productionNotes } = line;
    const product = findProduct(products, String(productId));
    if (!Number.isInteger(quantity) || quantity < 1) {
      throw new Refusal(400, `The quantity of ${product.name} must be a whole number above 0.`);
    }
    const edit = {
      size: String(sizeInches ?? ''),
      gsm: Number(gsm) || 0,
      // A line names its paper only there.
      paper: readProductionNote(productionNotes, 'Paper'),
      sides: String(sides ?? ''),
      quantity,
      unitPrice: Number(unitPrice) || 0,
      lineTotal: round(Number(lineTotal) || 0),
      artworkNotes: String(artworkNotes ?? ''),
      productionNotes: String(productionNotes ?? ''),
    };
    return before ? editItem(before, product, edit, categories) : newItem(product, edit);
  }
};

/**
 * The item that each line is about; none for a new one. Lines come without their ids. Of two with the same product each
 * finds the item with its details and quantity, else the next one that is left.
 */
function findItems(lines: Call['body'][], items: readonly StoredItem[]): (StoredItem | undefined)[] {
  // A copy, because each match is spliced out so that no item can serve two lines.
  const left = [...items];
  const take = (isOwn: (item: StoredItem) => boolean) => {
    const index = left.findIndex(isOwn);
    return index < 0 ? undefined : left.splice(index, 1)[0];
  };
  // Exact matches are settled for all lines before any falls back to the product alone. With items
  // of 100 and 200 and lines of 300 and 100, the second line claims the 100 first, and the first
  // line gets the 200.
  const unchanged = lines.map(({ productId, sizeInches, gsm, sides, quantity }) =>
    take(
      (item) =>
        item.productId === productId &&
        item.size === sizeInches &&
        item.gsm === gsm &&
        item.sides === sides &&
        item.quantity === quantity,
    ),
  );
  return lines.map(({ productId }, index) => unchanged[index] ?? take((item) => item.productId === productId));
}

function readList(value: unknown): Call['body'][] {
  if (!Array.isArray(value)) throw new Refusal(400, 'The items are no list.');
  return value;
}

/** What may be written of a customer. What is missing stays as it was. */
function readCustomer(sent: Call['body']): Record<string, string> {
  // Only these keys get through. An empty value counts as missing, so a detail can be replaced
  // here but not cleared.
  const keys = ['name', 'phone', 'email', 'address', 'city', 'state', 'pincode'];
  return Object.fromEntries(keys.filter((key) => sent?.[key]).map((key) => [key, String(sent[key])]));
}
