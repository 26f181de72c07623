/*
 * Lists the cancellations that were asked for and lets accounts approve or reject them. One hook
 * keeps the state of the decisions, and the buttons of the list and the dialog for the reason both
 * work on it. Approving hands the row straight to that hook, while rejecting takes two steps: the
 * button picks the row, and the dialog then sends it with the reason. Summary and details only
 * draw the row they are given.
 */
import { TriangleAlert } from 'lucide-react';
import { ReasonDialog, subjectOf } from '#app/accounts/desk/reason-dialog.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { ItemBox } from '#app/business/orders/item-box.tsx';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { cancellationFacts } from './decided-facts.ts';
import { DetailsBox } from './details-box.tsx';
import type { CancellationRow } from './records.ts';
import { RequestSection } from './request-section.tsx';
import { useRequestDecisions } from './use-request-decisions.ts';

export function CancellationRequests({ desk }: { desk: Desk }) {
  // The facts in restsOn are what a decision is held against, so a field left out of
  // cancellationFacts, such as the reason, doesn't count as a change. For a whole order they say
  // just "Whole Order" beside the two amounts; otherwise they list each line, such as "100 ×
  // Cards".
  const { decided, isBusy, approve, reject, rejected, askForRejection, closeRejection } =
    useRequestDecisions<CancellationRow>({
      kind: 'cancellation',
      desk,
      list: desk.cancellations,
      restsOn: cancellationFacts,
      rejectedText: 'Cancellation request rejected — sales agent has been notified.',
    });
  // The dialog stands beside the section and not inside a row, so there is one for the whole list,
  // drawn only while a row is set in rejected. Busy is asked by id: a decision under way blocks
  // the buttons of its own row and leaves the others usable.
  return (
    <>
      <RequestSection<CancellationRow>
        title="Cancellation Requests"
        what="the cancellation requests"
        list={desk.cancellations}
        decided={decided}
        summary={(row) => <CancellationSummary cancellation={row} />}
      >
        {(row) => (
          <>
            <CancellationDetails cancellation={row} />
            <div className="flex flex-wrap justify-end gap-2">
              <Button disabled={isBusy(row.id)} onClick={() => askForRejection(row)}>
                Reject
              </Button>
              <Button tone="danger" busy={isBusy(row.id)} onClick={() => approve(row)}>
                <TriangleAlert className="size-4" aria-hidden />
                Approve Cancellation
              </Button>
            </div>
          </>
        )}
      </RequestSection>
      {rejected && (
        <ReasonDialog
          title="Reject Cancellation Request"
          subject={subjectOf(rejected)}
          text="The order stays as-is and the sales agent will be notified with your reason."
          placeholder="Enter rejection reason..."
          action="Reject Cancellation"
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

/**
 * The badge counts lines, not pieces: a single line of 500 cards reads "1 Item(s)". Without a
 * sales agent, that badge is left out.
 */
function CancellationSummary({ cancellation }: { cancellation: CancellationRow }) {
  const { orderNo, isWholeOrder, items, customerName, salesAgentName, amountAffected } = cancellation;
  return (
    <span className="flex min-w-0 flex-1 flex-wrap items-center gap-x-3 gap-y-1">
      <span className="font-semibold">{orderNo}</span>
      <Badge tone={isWholeOrder ? 'red' : 'orange'}>{isWholeOrder ? 'Whole Order' : `${items.length} Item(s)`}</Badge>
      <span className="min-w-0 break-words">{customerName}</span>
      {salesAgentName && <Badge tone="blue">{salesAgentName}</Badge>}
      <span className="ml-auto font-semibold text-red-700 tabular-nums">Amount: {formatMoney(amountAffected)}</span>
    </span>
  );
}

function CancellationDetails({ cancellation }: { cancellation: CancellationRow }) {
  // The amount affected is shown as it came with the request and isn't added up from the lines
  // below, so the two are not checked against each other here.
  const { requestedByName, requestedAt, orderTotal, amountAffected, reason, items } = cancellation;
  // A missing or empty name becomes a dash, and an empty reason leaves out its box. Line breaks
  // typed into the reason are kept.
  return (
    <>
      <DetailsBox
        details={{
          'Requested By': requestedByName || '—',
          'Requested At': formatDate(requestedAt, 'date time'),
          'Order Total': formatMoney(orderTotal),
          'Amount Affected': <span className="text-red-700">{formatMoney(amountAffected)}</span>,
        }}
      />
      {reason && (
        <div className="rounded-lg border border-slate-200 px-3 py-2">
          <h3 className="text-slate-500 text-xs">Reason</h3>
          <p className="whitespace-pre-line break-words">{reason}</p>
        </div>
      )}
      <ItemBox count={items.length}>
        <table className="data-table">
          <thead>
            <tr>
              <th>Product</th>
              <th className="amount">Qty</th>
              <th className="amount">Amount</th>
            </tr>
          </thead>
          <tbody>
            {items.map(({ productName, quantity, lineTotal }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: lines have no identity of their own, and never move.
              <tr key={index}>
                <td className="w-full">{productName}</td>
                <td className="amount">{quantity}</td>
                <td className="amount">{formatMoney(lineTotal)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </ItemBox>
    </>
  );
}
