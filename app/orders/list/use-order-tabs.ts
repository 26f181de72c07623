/*
 * Works out what the tabs over the order list show: the chosen tab, a count for each, and the rows
 * with the list they come from. There are three tabs but only two loaded lists, since "In
 * Progress" is filtered here out of all orders.
 */
import { useMemo } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { tabCount } from '#app/foundation/ui/lists/tab-count.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import type { useOrderLists } from './use-order-lists.ts';

const TABS = [
  { id: 'all', label: 'All Orders' },
  { id: 'inprogress', label: 'In Progress' },
  { id: 'dispatch', label: 'Ready for Dispatch' },
] as const;

export type OrderTab = (typeof TABS)[number]['id'];

const IN_PROGRESS_STATUSES = ['APPROVED', 'IN_PRODUCTION'];

/** Which orders the open tab shows. "In Progress" narrows what is loaded of all orders. */
export function useOrderTabs({ all, ready }: Pick<ReturnType<typeof useOrderLists>, 'all' | 'ready'>) {
  const [tab, setTab] = useListView<OrderTab>('tab', 'all');
  // Undefined until the first orders are there, so that "not loaded" stays apart from "none in
  // progress".
  const inProgress = useMemo(() => all.data?.filter(isInProgress), [all.data]);
  // The outer two counts are the lists' own totals. The middle one counts loaded rows only: with
  // 50 loaded and 12 of them in progress it gets 12, and grows as more pages come.
  const counts = {
    all: tabCount(all, () => all.total),
    inprogress: tabCount({ data: inProgress, error: all.error }, (orders) => orders.length),
    // They follow the first list.
    dispatch: tabCount({ data: ready.data, error: all.error ?? ready.error }, () => ready.total),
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
