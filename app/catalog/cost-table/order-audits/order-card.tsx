/*
 * Draws an order as a folding card: a summary line from the order's own fields, and a body handed
 * in by the caller. It keeps no state, so the parent decides which card is open; that is how
 * OrderList holds at most one open at a time.
 */
import type { ReactNode } from 'react';
import { formatWholeAmount } from '#app/catalog/cost-table/amounts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { FoldingCard } from '#app/foundation/ui/lists/folding-card.tsx';
import { AUDITED_ORDER_STATUSES, type CostAuditOrder } from './records.ts';

type OrderCardProps = {
  /**
   * Only what the audits have in common is read from the order. What differs between them comes in
   * ready-made, as badge and children.
   */
  order: CostAuditOrder;
  /** What the audit found in the order, in a word. */
  badge: ReactNode;
  isOpen: boolean;
  /**
   * Carries no value: the parent works out the new state from the one it holds.
   */
  onToggle: () => void;
  /**
   * OrderList builds these elements for closed cards as well, so they should stay cheap to make.
   */
  children: ReactNode;
};

/** An order in one line; the open card shows what it is told to. */
export function OrderCard({ order, badge, isOpen, onToggle, children }: OrderCardProps) {
  // Phone and sales agent are left out of the line when they are missing or empty; the other
  // fields are always drawn.
  const { orderNo, status, customerName, customerPhone, salesAgentName, orderDate, totalAmount } = order;
  return (
    <FoldingCard
      isOpen={isOpen}
      onToggle={onToggle}
      summary={
        <>
          <span className="flex min-w-0 flex-1 flex-wrap items-center gap-x-3 gap-y-1">
            <strong className="font-semibold text-slate-900">{orderNo}</strong>
            <CodeBadge code={status} table={AUDITED_ORDER_STATUSES} />
            <span className="min-w-0 break-words text-slate-900">{customerName}</span>
            {customerPhone && <span className="text-slate-500">{customerPhone}</span>}
            {salesAgentName && (
              <Badge tone="violet">
                <span className="truncate">{salesAgentName}</span>
              </Badge>
            )}
            <span className="text-slate-500">{formatDate(orderDate)}</span>
          </span>
          <span className="flex shrink-0 items-center gap-x-3 gap-y-1 phone:flex-col phone:items-end">
            <span className="font-semibold text-slate-900 tabular-nums">{formatWholeAmount(totalAmount)}</span>
            {badge}
          </span>
        </>
      }
    >
      {children}
    </FoldingCard>
  );
}
