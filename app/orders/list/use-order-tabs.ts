import { useMemo, useState } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import type { OrderPages, useOrderLists } from './use-order-lists.ts';

const TABS = [
  { id: 'all', label: 'All Orders' },
  { id: 'inprogress', label: 'In Progress' },
  { id: 'dispatch', label: 'Ready for Dispatch' },
] as const;

export type OrderTab = (typeof TABS)[number]['id'];

const IN_PROGRESS_STATUSES = ['APPROVED', 'IN_PRODUCTION'];

/** Which orders the open tab shows. "In Progress" narrows what is loaded of all orders. */
export function useOrderTabs({ all, ready }: Pick<ReturnType<typeof useOrderLists>, 'all' | 'ready'>) {
  const [tab, setTab] = useState<OrderTab>('all');
  const inProgress = useMemo(() => all.data?.filter(isInProgress), [all.data]);
  // What couldn't be loaded isn't 0.
  const countOf = (list: OrderPages, count: number) => (list.data || !(all.error || list.error) ? count : null);
  const counts = {
    all: countOf(all, all.total),
    inprogress: countOf(all, inProgress?.length ?? 0),
    dispatch: countOf(ready, ready.total),
  };
  const isDispatchTab = tab === 'dispatch';
  return {
    tab,
    setTab,
    tabs: TABS.map(({ id, label }) => ({ id, label, count: counts[id] })),
    isDispatchTab,
    /** The list that the tab's orders are loaded with. */
    list: isDispatchTab ? ready : all,
    orders: tab === 'inprogress' ? inProgress : isDispatchTab ? ready.data : all.data,
  };
}

function isInProgress({ status }: OrderListRow): boolean {
  return IN_PROGRESS_STATUSES.includes(status);
}
