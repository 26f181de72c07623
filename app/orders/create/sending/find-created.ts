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
export async function findCreated({ customer }: OrderEntry, lost: FailedAnswer): Promise<string | null> {
  const query = new URLSearchParams({ page: '1', limit: '25', status: 'ALL', search: customer.phone });
  const answer = await request<PagedResult<OrderListRow>>(`/orders?${query}`, { on401: 'refuse' });
  const warning = failureText(lost, 'Failed');
  if (!answer.ok) {
    showMessage(warning);
    return null;
  }
  const today = indiaToday();
  const newest = readRecords(answer.body?.data)
    .map(readOrderRow)
    .find(({ date, customerPhone }) => indiaDay(date) === today && lastTenDigits(customerPhone) === customer.phone);
  if (!newest) {
    showMessage(`${warning}\n\nThe order list has no order of today for ${customer.phone}.`);
    return null;
  }
  const { id, orderNo, customerName, totalAmount } = newest;
  const found = `The newest order of today for ${customer.phone} is ${orderNo}: ${customerName}, ${formatMoney(totalAmount)}.`;
  const isIt = await askQuestion(`${warning}\n\n${found}`, {
    title: 'Is this the order?',
    yes: "Yes, it's saved",
    no: 'No, another one',
  });
  return isIt ? id : null;
}
