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

/** How the goods are paid, for the head of the card. */
export function paymentTag({ isSample, samplePaymentType, isCod, codAmount, isCredit }: DispatchQueueOrder): {
  text: string;
  tone: BadgeTone;
  title?: string;
} {
  if (isSample && samplePaymentType) {
    return samplePaymentType === 'COD' ? { text: '💵 COD', tone: 'orange' } : { text: '✅ PREPAID', tone: 'green' };
  }
  if (isCod) return { text: codAmount ? `COD ${formatWholeRupees(codAmount)}` : 'COD', tone: 'orange' };
  if (isCredit) {
    const title = 'Dispatched on credit by super admin — do not collect payment';
    return { text: 'CREDIT', tone: 'purple', title };
  }
  return { text: 'PREPAID', tone: 'green' };
}

export function balanceTone(balance: number): BadgeTone {
  if (balance < 0) return 'blue';
  return balance > 0 ? 'red' : 'green';
}
