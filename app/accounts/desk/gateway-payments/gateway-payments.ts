import { sumMoney } from '#app/accounts/records/sum-money.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

/** What a customer paid through the online gateway. */
export type RazorpayPayment = {
  /** The gateway's own id, "pay_…". */
  id: string;
  /** Rupees, with paise. */
  amount: number;
  /** The gateway's word: "captured" is a payment that came in, "failed" one that didn't. */
  status: string;
  method?: string | null;
  contact?: string | null;
  email?: string | null;
  vpa?: string | null;
  bank?: string | null;
  wallet?: string | null;
  paidAt: string;
  /** The receipt that it was matched to, and the number of that receipt's order. */
  matchedPaymentId?: string | null;
  matchedOrderNo?: string | null;
};

/** How the service is connected to the gateway. */
export type RazorpaySyncStatus = { configured: boolean; lastSyncAt: string | null; lastError: string | null };

export type GatewayAnswer = { data?: readonly RazorpayPayment[] | null } & Partial<RazorpaySyncStatus>;

export type GatewayStatement = { payments: RazorpayPayment[]; status: RazorpaySyncStatus };

export function readGatewayStatement(answer: GatewayAnswer): GatewayStatement {
  return {
    payments: readRecords(answer.data).map((payment) => ({
      id: readText(payment.id),
      amount: readAmount(payment.amount) ?? 0,
      status: readText(payment.status),
      method: readText(payment.method),
      contact: readText(payment.contact),
      email: readText(payment.email),
      vpa: readText(payment.vpa),
      bank: readText(payment.bank),
      wallet: readText(payment.wallet),
      paidAt: readText(payment.paidAt),
      matchedPaymentId: readText(payment.matchedPaymentId) || null,
      matchedOrderNo: readText(payment.matchedOrderNo) || null,
    })),
    status: {
      configured: Boolean(answer.configured),
      lastSyncAt: readText(answer.lastSyncAt) || null,
      lastError: readText(answer.lastError) || null,
    },
  };
}

/** Why the gateway's payments couldn't be loaded or synced; `thrown` is what kept the service out of reach. */
export function gatewayFailure(refusal: { message: string; status: number | null }, thrown: unknown): string {
  if (refusal.status !== null) return refusal.message || `Server error ${refusal.status}`;
  return (thrown instanceof Error && thrown.message) || 'Network error';
}

export const GATEWAY_PAGE_SIZE = 200;

/** "Successful", "Failed", "Authorized". */
export function statusBadge(status: string): { label: string; tone: BadgeTone } {
  if (status === 'captured') return { label: 'Successful', tone: 'green' };
  const label = status ? status.charAt(0).toUpperCase() + status.slice(1) : '—';
  return { label, tone: status === 'failed' ? 'red' : 'amber' };
}

export function payerText({ contact, email }: RazorpayPayment): string {
  return [contact, email].filter(Boolean).join(' · ') || '—';
}

export function matchText({ status, matchedPaymentId, matchedOrderNo }: RazorpayPayment): string {
  if (matchedPaymentId) return `Order ${matchedOrderNo || '(receipt)'}`;
  return status === 'captured' ? 'Not matched' : '—';
}

/** What came in. */
export function successfulOf(payments: readonly RazorpayPayment[]): { count: number; total: number } {
  const captured = payments.filter(({ status }) => status === 'captured');
  return { count: captured.length, total: sumMoney(captured.map(({ amount }) => amount)) };
}

/** Why no payment is shown; nothing where a failure says it already. */
export function emptyText(search: string, status: RazorpaySyncStatus | null): string {
  if (search !== '') return 'No matching Razorpay payments.';
  return status && !status.configured
    ? 'Razorpay is not connected on the server.'
    : 'No Razorpay payments imported yet.';
}
