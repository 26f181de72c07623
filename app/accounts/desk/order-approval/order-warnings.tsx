/*
 * Puts the outcome of an approval check into words for a waiting order. The advance warning waits
 * until nothing is unverified, so those two exclude each other, while the missing-cost warning can
 * stand beside either.
 */
import type { ApprovalCheck } from './approval-check.ts';
import { CostTableLink, UnverifiedWarning, Warning } from './warning.tsx';

type OrderWarningsProps = { check: ApprovalCheck; isSuperAdmin: boolean; isCompact: boolean };

export function OrderWarnings({ check, isSuperAdmin, isCompact }: OrderWarningsProps) {
  // Rounded for the text alone. Whether to warn is up to `isBelowAdvance`, so 39.96 would print as
  // 40.0% if the check counts it as below.
  const advance = check.advancePct.toFixed(1);
  return (
    <>
      {check.hasUnverified && <UnverifiedWarning what="order" />}
      {check.isBelowAdvance && !check.hasUnverified && (
        <Warning tone="yellow">
          {isCompact
            ? `${advance}% advance — below 40%, super-admin only`
            : `${advance}% advance received — minimum 40% required. Only super-admin can approve below this limit.`}
        </Warning>
      )}
      {check.isCostMissing && (
        <Warning tone="red">
          {'Cost data missing for some products. '}
          <CostTableLink>Add cost slabs in Cost Table → Orders Without Cost</CostTableLink>
          {isSuperAdmin
            ? ' — you can still approve as super-admin, but margin/profit reporting will be incomplete for this order.'
            : ' before approving.'}
        </Warning>
      )}
    </>
  );
}
