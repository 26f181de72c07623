import { formatNumber } from '#app/foundation/text/money.ts';
import type { Desk } from './use-desk.ts';

/** The tabs of the desk: the key, which addresses and devices keep, and the label. */
export const ACCOUNTS_TABS = [
  { id: 'pending', label: 'Order Approval' },
  { id: 'accounting', label: 'Billing & GST' },
  { id: 'outstanding', label: 'Customer Outstanding' },
  { id: 'dispatch', label: 'Dispatch Approval' },
  { id: 'receipts', label: 'Receipts Pending' },
  { id: 'receipt_history', label: 'Receipt History' },
  { id: 'razorpay_payments', label: 'Razorpay Payments' },
  { id: 'vendors', label: 'Vendor Statements' },
  { id: 'commission', label: 'Commission' },
  { id: 'payment_verification', label: 'Payment Verification' },
  { id: 'payment_history', label: 'Payment History' },
  { id: 'expense_tracker', label: 'Expense Tracker' },
] as const;

export type AccountsTab = (typeof ACCOUNTS_TABS)[number]['id'];

/** The tab to open the desk on: the one that a link asks for, else the last one on this device, whatever that was. */
export function tabToOpen(wanted: string | null, last: string | null): string {
  return ACCOUNTS_TABS.find(({ id }) => id === wanted)?.id ?? (last || 'pending');
}

/** The tabs with what waits in them, as far as it has been loaded; where nothing waits there is no count. */
export function countedTabs(desk: Desk) {
  const { orders, cancellations, receipts, receiptHistory, tabLoads } = desk;
  const counts: Partial<Record<AccountsTab, number>> = {
    pending: orders.data && orders.data.length + (cancellations.data?.length ?? 0),
    receipts: receipts.data?.length,
    receipt_history: receiptHistory.data?.length,
  };
  return ACCOUNTS_TABS.map(({ id, label }) => ({ id, label, count: (counts[id] ?? tabLoads[id]?.count) || null }));
}

/** The same tabs as the choices of a drop-down. */
export function tabOptions(tabs: ReturnType<typeof countedTabs>) {
  return tabs.map(({ id, label, count }) => ({
    value: id,
    label: count ? `${label} (${formatNumber(count)})` : label,
  }));
}
