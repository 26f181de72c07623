/*
 * Lets a person search for the order of one row and pick a hit, or write a reason and reject the
 * row. The search text and the reason are state of the panel; the text runs through
 * useOrderSearch, whose hits, load and flags decide what is drawn under the box. No decision is
 * sent from here: a press hands an order's id or the reason to the callbacks, which ReviewCard
 * ties to its row. Closing the panel unmounts it, so both texts start anew when it opens again.
 */
import { LoaderCircle } from 'lucide-react';
import { useState } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { amountText } from '#app/dispatch/remittance/texts.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useOrderSearch } from './use-order-search.ts';

type MatchPanelProps = {
  row: RemittanceRecord;
  /**
   * Ends the leave guard, since the reason stays in the box after the row has been decided.
   */
  isDecided: boolean;
  /**
   * Takes the hit's id, not the order number that the person sees.
   */
  onMatch: (orderId: string) => void;
  /**
   * The reason is optional, so it may come as an empty text, and untrimmed.
   */
  onReject: (reason: string) => void;
};

/** Looks for the order that a row belongs to, or sets the row aside. */
export function MatchPanel({ row, isDecided, onMatch, onReject }: MatchPanelProps) {
  // Read on the first render only: a later change of the row doesn't replace what was typed. An
  // empty mobile number falls through to the channel's id, and without either the box starts
  // empty.
  const [typed, setTyped] = useState(row.receiverMobile || row.channelOrderId || '');
  const [reason, setReason] = useState('');
  // Only an unsent reason is worth a warning; a search text can be typed again.
  useLeaveGuard(reason !== '' && !isDecided, `${row.awbNumber} hasn't been rejected yet.`);
  const { hits, isSearching, load, hasNone } = useOrderSearch(typed);
  return (
    <div className="flex flex-col gap-3 border-slate-100 border-t pt-3">
      <div className="relative">
        <input
          type="search"
          // biome-ignore lint/a11y/noAutofocus: the panel was opened to search.
          autoFocus
          ref={selectText}
          aria-label="Search the order"
          placeholder="Search order number, customer name, or phone…"
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
          className="field-box pr-10"
        />
        {isSearching && (
          <LoaderCircle
            className="absolute top-1/2 right-3 size-4 -translate-y-1/2 animate-spin bg-white text-slate-500"
            aria-label="Searching"
          />
        )}
      </div>
      <FailedLoad loads={{ 'the orders': load }} />
      {hasNone && <p className="text-slate-500">No orders found</p>}
      {hits.length > 0 && (
        <ul className="max-h-64 divide-y divide-slate-100 overflow-y-auto rounded-lg border border-slate-200">
          {hits.map((hit) => (
            <Boundary key={hit.id} what={hit.orderNumber} around={(note) => <li>{note}</li>}>
              <li className="flex items-center justify-between gap-3 px-3 py-2">
                <span className="min-w-0 break-words">
                  <span className="font-medium">
                    #{hit.orderNumber} — {hit.customerName}
                  </span>
                  <span className="block text-slate-600 text-xs">
                    {`${hit.customerPhone || 'no phone'} · balance due ${amountText(hit.balanceDue)} · ${hit.paymentStatus}`}
                  </span>
                </span>
                <Button small tone="primary" onClick={() => onMatch(hit.id)}>
                  Match
                </Button>
              </li>
            </Boundary>
          ))}
        </ul>
      )}
      <div className="flex flex-wrap gap-2">
        <input
          aria-label="Reason"
          placeholder="Reason (optional) — e.g. duplicate, cancelled order…"
          value={reason}
          onChange={({ target }) => setReason(target.value)}
          className="field-box min-w-0 flex-1 basis-60"
        />
        <Button tone="danger" onClick={() => onReject(reason)}>
          Reject row
        </Button>
      </div>
    </div>
  );
}

/** What is typed first takes the place of the receiver's number. */
function selectText(box: HTMLInputElement | null): void {
  // Stands outside the component so that the ref stays the same function: React then calls it when
  // the box appears, not on each render, which would select the text again at every keystroke. On
  // unmount it gets null.
  box?.select();
}
