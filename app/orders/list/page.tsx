/*
 * Puts the order list page together from its rights, filters, lists, tabs, dispatch selection and
 * dialogs. The filters come to a query, useOrderLists loads by it, and useOrderTabs picks what the
 * results show. Ticked orders become a batch that opens the shipment dialog; once it is submitted,
 * the sent ids go back to the selection and the lists are reloaded.
 */
import { useMemo } from 'react';
import { PoliciesWidget } from '#app/foundation/policies/policies-widget.tsx';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import type { Batch } from './dispatch/batch.ts';
import { useDispatchSelection } from './dispatch-selection/use-dispatch-selection.ts';
import { OrderFilterBar } from './filters/filter-bar.tsx';
import { useOrderFilters } from './filters/use-order-filters.ts';
import { LoadFailure } from './load-failure.tsx';
import { OrderListHeader } from './order-list-header.tsx';
import { useOrderRights } from './order-rights.ts';
import { useOrderActions } from './row-actions/use-order-actions.ts';
import { OrderResults } from './rows/order-results.tsx';
import { FIRST_ORDERS, useOrderLists } from './use-order-lists.ts';
import { useOrderTabs } from './use-order-tabs.ts';

const SelectionBar = late(async () => (await import('./dispatch-selection/selection-bar.tsx')).SelectionBar);
/**
 * closeOf gives a way to close only while there is a batch, and null otherwise.
 */
const BookShipment = late(async () => (await import('./dispatch/book-shipment.tsx')).BookShipment, {
  closeOf: ({ batch, onClose }) => (batch ? onClose : null),
});
const OrderDialogs = late(async () => (await import('./row-actions/order-dialogs.tsx')).OrderDialogs, {
  closeOf: ({ dialog }) => (dialog.subject ? dialog.close : null),
});

export const handle = { firstPath: FIRST_ORDERS };

export default function OrdersPage() {
  return (
    <DashboardShell>
      <OrderList />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each key in the search. */
function OrderList() {
  const rights = useOrderRights();
  const filters = useOrderFilters();
  // Takes the query of the settled search, so a key typed in the box doesn't change what is asked
  // for until typing rests.
  const lists = useOrderLists(filters.query);
  const { all, ready, reload, loadNext } = lists;
  const { tab, setTab, tabs, isDispatchTab, list, orders } = useOrderTabs(lists);
  const selection = useDispatchSelection(ready.data ?? []);
  const shipment = useOpenDialog<Batch>();
  // The row actions reload the list of the open tab, while changes made in the dialogs go through
  // the page's general reload.
  const { actions, dialog, openPanels, showPayments, isBusy } = useOrderActions({
    toggleSelection: selection.toggle,
    reloadRows: list.reload,
  });
  const today = indiaToday();
  // Remade only when one of its parts changes. Built anew at each render, it would never compare
  // equal for the rows that receive it.
  const view = useMemo(
    () => ({ isDispatchTab, rights, actions, onChanged: reload, today }),
    [isDispatchTab, rights, actions, reload, today],
  );
  const isBehind = all.isBehind || list.isBehind;

  // The notices leave out failures flagged isNextFailed, as their retry is the general reload and
  // not loadNext. While an error stands, a reload shows as the notice being busy and not as
  // "Searching…".
  return (
    <div className="by-role flex flex-col gap-3 p-3">
      <PoliciesWidget moduleTag="ORDERS" />
      <OrderListHeader isAdmin={rights.isAdmin} reload={reload} />
      {all.error && !all.isNextFailed && <LoadFailure list={all} what="orders" onRetry={reload} />}
      <OrderFilterBar state={filters} rights={rights}>
        {filters.isTyping || isBehind || (all.isReloading && !all.error)
          ? 'Searching…'
          : orders && `Showing ${formatNumber(orders.length)} of ${formatNumber(list.total)}`}
      </OrderFilterBar>
      <Tabs
        label="Orders"
        tabs={tabs}
        active={tab}
        onChange={(id) => {
          // Choosing the open tab again keeps the ticks. Moving to another clears them, so that no
          // order stays ticked out of sight.
          if (id !== tab) selection.clear();
          setTab(id);
        }}
      >
        {isDispatchTab && ready.error && !ready.isNextFailed && (
          <LoadFailure list={ready} what="ready orders" onRetry={reload} />
        )}
        {/* As high as the bar, or the first tick would move the next box. */}
        {isDispatchTab && selection.ticked.size === 0 && <div className="h-12.5 phone:hidden" />}
        {isDispatchTab && (
          <SelectionBar
            selection={selection}
            onBook={(batch) => {
              // The dialog opens with the batch at once, and the ready list that it is also given
              // is reloaded meanwhile.
              shipment.open(batch);
              ready.reload();
            }}
          />
        )}
        <OrderResults
          orders={orders}
          list={list}
          tab={tab}
          isTyping={filters.isTyping}
          isBehind={isBehind}
          onLoadNext={() => loadNext(list)}
          view={view}
          selected={selection.ticked}
          openPanels={openPanels}
          isBusy={isBusy}
        />
      </Tabs>
      <BookShipment
        batch={shipment.subject}
        list={ready}
        ownerRights={rights.ownerRights}
        onClose={shipment.close}
        onSubmitted={({ orderIds }) => {
          // Passes on just the submitted ids instead of calling clear, so that orders ticked but
          // not sent can stay in the selection.
          selection.clearSent(orderIds);
          reload();
        }}
      />
      <OrderDialogs dialog={dialog} orders={list.data} onChanged={reload} onPaymentAdded={showPayments} />
    </div>
  );
}
