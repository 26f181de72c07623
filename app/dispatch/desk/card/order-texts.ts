import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

/** Amounts of the desk are whole rupees. */
export function formatWholeRupees(amount: number): string {
  return formatMoney(amount, 'none');
}

/** Where the goods go, in a line: the order's own address or the customer's, with what it doesn't name already. */
export function shipToLine({
  shipTo,
  customerShippingAddress,
  customerCity,
  customerState,
  customerPincode,
}: DispatchQueueOrder): string {
  const address = (withoutDash(shipTo) || customerShippingAddress).trim();
  const missing = [customerCity, customerState, customerPincode]
    .map((part) => part.trim())
    .filter((part) => part && !address.toLowerCase().includes(part.toLowerCase()));
  return [address, ...missing].filter(Boolean).join(', ');
}

/** The service writes "—" for an address that it lacks. */
export function withoutDash(text: string): string {
  return text.trim() === '—' ? '' : text;
}

export const COURIER_CHARGE_TITLE =
  'Courier charge entered by the sales agent when this order was submitted for dispatch approval';

type Payment = 'COD' | 'CREDIT' | 'PREPAID';

/** How the goods are paid. Who pays for a sample goes before what its order says. */
export function paymentOf(order: DispatchQueueOrder): Payment {
  const { isSample, samplePaymentType, isCod, isCredit } = order;
  if (isSample && samplePaymentType) return samplePaymentType === 'COD' ? 'COD' : 'PREPAID';
  if (isCod) return 'COD';
  return isCredit ? 'CREDIT' : 'PREPAID';
}

const PAYMENT_TONES: Record<Payment, BadgeTone> = { COD: 'orange', CREDIT: 'purple', PREPAID: 'green' };

/** The same for the head of the card. */
export function paymentTag(order: DispatchQueueOrder): { text: string; tone: BadgeTone; title?: string } {
  const { isSample, samplePaymentType, codAmount } = order;
  const payment = paymentOf(order);
  const tone = PAYMENT_TONES[payment];
  if (isSample && samplePaymentType) return { text: `${payment === 'COD' ? '💵' : '✅'} ${payment}`, tone };
  if (payment === 'COD' && codAmount) return { text: `COD ${formatWholeRupees(codAmount)}`, tone };
  const title = payment === 'CREDIT' ? 'Dispatched on credit by super admin — do not collect payment' : undefined;
  return { text: payment, tone, title };
}
