/*
 * Collects a star rating and optional feedback for a ticket that is resolved or closed and has no
 * rating yet. The draft lives in local state until `open.decide` sends it under the 'csat' key.
 * That same key ties the panel to its busy state and its failure text, which `ActionPanel` shows
 * below the button.
 */
import { Star } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { isRated } from './details-panel.tsx';
import { ActionPanel } from './side-panel.tsx';
import type { TicketPanelProps } from './use-ticket.ts';

/** How satisfied the customer is, asked once. */
export function RatingPanel({ ticket, open }: TicketPanelProps) {
  const [rating, setRating] = useState(0);
  const [feedback, setFeedback] = useState('');
  const isSolved = ticket.status === 'RESOLVED' || ticket.status === 'CLOSED';
  const isOffered = isSolved && !isRated(ticket.csatRating);
  // Feedback counts untrimmed, so even a single space guards the page and keeps the panel up if
  // the ticket moves on.
  const hasWork = rating > 0 || feedback !== '';
  useLeaveGuard(hasWork, "The customer's rating hasn't been saved yet.");
  const clear = () => {
    setRating(0);
    setFeedback('');
  };

  const save = () => {
    // Zero means no star is picked. Nothing is sent then, and the message stands in the panel
    // until it is closed or the next send clears it.
    if (rating === 0) return open.fail('csat', 'Pick a rating');
    return open.decide('csat', ticket, {
      json: { rating, feedback: feedback.trim() || undefined },
      // A missing rating becomes null, so undefined and null count as the same state.
      restsOn: ({ csatRating }) => ({ rating: csatRating ?? null }),
      // Consulted on the reloaded ticket when no answer came: after sending 4, a ticket showing 4
      // counts as saved, one showing none doesn't.
      isDone: ({ csatRating }) => csatRating === rating,
      refused: 'Could not save feedback',
      onDone: clear,
    });
  };
  return (
    <ActionPanel
      panel="csat"
      ticket={ticket}
      open={open}
      isOffered={isOffered}
      hasWork={hasWork}
      onDrop={clear}
      title="Customer Satisfaction"
    >
      <div className="flex">
        {[1, 2, 3, 4, 5].map((stars) => (
          <button
            key={stars}
            type="button"
            aria-label={stars === 1 ? '1 star' : `${stars} stars`}
            aria-pressed={stars === rating}
            className="p-1 phone:p-2.5 touch:p-2.5"
            onClick={() => setRating(stars)}
          >
            <Star
              className={classNames('size-6', stars <= rating ? 'fill-amber-400 text-amber-500' : 'text-slate-400')}
              aria-hidden
            />
          </button>
        ))}
      </div>
      <textarea
        aria-label="Feedback"
        rows={2}
        className="field-box"
        placeholder="Feedback (optional)"
        value={feedback}
        onChange={({ target }) => setFeedback(target.value)}
      />
      <Button busy={open.isBusy('csat')} disabled={!isOffered} onClick={save}>
        Save Feedback
      </Button>
    </ActionPanel>
  );
}
