/*
 * Draws the queue as a searchable, growing list of cards, and the dialog for marking an order as
 * dispatched. Orders come from the queue; findOrders narrows them, useGrowingList decides how many
 * are drawn, and each card gets its state and actions by the id of its order. The search affects
 * only what is drawn: the cards and the courier filter work on all orders.
 */
import { useMemo } from 'react';
import { newCard } from '#app/dispatch/desk/card/card.ts';
import { DispatchCard } from '#app/dispatch/desk/card/dispatch-card.tsx';
import { useAddressEdit } from '#app/dispatch/desk/customer-address/use-address-edit.ts';
import type { CourierLabel } from '#app/dispatch/desk/use-label.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { findOrders } from './find-orders.ts';
import { QueueTools } from './queue-tools.tsx';
import { useCards } from './use-cards.ts';
import { useCourierFilter } from './use-courier-filter.ts';
import { usePickups } from './use-pickups.ts';
import type { Queue } from './use-queue.ts';

const MarkDispatchedDialog = late(
  async () => (await import('#app/dispatch/desk/mark-dispatched/mark-dispatched-dialog.tsx')).MarkDispatchedDialog,
);

/** They are tall: so many fill more than a screen. */
const CARDS_AT_ONCE = 8;

type QueueTabProps = { queue: Queue; onLabel: (label: CourierLabel) => void };

/** Every order with items that can leave, each on a card that sends them. */
export function QueueTab({ queue, onLabel }: QueueTabProps) {
  const { orders, error, isReloading, reload } = queue;
  const pickups = usePickups();
  // Takes the whole queue, not the orders found, so what was filled in on a card outlasts a search
  // that hides it.
  const { cards, actions, isFetching, isSending } = useCards(queue, pickups);
  // One edit at most is open here; the card whose order id matches gets it, the others get null.
  const addressEdit = useAddressEdit(queue);
  const marking = useOpenDialog<DispatchQueueOrder>();
  // Looked up anew in the orders at each drawing. Once a reload drops the order this is undefined:
  // the dialog then keeps the order it was opened with and is told that it has left.
  const marked = orders?.find(({ id }) => id === marking.subject?.id);
  const [search, setSearch] = useListView('queue', '');
  const courierFilter = useCourierFilter(orders, cards);
  const isPhone = usePhoneLayout();
  // Before the first load null counts as an empty list. The memo keeps the array the same until
  // the orders or the search change.
  const found = useMemo(() => findOrders(orders ?? [], search), [orders, search]);
  const { shown, end } = useGrowingList(found, search, CARDS_AT_ONCE);
  // Shown in the error notice and also on cards already sent, since those rest until a newer queue
  // has come and a failed reload would leave them stuck. The arrow function keeps the click event
  // from being passed to reload as its options.
  const retryButton = error && (
    <Button boxes="unused" small busy={isReloading} onClick={() => reload()}>
      Try again
    </Button>
  );

  // After a failed reload the old orders stay below the notice. The loading sign is only for
  // having neither orders nor an error, and the empty text waits for a list that has really come.
  return (
    <div className="flex flex-col gap-3">
      <QueueTools search={search} onSearch={setSearch} filter={courierFilter} count={orders ? found.length : null} />
      {error && (
        <Notice tone="error" actions={retryButton}>
          {error}
        </Notice>
      )}
      {!orders && !error && <Loading />}
      {orders && found.length === 0 && (
        <p className="py-12 text-center text-slate-600">
          {orders.length === 0 ? 'No items ready for dispatch.' : 'No orders match your search.'}
        </p>
      )}
      <ul className="flex flex-col gap-4">
        {shown.map((order) => (
          <Boundary key={order.id} what={order.orderNo} around={(note) => <li>{note}</li>}>
            <DispatchCard
              order={order}
              card={cards.get(order.id) ?? newCard(order)}
              pickups={pickups}
              actions={actions}
              courier={courierFilter.chosen}
              isFetching={isFetching(order.id)}
              isSending={isSending(order.id)}
              isPhone={isPhone}
              address={addressEdit.open?.orderId === order.id ? addressEdit.open : null}
              addressActions={addressEdit.actions}
              onMarkDispatched={marking.open}
              onLabel={onLabel}
              retryButton={cards.get(order.id)?.isSent ? retryButton : null}
            />
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
      {marking.subject && (
        <MarkDispatchedDialog
          order={marked ?? marking.subject}
          hasLeft={!marked}
          actions={actions}
          onClose={marking.close}
        />
      )}
    </div>
  );
}
