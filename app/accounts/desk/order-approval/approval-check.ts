import type { LineCost, PendingApprovalOrder, UpsellRow } from './records.ts';

/** Part of the total, in percent, that should have come in before anything is printed. */
const MIN_ADVANCE_PCT = 40;

/** What speaks against an approval. The desk only tells of a low advance; the service decides on it. */
export type ApprovalCheck = {
  hasUnverified: boolean;
  advancePct: number;
  isBelowAdvance: boolean;
  isCostMissing: boolean;
  mayApprove: boolean;
  /** Why not, or what the service may say to it. */
  hint: string | undefined;
};

export function checkOrder(order: PendingApprovalOrder, isSuperAdmin: boolean): ApprovalCheck {
  return check({
    hasUnverified: order.hasPendingPayments === true,
    advancePct: order.advancePct ?? shareOf(order.totalPaid, order.totalAmount),
    isCostMissing: order.items.some((line) => lacksCost(line) && !line.offerCode),
    isCostWaived: isSuperAdmin,
    costHint: 'Add cost slabs for all products first',
  });
}

/** Lines that stay as they are don't count: they were approved with the order. */
export function checkUpsell(upsell: UpsellRow, isSuperAdmin: boolean, overrideReason: string): ApprovalCheck {
  const lines = [...upsell.itemChanges, ...upsell.newItems];
  return check({
    hasUnverified: upsell.hasPendingPayments === true,
    advancePct: shareOf(upsell.verifiedPaid, upsell.newTotal),
    isCostMissing: lines.some((line) => lacksCost(line) && !line.isFree),
    isCostWaived: isSuperAdmin || overrideReason.trim() !== '',
    costHint: 'Add cost slabs for all upsold products first, or enter an override reason',
  });
}

export function lacksCost({ costTotal }: LineCost): boolean {
  return costTotal === null || costTotal === undefined;
}

function check(facts: {
  hasUnverified: boolean;
  advancePct: number;
  isCostMissing: boolean;
  isCostWaived: boolean;
  costHint: string;
}): ApprovalCheck {
  const { hasUnverified, advancePct, isCostMissing, isCostWaived, costHint } = facts;
  const isBelowAdvance = advancePct < MIN_ADVANCE_PCT;
  const isHeldByCost = isCostMissing && !isCostWaived;
  return {
    hasUnverified,
    advancePct,
    isBelowAdvance,
    isCostMissing,
    mayApprove: !hasUnverified && !isHeldByCost,
    hint:
      (hasUnverified && 'Verify all receipts first') ||
      (isHeldByCost && costHint) ||
      (isBelowAdvance && 'Below 40% advance — only super-admin can approve') ||
      undefined,
  };
}

/** In percent; of nothing, all has come. */
function shareOf(paid: number, total: number): number {
  return total > 0 ? (paid / total) * 100 : 100;
}
