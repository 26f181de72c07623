import type { OrderListRow } from '#app/business/orders/orders.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, type PagedResult, request } from '#app/foundation/service/request.ts';
import { indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import { readOrderRow } from '#app/orders/records/read-order-row.ts';

/** After a lost answer the order may stand in the list all the same. A second one would be printed as well. */
export async function findCreated({ customer, lines }: OrderEntry, lost: FailedAnswer): Promise<string | null> {
  const query = new URLSearchParams({ page: '1', limit: '25', status: 'ALL', search: customer.phone });
  const answer = await request<PagedResult<OrderListRow>>(`/orders?${query}`, { on401: 'refuse' });
  const warning = failureText(lost, 'Failed');
  if (!answer.ok) {
    showMessage(warning);
    return null;
  }
  const today = indiaToday();
  const quantities = quantitiesOf(lines);
  const created = readRecords(answer.body?.data)
    .map(readOrderRow)
    .find(
      ({ date, customerPhone, itemDetails }) =>
        indiaDay(date) === today &&
        lastTenDigits(customerPhone) === customer.phone &&
        quantitiesOf(itemDetails ?? []) === quantities,
    );
  if (!created) {
    showMessage(`${warning}\n\nThe order list has no such order of today for ${customer.phone} yet.`);
    return null;
  }
  const { id, orderNo, customerName, totalAmount } = created;
  const found = `There is an order of today with the same quantities: ${orderNo}, ${customerName}, ${formatMoney(totalAmount)}.`;
  const isIt = await askQuestion(`${warning}\n\n${found}`, {
    title: 'Is this the order?',
    yes: "Yes, it's saved",
    no: 'No, another one',
  });
  return isIt ? id : null;
}

function quantitiesOf(items: readonly { quantity: number }[]): string {
  return items
    .map(({ quantity }) => quantity)
    .sort((a, b) => a - b)
    .join();
}
