/*
 * Draws the row of buttons for one order. What is offered follows from the order's state, the
 * person's rights and the tab, and where an action doesn't apply, `NoAction` mostly takes its
 * place. The buttons do no work themselves: they open a dialog or toggle a panel through
 * `view.actions`, and only editing leads to another page.
 */
import { Ban, ChevronDown, ChevronUp, CreditCard, Paperclip, Pencil, Route, Trash2, TriangleAlert } from 'lucide-react';
import { canRequestCancellation } from '#app/orders/list/cancellation/cancellation-rules.ts';
import { countDesignFiles } from '#app/orders/list/rows/order-figures.ts';
import type { OrderRowProps } from '#app/orders/list/rows/order-row.ts';
import { deletionOf } from './deletion.ts';
import { NoAction, StripButton, StripLink, StripMark } from './strip-button.tsx';

/** All that can be done with an order, each at the same place in every row. Cards leave out its deletion. */
export function ActionStrip({ order, view, isBusy, showsPayments, showsJourney }: Omit<OrderRowProps, 'isSelected'>) {
  const { openDialog, togglePanel } = view.actions;
  const fileCount = countDesignFiles(order);
  // Null means that this person may not delete the order, and the button is then left out without
  // a placeholder. It is the last in the strip, so no other button moves.
  const deletion = deletionOf(order, view.rights.isAdmin);
  // The arrow points up while the payments are open, as the next click closes them.
  const Chevron = showsPayments ? ChevronUp : ChevronDown;
  // The order of the cancellation cases matters: a request already made is tested first, so its
  // mark shows even if `canRequestCancellation` would allow another. Editing is open only in
  // 'PENDING_APPROVAL'; in other states a placeholder stands there, except on the dispatch tab,
  // which has no such place. `isBusy` disables deletion alone.
  return (
    <div className="-mt-1 flex phone:mt-0 phone:gap-1 desk:w-max desk:touch:w-40 desk:touch:flex-wrap">
      <StripButton label="Add Payment" word="Payment" onClick={() => openDialog({ about: 'payment', order })}>
        <CreditCard className={GLYPH} aria-hidden />
      </StripButton>
      <StripButton
        label="Payment History"
        word="History"
        isOpen={showsPayments}
        onClick={() => togglePanel('payments', order.id)}
      >
        <Chevron className={GLYPH} aria-hidden />
      </StripButton>
      <StripButton
        label="Order Journey"
        word="Journey"
        isOpen={showsJourney}
        onClick={() => togglePanel('journey', order.id)}
      >
        <Route className={GLYPH} aria-hidden />
      </StripButton>
      {order.status === 'PENDING_APPROVAL' ? (
        <StripLink label="Edit Order" word="Edit" to={`/orders/edit?id=${encodeURIComponent(order.id)}`}>
          <Pencil className={GLYPH} aria-hidden />
        </StripLink>
      ) : (
        // What is ready is past it.
        !view.isDispatchTab && <NoAction />
      )}
      {order.items && order.items.length > 0 ? (
        <StripButton label="Design Files" word="Files" onClick={() => openDialog({ about: 'files', order })}>
          <Paperclip className={GLYPH} aria-hidden />
          {fileCount > 0 && (
            <span
              aria-hidden
              className="absolute -top-0.5 -right-0.5 min-w-3.5 rounded-full bg-slate-700 px-1 text-center text-[10px] text-white leading-3.5 phone:top-1 phone:right-[calc(50%-1.25rem)]"
            >
              {fileCount}
            </span>
          )}
        </StripButton>
      ) : (
        <NoAction />
      )}
      {order.cancellationRequestedAt ? (
        <StripMark label={`Cancellation pending accounts approval — ${order.cancellationReason ?? ''}`} word="Pending">
          <TriangleAlert className={GLYPH} aria-hidden />
        </StripMark>
      ) : canRequestCancellation(order) ? (
        <StripButton
          label="Cancel Order / Item"
          word="Cancel"
          onClick={() => openDialog({ about: 'cancellation', order })}
        >
          <Ban className={GLYPH} aria-hidden />
        </StripButton>
      ) : (
        <NoAction />
      )}
      {deletion && (
        <StripButton
          label={deletion.label}
          word="Delete"
          disabled={isBusy}
          onClick={() => openDialog({ about: 'deletion', order })}
          tone={order.isTest ? 'amber' : 'red'}
          className="phone:hidden"
        >
          <Trash2 className={GLYPH} aria-hidden />
        </StripButton>
      )}
    </div>
  );
}

/**
 * Declared below the component, which is fine because it is read only when the component renders,
 * after the module has loaded.
 */
const GLYPH = 'size-4 phone:size-5';
