/*
 * Draws one row of the call list: who ordered, a button that dials the customer, and a small form
 * for the rating and the comment. What is typed lives in the row's own state until the form is
 * submitted, then goes to `onSave` as a number and a trimmed text. Saving, reporting failures and
 * taking the row off the list are left to the caller.
 */
import { Phone } from 'lucide-react';
import { useState } from 'react';
import { callNumber } from '#app/foundation/native/place-call.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { OrderText } from './order-text.tsx';
import type { OrderToAsk } from './use-feedback.ts';

/**
 * The values are strings because the select works with strings; the empty one stands for "not
 * chosen yet" and keeps Save disabled.
 */
const RATINGS = [
  { value: '', label: 'Rating…' },
  { value: '5', label: '5 — very happy' },
  { value: '4', label: '4 — happy' },
  { value: '3', label: '3 — so-so' },
  { value: '2', label: '2 — unhappy' },
  { value: '1', label: '1 — very unhappy' },
];

type OrderToCallProps = {
  order: OrderToAsk;
  onSave: (order: OrderToAsk, rating: number, comment: string) => Promise<void>;
};

/** Its customer is called, and what he says is written down. */
export function OrderToCall({ order, onSave }: OrderToCallProps) {
  // Becomes a number at submit, so '4' is sent as 4. An empty rating would turn into 0, which the
  // disabled button prevents.
  const [rating, setRating] = useState('');
  const [comment, setComment] = useState('');
  const { orderId, orderNo, customerPhone } = order;
  const name = orderNo || orderId;
  // The comment alone raises the guard; a rating without words can be left behind without a
  // question.
  useLeaveGuard(comment !== '', `The feedback on ${name} hasn't been saved yet.`);
  return (
    <li className="flex flex-col gap-2 py-3">
      <div className="flex items-start justify-between gap-3">
        <OrderText order={order} />
        {customerPhone && (
          <Button small aria-label={`Call about ${name}`} onClick={() => callNumber(customerPhone)}>
            <Phone className="size-4" aria-hidden /> {customerPhone}
          </Button>
        )}
      </div>
      <Form
        aria-label={`Feedback on ${name}`}
        onSubmit={() => onSave(order, Number(rating), comment.trim())}
        className="grid grid-cols-[11rem_1fr_auto] gap-2 phone:grid-cols-[1fr_auto]"
      >
        <MobileSelect
          className="field-box phone:col-span-full"
          ariaLabel="Rating"
          placeholder="Rating…"
          value={rating}
          onChange={setRating}
          options={RATINGS}
        />
        <input
          className="field-box"
          aria-label="Comment"
          placeholder="What the customer says"
          autoComplete="off"
          value={comment}
          onChange={({ target }) => setComment(target.value)}
        />
        <Button type="submit" disabled={!rating} busyText="Save">
          Save
        </Button>
      </Form>
    </li>
  );
}
