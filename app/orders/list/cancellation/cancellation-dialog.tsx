/*
 * Collects a scope, a set of items and a reason, and sends them as one request for accounts to
 * decide on. What may be chosen is worked out from the order on every render, so the state holds
 * only the person's raw picks, and submit narrows those to what is still offered. Submitting keeps
 * a fixed order: check the input, let checkRows compare the row, send, then reload the order and
 * the list. A problem is told inside the dialog, which calls onClose by itself only after a good
 * answer.
 */
import { useState } from 'react';
import type { OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { orderItself } from '#app/orders/list/order-itself.ts';
import { orderPath, useReloadOrder } from '#app/orders/list/use-order-records.ts';
import { type CancellationRequest, canCancelWholeOrder, cancellableItems } from './cancellation-rules.ts';

/**
 * The const assertion keeps the ids as literals, and the type of the scope state is taken from
 * them, so a new entry here widens that type as well.
 */
const SCOPES = [
  { id: 'ORDER', label: 'Whole Order' },
  { id: 'ITEMS', label: 'Specific Item(s)' },
] as const;

const REFUSED = 'Failed to submit cancellation request.';

type CancellationDialogProps = {
  /**
   * The row as the list has it now. Its cancellationRequestedAt is also the mark from which submit
   * tells a new request from an earlier one.
   */
  order: OrderListRow;
  onClose: () => void;
  /** The request waits at accounts now, or the order isn't as it was: reload the list. */
  onChanged: () => void;
};

/** Asks the accounts desk to cancel an order, or some of its items. */
export function CancellationDialog({ order, onClose, onChanged }: CancellationDialogProps) {
  // True only if there is at least one item and all of them are offered. With one item PRINTING
  // and two NOT_PRINTED it is false, while the list below still holds two.
  const canCancelAll = canCancelWholeOrder(order);
  const offered = cancellableItems(order);
  // The raw pick, which may no longer be allowed, so read the scope below instead. Deriving that
  // one spares resetting this state when the order changes.
  const [chosenScope, setScope] = useState<(typeof SCOPES)[number]['id']>('ORDER');
  // It may have gone to print while the dialog was open.
  const scope = canCancelAll ? chosenScope : 'ITEMS';
  // Ticks outlive a switch to the whole order and back, since they are kept here and not in the
  // list of boxes. They may name items that are no longer offered, so they must not be sent
  // unfiltered.
  const [chosenIds, setChosenIds] = useState<readonly string[]>([]);
  const [reason, setReason] = useState('');
  const failure = useFailure();
  const reloadOrder = useReloadOrder();

  // Each step ends the attempt if it fails, and what was typed and ticked stays in the state for
  // another try.
  const submit = async () => {
    // An item that has moved on since it was ticked isn't offered any more.
    const itemIds = scope === 'ITEMS' ? offered.map(({ id }) => id).filter((id) => chosenIds.includes(id)) : undefined;
    // The reason is looked at first, so one problem is told at a time. For the whole order itemIds
    // is undefined, its length is never 0, and the second test lets it pass; a reason of blanks
    // only counts as missing.
    const problem = !reason.trim() ? 'A reason is required.' : itemIds?.length === 0 && 'Select at least one item.';
    const title = `Cancellation of ${order.orderNo}`;
    // Comes before the new check, so that the note from an earlier try doesn't stand beside a
    // later result.
    failure.clear();
    if (problem) return failure.tell(title, problem);
    // The same list serves the check before sending and the look back in wasDone.
    const list = orderItself(order);
    // If the row doesn't stand, nothing is sent: the list is reloaded and the person can decide
    // again from the fresh row.
    if (!(await checkRows([order], list, waitingItems, () => title)).stand) return onChanged();
    // The reason goes out trimmed, and wasDone must compare it in the same form, or it would miss
    // a request that did arrive.
    const answer = await sendChoice(`${orderPath(order.id)}/request-cancellation`, {
      json: { itemIds, reason: reason.trim() } satisfies CancellationRequest,
      on401: 'refuse',
      // Tells from the stored order whether this very request arrived. The time must differ from
      // the row's and the reason must match: the reason alone could belong to an earlier request
      // with the same words, the time alone to somebody else's.
      wasDone: async () => {
        const stored = (await list.reload()).data?.find(({ id }) => id === order.id);
        // This is also true when the order can't be found, as undefined differs from null. The
        // comparison of reasons then gives false, because the reason sent is never blank.
        const isNew = stored?.cancellationRequestedAt !== order.cancellationRequestedAt;
        return isNew && stored?.cancellationReason === reason.trim();
      },
    });
    // There is no return here: after a failure the order may still have changed, so the reloads
    // below run either way.
    if (!answer.ok) failure.tell(title, failureText(answer, REFUSED, REFUSED));
    reloadOrder(order.id);
    onChanged();
    // Only success closes the dialog; otherwise the failure and the typed reason would be lost
    // together.
    if (answer.ok) onClose();
  };

  return (
    <Dialog
      title="Request Cancellation"
      onClose={onClose}
      onSubmit={submit}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="danger" busyText="Submitting…">
            Submit Request
          </Button>
        </>
      }
    >
      <p className="break-words font-medium text-slate-900">
        {order.orderNo} — {order.customerName}
      </p>
      <p className="text-slate-600">
        Only items still <strong>Not Printed</strong> can be cancelled. This sends a request to Accounts for approval —
        nothing is cancelled immediately.
      </p>
      <div className="grid grid-cols-2 gap-2">
        {SCOPES.map(({ id, label }) => (
          <Button
            key={id}
            aria-pressed={id === scope}
            disabled={id === 'ORDER' && !canCancelAll}
            tone="own"
            onClick={() => setScope(id)}
            className={classNames(
              'border',
              id === scope
                ? 'border-red-600 bg-red-50 text-red-800'
                : 'border-slate-300 text-slate-700 hover:bg-slate-50',
            )}
          >
            {label}
          </Button>
        ))}
      </div>
      {!canCancelAll && (
        <Notice tone="warning">
          Whole-order cancellation needs every item still Not Printed — some items here have already moved on, so only
          individual items can be cancelled.
        </Notice>
      )}
      {scope === 'ITEMS' && <ItemChoice items={offered} chosenIds={chosenIds} onChange={setChosenIds} />}
      <Field label="Reason (required)">
        {(box) => (
          <textarea
            {...box}
            className="field-box"
            rows={3}
            placeholder="Why is this being cancelled?"
            value={reason}
            onChange={({ target }) => setReason(target.value)}
          />
        )}
      </Field>
      {order.cancellationRequestedAt && (
        <Notice tone="warning">
          Accounts has had a request since {formatDate(order.cancellationRequestedAt, 'date time')}: “
          {order.cancellationReason}”
        </Notice>
      )}
      {failure.text && (
        <div ref={scrollToIt}>
          <Notice tone="error">{failure.text}</Notice>
        </div>
      )}
    </Dialog>
  );
}

