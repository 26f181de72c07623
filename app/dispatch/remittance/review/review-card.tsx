/*
 * Draws one row under review, its suggested order if it has one, and the buttons that decide about
 * it. Whether the manual panel is open is held by the parent, so the toggle only reports the
 * press. Confirming the suggestion, picking a hit in the panel and rejecting all go through the
 * same decisions object with this row, and so share one busy state under its id.
 */
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { amountText, dateText } from '#app/dispatch/remittance/texts.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { MatchPanel } from './match-panel.tsx';
import type { Decisions } from './use-decisions.ts';

type ReviewCardProps = {
  row: RemittanceRecord;
  /**
   * Spread onto the card's list item. Its inert also tells the panel that the row has been
   * decided; a mark without inert counts as undecided.
   */
  mark: RowMark;
  decisions: Decisions;
  /**
   * When false the panel isn't rendered at all, which drops its search text and its reason.
   */
  isOpen: boolean;
  onToggle: () => void;
};

/** A row without a sure order: what the courier reported of it, and what can be done. */
export function ReviewCard({ row, mark, decisions, isOpen, onToggle }: ReviewCardProps) {
  // A constant of its own keeps its narrowing inside the click handler below, where
  // suggestedOrder.id is read without another check.
  const { suggestedOrder } = row;
  // Asks by the row's id, so a decision on one card leaves the others usable. The returned ref has
  // to sit on the list item, which holds the panel as well as the card's own buttons.
  const card = useRestWhileSending<HTMLLIElement>(decisions.isBusy(row.id));
  return (
    <li ref={card} {...mark} className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <div className="flex items-start justify-between gap-4">
        <div className="flex min-w-0 flex-col gap-1">
          <p className="flex flex-wrap items-center gap-x-3 gap-y-1">
            <strong className="break-all">{row.awbNumber}</strong>
            {row.channelOrderId && <span className="text-slate-600">Channel Id: {row.channelOrderId}</span>}
            {row.mobileMismatch && <Badge tone="red">Mobile mismatch</Badge>}
          </p>
          <p className="break-words">{`${row.receiverName || 'Unknown receiver'} · ${row.receiverMobile || 'no mobile'}`}</p>
          <p className="text-slate-600 text-xs">
            {`Picked up: ${dateText(row.pickupDate)} · Delivered: ${dateText(row.deliveryDate)}`}
          </p>
        </div>
        <p className="shrink-0 text-right">
          <strong className="block text-base tabular-nums">{amountText(row.collectableAmount)}</strong>
          <span className="text-slate-600 text-xs">collected</span>
        </p>
      </div>
      {row.reviewNote && <p className="rounded-lg bg-yellow-50 px-3 py-2 text-yellow-900">{row.reviewNote}</p>}
      {suggestedOrder && (
        <p className="break-words">
          Suggested: <strong>Order #{suggestedOrder.orderNumber}</strong>
          {` — ${suggestedOrder.customer?.businessName || '—'} (${suggestedOrder.customer?.phone || 'no phone'}), balance due ${amountText(suggestedOrder.balanceDue)}`}
        </p>
      )}
      <div className="flex flex-wrap gap-2">
        {suggestedOrder && (
          <Button tone="primary" onClick={() => decisions.matchRemittanceRecord(row, suggestedOrder.id)}>
            Confirm suggested
          </Button>
        )}
        <Button aria-expanded={isOpen} onClick={onToggle}>
          {isOpen ? 'Close' : 'Match manually'}
        </Button>
      </div>
      {isOpen && (
        <MatchPanel
          row={row}
          isDecided={mark.inert ?? false}
          onMatch={(orderId) => decisions.matchRemittanceRecord(row, orderId)}
          onReject={(reason) => decisions.rejectRemittanceRecord(row, reason)}
        />
      )}
    </li>
  );
}
