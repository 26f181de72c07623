/*
 * Gives the figures of a sold line their wording and colour, for the cards and the table alike.
 * Each component takes a whole row and picks its own fields from it. A null figure becomes a dash,
 * while zero is a real value and is written out or judged by its threshold.
 */
import type { OrderStatus } from '#app/business/orders/vocabularies.ts';
import { formatMoneySignFirst } from '#app/foundation/text/money.ts';
import { Badge, type BadgeTone, entryOf } from '#app/foundation/ui/badge.tsx';
import { discountText, marginText, orderStatusText } from './columns.ts';
import type { CommissionRow } from './records.ts';

/**
 * The record type asks for a tone for each order status, so a status added to the vocabulary fails
 * the type check until it has one here.
 */
const ORDER_TONES: Record<OrderStatus, BadgeTone> = {
  PENDING_APPROVAL: 'grey',
  APPROVED: 'grey',
  IN_PRODUCTION: 'amber',
  READY_FOR_DISPATCH: 'amber',
  PENDING_DISPATCH_APPROVAL: 'violet',
  PARTIALLY_DISPATCHED: 'blue',
  DISPATCHED: 'blue',
  DELIVERED: 'green',
  CANCELLED: 'red',
  DRAFT: 'grey',
};

/** A commission that somebody has corrected, and the totals that it is in. */
export const CORRECTED = 'text-violet-700';

/**
 * Amounts keep up to three decimals, the rates below only two.
 */
export function money(amount: number): string {
  return formatMoneySignFirst(amount, 'up-to-three');
}

export function OrderStatusBadge({ row }: { row: CommissionRow }) {
  const text = orderStatusText(row);
  return text ? <Badge tone={entryOf(row.orderStatus, ORDER_TONES)}>{text}</Badge> : '—';
}

export function Rate({ row: { ratePerUnit } }: { row: CommissionRow }) {
  return ratePerUnit === null ? '—' : formatMoneySignFirst(ratePerUnit, 'up-to-two');
}

/**
 * Without a sale rate there is a dash even though `discountPct` is a number, since reading a row
 * turns a missing discount into 0.
 */
export function Discount({ row }: { row: CommissionRow }) {
  const { ratePerUnit, discountPct } = row;
  if (ratePerUnit === null) return '—';
  // The limits are exclusive: 5 is still amber, 5.5 is red, and 0 is grey.
  const look = discountPct > 5 ? 'font-medium text-red-700' : discountPct > 0 ? 'text-amber-800' : 'text-slate-500';
  return <span className={look}>{discountText(row)}</span>;
}

export function Cost({ row: { cost } }: { row: CommissionRow }) {
  return cost === null ? '—' : money(cost);
}

/**
 * A profit of exactly zero counts as green; only a loss is red.
 */
export function GrossProfit({ row: { grossProfit } }: { row: CommissionRow }) {
  if (grossProfit === null) return '—';
  return <span className={grossProfit >= 0 ? 'text-green-700' : 'text-red-700'}>{money(grossProfit)}</span>;
}

export function Margin({ row }: { row: CommissionRow }) {
  const { marginPct } = row;
  if (marginPct === null) return '—';
  // The limits are inclusive: 35 is green, 34.9 and 25 are amber, 24.9 is red.
  const look = marginPct >= 35 ? 'text-green-700' : marginPct >= 25 ? 'text-amber-800' : 'text-red-700';
  return <span className={look}>{marginText(row)}</span>;
}

/**
 * Zero and negative balances both read as paid, so an amount is only written while something is
 * owed.
 */
export function BalanceDue({ row: { balanceDue } }: { row: CommissionRow }) {
  return balanceDue > 0 ? (
    <span className="text-amber-800">{money(balanceDue)}</span>
  ) : (
    <span className="text-green-700">✓ Paid</span>
  );
}
