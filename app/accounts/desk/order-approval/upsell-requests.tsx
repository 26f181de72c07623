/*
 * Lets the accounts desk approve or reject upsells. `useRequestDecisions` supplies the rows, the
 * busy state and the two decisions; `RequestSection` draws the cards; and `checkUpsell` judges
 * each request together with the override reason typed for it. Approval goes out straight from the
 * card, while rejection first opens a dialog for its reason. The typed override reasons live here,
 * above the cards, keyed by request id.
 */
import { Check } from 'lucide-react';
import { useState } from 'react';
import { ReasonDialog, subjectOf } from '#app/accounts/desk/reason-dialog.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { ItemBox } from '#app/business/orders/item-box.tsx';
import { codeText } from '#app/business/orders/vocabularies.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { type ApprovalCheck, checkUpsell } from './approval-check.ts';
import { upsellFacts } from './decided-facts.ts';
import { DetailsBox } from './details-box.tsx';
import type { UpsellRow } from './records.ts';
import { RequestSection } from './request-section.tsx';
import { UpsellLines } from './upsell-lines.tsx';
import { useRequestDecisions } from './use-request-decisions.ts';
import { CostTableLink, UnverifiedWarning, Warning } from './warning.tsx';

export function UpsellRequests({ desk, isSuperAdmin }: { desk: Desk; isSuperAdmin: boolean }) {
  // `rejected` is the request whose rejection is being written. Its dialog is drawn beside the
  // section and not inside a card, so it doesn't depend on which card is open.
  const { decided, isBusy, approve, reject, rejected, askForRejection, closeRejection } =
    useRequestDecisions<UpsellRow>({
      kind: 'upsell',
      desk,
      list: desk.upsells,
      restsOn: upsellFacts,
      rejectedText: 'Upsell rejected — the order stays exactly as it was.',
    });
  /** By request, so that a card can be closed and opened again. */
  const [overrideReasons, setOverrideReasons] = useState<Record<string, string>>({});
  // Goes through the loaded requests and not through the typed reasons. A reason whose request has
  // left the list therefore stops holding the person back, and nothing has to clear it. Spaces
  // alone don't count as a reason.
  useLeaveGuard(
    (desk.upsells.data ?? []).some(({ id }) => overrideReasons[id]?.trim()),
    "An override reason that you typed for an upsell hasn't been sent yet.",
  );
  return (
    <>
      <RequestSection<UpsellRow>
        title="Upsell Requests"
        what="the upsell requests"
        list={desk.upsells}
        decided={decided}
        summary={(row) => <UpsellSummary upsell={row} />}
      >
        {(row) => {
          // Kept as typed, so that the field shows spaces while someone is writing. The trimming
          // happens at approval, where a blank reason is sent as undefined and not as an empty
          // text.
          const overrideReason = overrideReasons[row.id] ?? '';
          // Worked out anew at each render, so typing a reason is taken into account at once. The
          // same result feeds the warnings, the approve button and the hint on it, which keeps the
          // three in agreement.
          const check = checkUpsell(row, isSuperAdmin, overrideReason);
          return (
            <>
              <UpsellDetails upsell={row} />
              <ItemBox count={countLines(row)} beginsAtEnd>
                <UpsellLines upsell={row} />
              </ItemBox>
              <UpsellWarnings check={check} isSuperAdmin={isSuperAdmin} />
              <input
                className="field-box"
                autoComplete="off"
                aria-label="Override reason"
                placeholder="Override reason (optional — skips cost/margin checks, same as order approval)"
                value={overrideReason}
                onChange={({ target }) => setOverrideReasons({ ...overrideReasons, [row.id]: target.value })}
              />
              <div className="flex flex-wrap justify-end gap-2">
                <Button disabled={isBusy(row.id)} onClick={() => askForRejection(row)}>
                  Reject
                </Button>
                <Button
                  tone="primary"
                  disabled={!check.mayApprove}
                  busy={isBusy(row.id)}
                  title={check.hint}
                  onClick={() => approve(row, { overrideReason: overrideReason.trim() || undefined })}
                >
                  <Check className="size-4" aria-hidden />
                  Approve Upsell
                </Button>
              </div>
            </>
          );
        }}
      </RequestSection>
      {rejected && (
        <ReasonDialog
          title="Reject Upsell Request"
          subject={subjectOf(rejected)}
          text="The order stays exactly as it was before the upsell and carries on as normal."
          placeholder="Enter rejection reason..."
          action="Reject Upsell"
          busyText="Rejecting..."
          blankText="Please enter a reason"
          busy={isBusy(rejected.id)}
          onSend={(reason) => reject(rejected, reason)}
          onClose={closeRejection}
        />
      )}
    </>
  );
}

