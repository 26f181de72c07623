/*
 * Lays out the order cards and decides which are open. Outside the native app all are open and get
 * no `onToggle`; inside it a single id in the list view state names the open card.
 */
import { useCallback } from 'react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { OrderCard } from './order-card.tsx';
import type { OrderRowProps } from './order-row.ts';

type OrderCardsProps = {
  rows: OrderRowProps[];
  emptyText: string;
  /**
   * Comes from `useGrowingList` in `OrderRows` and is attached to the empty item after all the
   * cards, so that item has to stay last.
   */
  end: ListEnd;
};

/** The orders on phones. In the app a card opens by its head, one at a time. */
export function OrderCards({ rows, emptyText, end }: OrderCardsProps) {
  const isNative = useIsNativeApp();
  const [openId, setOpenId] = useListView<string | null>('card', null);
  // One function serves all cards, and keeping it the same lets the memoized cards skip drawing.
  // With A open, pressing B stores B and so closes A; pressing B again stores null.
  const toggle = useCallback((id: string) => setOpenId((before) => (before === id ? null : id)), []);
  return (
    <ul className="flex flex-col gap-3">
      {rows.map((row) => (
        <Boundary key={row.order.id} around={(note) => <li>{note}</li>}>
          <OrderCard {...row} isOpen={!isNative || row.order.id === openId} onToggle={isNative ? toggle : undefined} />
        </Boundary>
      ))}
      {rows.length === 0 && (
        <li className="rounded-xl border border-slate-200 bg-white p-6 text-center text-slate-600">{emptyText}</li>
      )}
      <li ref={end} className="-mt-3" aria-hidden />
    </ul>
  );
}
