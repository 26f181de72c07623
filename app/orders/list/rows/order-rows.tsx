import { memo } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import type { OrderPanel } from '#app/orders/list/row-actions/use-order-actions.ts';
import { OrderCards } from './order-cards.tsx';
import type { OrderRowProps, OrderView } from './order-row.ts';
import { OrderTable } from './order-table.tsx';
import { FullRow, OrderTableRow } from './order-table-row.tsx';

export type OrderRowsProps = {
  orders: readonly OrderListRow[];
  view: OrderView;
  /** The tab and what its orders were found by: others begin at the top again. */
  query: string;
  selected: ReadonlyMap<string, string>;
  openPanels: Partial<Record<OrderPanel, string>>;
  isBusy: (orderId: string) => boolean;
  /** Stands in the place of orders when there are none. */
  emptyText: string;
};

/** The orders, as a table or on phones as cards. A key in the search box leaves them alone. */
export const OrderRows = memo(function OrderRows({ orders, view, query, emptyText, ...marks }: OrderRowsProps) {
  const isPhone = usePhoneLayout();
  const { shown, end } = useGrowingList(orders, query, 25);
  const propsOf = (order: OrderListRow): OrderRowProps => ({
    order,
    view,
    isSelected: marks.selected.has(order.id),
    isBusy: marks.isBusy(order.id),
    showsPayments: marks.openPanels.payments === order.id,
    showsJourney: marks.openPanels.journey === order.id,
  });
  if (isPhone) return <OrderCards rows={shown.map(propsOf)} emptyText={emptyText} end={end} />;
  return (
    <OrderTable view={view} end={end}>
      {shown.map((order) => (
        <Boundary key={order.id} around={(note) => <FullRow view={view}>{note}</FullRow>}>
          <OrderTableRow {...propsOf(order)} />
        </Boundary>
      ))}
      {shown.length === 0 && (
        <FullRow view={view}>
          <p className="py-4 text-center text-slate-600 text-sm">{emptyText}</p>
        </FullRow>
      )}
    </OrderTable>
  );
});
