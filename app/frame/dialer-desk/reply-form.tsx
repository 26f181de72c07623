/*
 * Asks for the outcome, and then for what that outcome calls for: a reason, product rows or a
 * callback time, with a note in every case. The boxes show the form of the desk state, and a
 * change goes through changeForm and comes back as a prop, so nothing typed is kept here. Whether
 * the answer is complete is judged in saveReply, not while typing.
 */
import { CallbackField } from '#app/business/calls/callback-field.tsx';
import { NOT_INTERESTED_REASONS, type NotInterestedReason, REPLY_NOTE_LENGTH } from '#app/business/calls/dialer.ts';
import { OutcomeChoice } from '#app/business/calls/outcome-choice.tsx';
import { replyProductRule } from '#app/business/calls/replies.ts';
import type { OrderProduct } from '#app/business/products/products.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { type DeskForm, EMPTY_FORM } from './desk-state.ts';
import { changeDesk, changeForm } from './live-desk.ts';
import { ReplyProducts } from './reply-products.tsx';

/**
 * The number before a label comes from the order of NOT_INTERESTED_REASONS: the third entry has
 * index 2 and reads '3. …'. The empty value in front stands for no reason chosen yet.
 */
const REASONS = [
  { value: '', label: 'Choose a reason…' },
  ...Object.entries(NOT_INTERESTED_REASONS).map(([value, label], index) => ({
    value,
    label: `${index + 1}. ${label}`,
  })),
];

/**
 * Reasons without an example, and the empty reason, get the general question from the note's
 * placeholder.
 */
const NOTE_EXAMPLES: Partial<Record<DeskForm['reason'], string>> = {
  RATE: 'What rate is the customer asking for? Anything else they said…',
  TRUST: 'What are they unsure about?',
};

type ReplyFormProps = {
  form: DeskForm;
  /** Undefined until the catalogue is there. */
  products: readonly OrderProduct[] | undefined;
};

/** Asks what the customer said, while they say it. */
export function ReplyForm({ form, products }: ReplyFormProps) {
  // Another outcome empties the reason and the rows but keeps the note and the callback time. A
  // time typed under CALLBACK is therefore still there after a change to INTERESTED and back, and
  // saveReply sends it only with CALLBACK.
  const { outcome, reason, rows, note, callbackAt } = form;
  // Takes away the last error first, as it may be about the very answer that now changes. The note
  // and the rows call changeForm directly and leave the error standing. changeForm merges into the
  // latest form, so a change of one field doesn't undo another.
  const choose = (change: Partial<DeskForm>) => {
    changeDesk({ error: '' });
    changeForm(change);
  };
  return (
    <>
      <h3 className="font-semibold">Customer's reply</h3>
      <OutcomeChoice
        className="grid-cols-3"
        value={outcome}
        // The choice that is already chosen drops nothing.
        onChange={(next) => next !== outcome && choose({ outcome: next, reason: '', rows: EMPTY_FORM.rows })}
      />
      {outcome === 'NOT_INTERESTED' && (
        <Field label="Why not interested?">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              value={reason}
              options={REASONS}
              onChange={(next) => choose({ reason: next as NotInterestedReason | '', rows: EMPTY_FORM.rows })}
            />
          )}
        </Field>
      )}
      {replyProductRule(outcome, reason) !== 'none' && (
        <ReplyProducts
          reason={reason}
          rows={rows}
          products={products}
          onChange={(next) => changeForm({ rows: next })}
        />
      )}
      {outcome === 'CALLBACK' && (
        <CallbackField
          label="Callback date & time"
          value={callbackAt}
          onChange={(next) => choose({ callbackAt: next })}
        />
      )}
      <Field label="Note">
        {(box) => (
          <textarea
            {...box}
            rows={3}
            maxLength={REPLY_NOTE_LENGTH}
            placeholder={NOTE_EXAMPLES[reason] ?? 'What did the customer say?'}
            value={note}
            onChange={({ target }) => changeForm({ note: target.value })}
            className="field-box"
          />
        )}
      </Field>
    </>
  );
}
