/*
 * Draws the receipt history as a list of cards, from the same props as the table. Each card sits
 * in its own `Boundary`, whose note is wrapped in a list item to keep the list's markup valid. The
 * list closes with an empty item that carries the `end` ref, and the total stands below it.
 */
import { ReceiptHead } from '#app/accounts/desk/receipt-text.tsx';
import { TotalLine } from '#app/accounts/desk/total-line.tsx';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { HistoryListProps } from './history-table.tsx';
import { VerificationBadge } from './verification-badge.tsx';

/**
 * The total arrives as finished text, because `receipts` can be just the part shown so far and a
 * sum made here could fall short. The `end` item has to stay behind the last card.
 */
export function HistoryCards({ receipts, end, total }: HistoryListProps) {
  return (
    <div className="flex flex-col gap-2">
      <ul className="flex flex-col gap-2">
        {receipts.map((receipt) => (
          <Boundary key={receipt.id} what={receipt.orderNo} around={(note) => <li>{note}</li>}>
            <HistoryCard receipt={receipt} />
          </Boundary>
        ))}
        <li ref={end} aria-hidden />
      </ul>
      <TotalLine total={total} />
    </div>
  );
}

/**
 * Where the table puts a dash, a card leaves out a missing agent, reference or verifier, and drops
 * the whole line when all three are missing.
 */
function HistoryCard({ receipt }: { receipt: ReceiptRow }) {
  const { salesAgentName, referenceNumber, verifiedByName } = receipt;
  return (
    <li className="flex flex-col gap-1.5 rounded-xl border border-slate-200 bg-white p-3">
      <ReceiptHead receipt={receipt} />
      <p className="flex flex-wrap items-center gap-2 text-slate-600">
        <span>{receipt.method}</span>
        <VerificationBadge receipt={receipt} />
        <span className="min-w-0 break-words">{receipt.paymentAccountName}</span>
      </p>
      {(salesAgentName || referenceNumber || verifiedByName) && (
        <p className="flex flex-wrap gap-x-3 text-slate-500 text-xs">
          {salesAgentName && <span>Agent {salesAgentName}</span>}
          {referenceNumber && (
            <span className="min-w-0 break-all">
              Ref <span className="font-mono">{referenceNumber}</span>
            </span>
          )}
          {verifiedByName && <span>By {verifiedByName}</span>}
        </p>
      )}
    </li>
  );
}