function countLines({ existingItems, itemChanges, newItems }: UpsellRow): number {
  // Counts what `UpsellLines` will draw, so it has to cover the same three lists: 3 existing, 1
  // changed and 2 new lines give 6. `existingItems` may be null by its type and then adds nothing.
  return (existingItems?.length ?? 0) + itemChanges.length + newItems.length;
}

/**
 * `addedAmount` is the increase, not the new total; the plus sign in front of it says so.
 */
function UpsellSummary({ upsell: { orderNo, customerName, salesAgentName, addedAmount } }: { upsell: UpsellRow }) {
  return (
    <span className="flex min-w-0 flex-1 flex-wrap items-center gap-x-3 gap-y-1">
      <span className="font-semibold">{orderNo}</span>
      <Badge tone="green">Upsell</Badge>
      <span className="min-w-0 break-words">{customerName}</span>
      {salesAgentName && <Badge tone="blue">{salesAgentName}</Badge>}
      <span className="ml-auto font-semibold text-green-700 tabular-nums">+ {formatMoney(addedAmount)}</span>
    </span>
  );
}

function UpsellDetails({ upsell }: { upsell: UpsellRow }) {
  const { requestedByName, requestedAt, orderStatus, orderTotal, addedAmount, newTotal, verifiedPaid } = upsell;
  // Measured against the total after the upsell, not the current one. With 4,500 verified and a
  // new total of 10,000 it reads "(45.0% of new total)"; the current total might be 8,000, but
  // that plays no part. A new total of 0 leaves the share out, as the division would give NaN or
  // Infinity. The leading space belongs to the text because it is appended directly to the amount.
  const share = newTotal > 0 ? ` (${((verifiedPaid / newTotal) * 100).toFixed(1)}% of new total)` : '';
  return (
    <DetailsBox
      details={{
        'Requested By': requestedByName || '—',
        'Requested At': formatDate(requestedAt, 'date time'),
        'Order Status': codeText(orderStatus),
        'Current Total': formatMoney(orderTotal),
        'Upsell Amount': <span className="text-green-700">+ {formatMoney(addedAmount)}</span>,
        'New Total': formatMoney(newTotal),
        'Verified Paid': formatMoney(verifiedPaid) + share,
      }}
    />
  );
}

/**
 * Follows the same order as the warnings of a waiting order: a shortfall in the advance is held
 * back while something is unverified. The cost text differs, because here a person who isn't
 * super-admin is also offered the override reason, which is typed on the same card.
 */
function UpsellWarnings({ check, isSuperAdmin }: { check: ApprovalCheck; isSuperAdmin: boolean }) {
  return (
    <>
      {check.hasUnverified && <UnverifiedWarning what="upsell" />}
      {check.isBelowAdvance && !check.hasUnverified && (
        <Warning tone="yellow">
          <strong>{`${check.advancePct.toFixed(1)}% advance of the new total`}</strong>
          {' — minimum 40% required. Only super-admin can approve below this limit.'}
        </Warning>
      )}
      {check.isCostMissing && (
        <Warning tone="red">
          {'Cost data missing for some upsold products. '}
          <CostTableLink>Add cost slabs in Cost Table</CostTableLink>
          {isSuperAdmin
            ? ' — you can still approve as super-admin.'
            : ' before approving, or enter an override reason.'}
        </Warning>
      )}
    </>
  );
}
