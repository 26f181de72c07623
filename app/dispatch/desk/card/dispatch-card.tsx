/*
 * Puts together the card of one order on the dispatch desk: head, notes, customer, shipment, items
 * and the form for the chosen way of sending. What is chosen and typed lives in `card`, which the
 * caller holds, and every change goes out through `actions` with the order's id. The section for
 * the dispatch type gets all the props of the card, so some of them are only passed through here.
 */
import { memo, type ReactNode } from 'react';
import type { DispatchType } from '#app/business/orders/vocabularies.ts';
import { CourierSection } from '#app/dispatch/desk/courier/courier-section.tsx';
import type { Pickups } from '#app/dispatch/desk/courier/pickup.ts';
import type { AddressActions, AddressEdit } from '#app/dispatch/desk/customer-address/use-address-edit.ts';
import { HandOverSection } from '#app/dispatch/desk/hand-over/hand-over-section.tsx';
import type { CardActions } from '#app/dispatch/desk/queue/use-cards.ts';
import { TransportSection } from '#app/dispatch/desk/transport/transport-section.tsx';
import type { CourierLabel } from '#app/dispatch/desk/use-label.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { Card } from './card.ts';
import { CardHead } from './card-head.tsx';
import { CustomerBox } from './customer-box.tsx';
import { ReadyItems } from './ready-items.tsx';
import { ShipmentBox } from './shipment-box.tsx';

/**
 * Its code is loaded apart from the card's, since it is needed only once somebody corrects an
 * address.
 */
const AddressEditor = late(
  async () => (await import('#app/dispatch/desk/customer-address/address-editor.tsx')).AddressEditor,
);

/**
 * Both By Hand and Self Collected lead to the same section further down; the other two have one
 * each.
 */
const DISPATCH_TYPE_CHOICES: { value: DispatchType; label: string }[] = [
  { value: 'COURIER', label: 'Courier' },
  { value: 'TRANSPORT', label: 'Transport' },
  { value: 'BY_HAND', label: 'By Hand' },
  { value: 'SELF_COLLECTED', label: 'Self Collected' },
];

/**
 * `DispatchCard` is memoized, so React compares these props one by one by identity. A caller that
 * makes new functions or objects on each render makes every card draw again, for instance while
 * somebody types on another one.
 */
export type DispatchCardProps = {
  order: DispatchQueueOrder;
  card: Card;
  pickups: Pickups;
  actions: CardActions;
  /** The only courier whose quotes are shown; null shows all. */
  courier: string | null;
  /**
   * Not read here, but handed to the sections with the other props, as are `courier`, `onLabel`
   * and `isSending`.
   */
  isFetching: boolean;
  isSending: boolean;
  isPhone: boolean;
  /** The customer's address while it is corrected on this card. */
  address: AddressEdit | null;
  addressActions: AddressActions;
  onMarkDispatched: (order: DispatchQueueOrder) => void;
  onLabel: (label: CourierLabel) => void;
  /** Loads the queue again, which a card that was sent waits for. Only after that has failed. */
  retryButton: ReactNode;
};

/** An order with what is ready of it, and the ways to send that. */
export const DispatchCard = memo(function DispatchCard(props: DispatchCardProps) {
  // The head rests both while something is being sent and after it was sent, until a load of the
  // queue clears `isSent`. Otherwise the order could be marked as dispatched on top of a parcel
  // that has just left.
  const { order, card, pickups, actions, isSending, isPhone, address, addressActions, onMarkDispatched } = props;
  // Switching the type swaps the section but keeps the forms of the other types in `card`, so a
  // typed LR number is still there after a look at Courier.
  const { dispatchType } = card;
  return (
    <li className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <CardHead order={order} isResting={isSending || card.isSent} onMarkDispatched={onMarkDispatched} />
      <div className="flex flex-col gap-4 p-4 phone:p-3">
        {order.orderNotes.trim() && (
          <section className="rounded-lg border border-amber-200 bg-amber-50 px-3 py-2 text-amber-950">
            <h3 className="font-semibold text-xs">Order Notes</h3>
            <p className="whitespace-pre-line break-words">{order.orderNotes.trim()}</p>
          </section>
        )}
        <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
          <CustomerBox order={order} isEditing={address !== null} onEdit={addressActions.toggle} />
          <ShipmentBox order={order} card={card} pickups={pickups} />
        </div>
        {address && <AddressEditor order={order} edit={address} actions={addressActions} />}
        <ReadyItems
          order={order}
          heldBack={card.heldBack}
          onHoldBack={(itemIds) => actions.holdBack(order.id, itemIds)}
          isPhone={isPhone}
        />
        <ChoiceButtons
          label="Dispatch type"
          hidesLabel
          choices={DISPATCH_TYPE_CHOICES}
          value={dispatchType}
          onChange={(chosen) => {
            // A press on the type that is already chosen must change nothing, so it ends before
            // either action runs.
            if (chosen === dispatchType) return;
            actions.changeParcel(order.id, {});
            actions.change(order.id, () => ({ dispatchType: chosen }));
          }}
          className="max-w-2xl grid-cols-4 sheet:grid-cols-2"
        />
        {dispatchType === 'COURIER' && <CourierSection {...props} />}
        {dispatchType === 'TRANSPORT' && <TransportSection {...props} />}
        {(dispatchType === 'BY_HAND' || dispatchType === 'SELF_COLLECTED') && <HandOverSection {...props} />}
        {card.isSent && (
          <Notice tone="success" actions={props.retryButton}>
            Sent. What is left of this order shows as soon as the queue is loaded again.
          </Notice>
        )}
      </div>
    </li>
  );
});