/** A request is about what isn't printed yet. */
function waitingItems(order: OrderListRow) {
  // Joins the items into one text, such as "500 × Flyer, 100 × Poster". An item that goes to print
  // drops out and so changes the text.
  const items = cancellableItems(order).map(({ quantity, productName }) => `${quantity} × ${productName}`);
  return { 'Not Printed': items.join(', ') };
}

/** On a small phone it would stand below what is seen. */
function scrollToIt(note: HTMLElement | null) {
  // React calls this with the element when the note appears and with null when it goes, hence the
  // question mark. As the function is declared outside the component it stays the same between
  // renders; an inline one would be called again at every keystroke in the reason. With 'nearest'
  // a note already in full view doesn't move.
  note?.scrollIntoView({ block: 'nearest' });
}

type ItemChoiceProps = {
  items: readonly OrderListItem[];
  chosenIds: readonly string[];
  /**
   * Gets the whole new list of ids, not just the one that was toggled.
   */
  onChange: (ids: string[]) => void;
};

/**
 * Keeps no state of its own. With a ticked, ticking b gives [a, b], and unticking a then gives
 * [b]. An item without an id can't be ticked, since the request names items by id.
 */
function ItemChoice({ items, chosenIds, onChange }: ItemChoiceProps) {
  return (
    <ul className="max-h-60 shrink-0 divide-y divide-slate-100 overflow-y-auto rounded-lg border border-slate-200">
      {items.map(({ id, productName, quantity, lineTotal }) => (
        <li key={id}>
          <label className="flex min-h-9 items-center gap-2.5 px-3 py-2 phone:min-h-11">
            <input
              type="checkbox"
              className="size-4 shrink-0"
              disabled={!id}
              checked={chosenIds.includes(id)}
              onChange={({ target }) =>
                onChange(target.checked ? [...chosenIds, id] : chosenIds.filter((chosen) => chosen !== id))
              }
            />
            <span className="min-w-0 flex-1 break-words">{productName}</span>
            <span className="text-slate-600 tabular-nums">×{formatNumber(quantity)}</span>
            <span className="font-medium tabular-nums">{formatMoney(lineTotal)}</span>
          </label>
        </li>
      ))}
    </ul>
  );
}
