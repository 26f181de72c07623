import { Star } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { isRated } from './details-panel.tsx';
import { SidePanel } from './side-panel.tsx';
import type { TicketPanelProps } from './use-ticket.ts';

/** How satisfied the customer is, asked once. */
export function RatingPanel({ ticket, open }: TicketPanelProps) {
  const [rating, setRating] = useState(0);
  const [feedback, setFeedback] = useState('');
  const isSolved = ticket.status === 'RESOLVED' || ticket.status === 'CLOSED';
  if (!isSolved || isRated(ticket.csatRating)) return null;

  const save = () => {
    if (rating === 0) {
      open.fail('rating', 'Pick a rating');
      return;
    }
    open.send('rating', {
      to: 'csat',
      json: { rating, feedback: feedback.trim() || undefined },
      refused: 'Could not save feedback',
    });
  };
  return (
    <SidePanel title="Customer Satisfaction" isSent={open.isSent('rating')} failure={open.failureOf('rating')}>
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
      <Button busy={open.isBusy('rating')} onClick={save}>
        Save Feedback
      </Button>
    </SidePanel>
  );
}
