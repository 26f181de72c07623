/*
 * Joins two loads, the customers with what they owe and the courier status of their orders, into
 * one tab. Filters narrow the customers to `found`; totals and count are taken from that, while
 * `shown` is the part of it drawn so far. Cards and table get the same `list` object, with the
 * shipments looked up by customer id. The booking dialog stands beside the list and is open as
 * long as `bookings.shipment` is set, so it doesn't depend on which customer is unfolded.
 */
import { useMemo } from 'react';
import { Listed } from '#app/accounts/desk/listed.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useDeskLoad } from '#app/accounts/desk/use-desk-list.ts';
import { useToldLoad } from '#app/accounts/desk/use-told-load.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { CodBookingDialog } from './cod-booking-dialog.tsx';
import { CourierDetails } from './courier-details.tsx';
import { shipmentsByCustomer } from './courier-status.ts';
import { CustomerCards } from './customer-cards.tsx';
import { CustomerTable } from './customer-table.tsx';
import { FIRST_FILTERS, findCustomers, totalsOf } from './find-customers.ts';
import { OutstandingFilterBar } from './outstanding-filters.tsx';
import { type CustomerOutstanding, readOutstanding } from './records.ts';
import { ReminderButton } from './reminder-button.tsx';
import { useCodBookings } from './use-cod-booking.ts';
import { useCourierStatus } from './use-courier-status.ts';
import { useReminders } from './use-reminders.ts';

/**
 * One array for all renders. A new `[]` each time would count as a change of `customers` and make
 * the memos below run again on each render until the data is there.
 */
const NONE: CustomerOutstanding[] = [];
/**
 * Each row passes `readOutstanding` before filters, totals and cards use it.
 */
const acceptOutstanding = (rows: CustomerOutstanding[]) => asList(rows).map(readOutstanding);

/** What customers still owe, who is reminded of it, and which courier collects it. */
export function CustomerOutstandingTab({ desk, isOpen }: { desk: Desk; isOpen: boolean }) {
  const outstanding = useDeskLoad('/accounts/customer-outstanding', {
    accept: acceptOutstanding,
    area: 'Customer outstanding',
    isOpen,
  });
  const courierStatus = useCourierStatus(isOpen);
  // Reports the number of all loaded customers, whatever the filters say; undefined until they are
  // loaded.
  useToldLoad(desk, 'outstanding', outstanding, outstanding.data?.length);
  useToldLoad(desk, 'couriers', courierStatus);
  const customers = outstanding.data ?? NONE;
  const [filters, setFilters] = useListView('outstanding', FIRST_FILTERS);
  const found = useMemo(() => findCustomers(customers, filters), [customers, filters]);
  // Sums over all that was found, so the figures don't grow while more rows are drawn.
  const totals = useMemo(() => totalsOf(found), [found]);
  // The filters go in as text, so two objects with the same content count as the same filters.
  const { shown, end } = useGrowingList(found, JSON.stringify(filters), 50);
  // Only arranges the figures above the list. Whether cards or table show is decided by
  // `isCompact` below.
  const isCompactLayout = useCompactLayout();
  const { isCompact, lookSwitch } = useCompactSwitch();

  // The fallback stands inside the memo and the dependency is the data itself, so the empty array
  // made here doesn't cause another run.
  const shipments = useMemo(() => shipmentsByCustomer(courierStatus.data ?? []), [courierStatus.data]);
  // Empty until the courier status is loaded, and for a customer without shipments.
  const shipmentsOf = ({ customerId }: CustomerOutstanding) => shipments.get(customerId) ?? [];
  const [openId, setOpenId] = useListView<string | null>('outstanding customer', null);
  const reminders = useReminders(outstanding);
  const bookings = useCodBookings(courierStatus);

  // Counts what was found, not what is drawn: with 120 found and fewer on screen it still says
  // 120.
  const count = `${formatNumber(found.length)} customers`;
  const list = {
    customers: shown,
    end,
    shipmentsOf,
    openId,
    // With a open, a click on a gives null and closes it, while a click on b opens b and thereby
    // closes a. So at most one customer is open.
    onToggle: (customerId: string) => setOpenId(customerId === openId ? null : customerId),
    parts: {
      // The hook is called once in the tab and its result shared, so all the buttons work on the
      // same reminders.
      reminder: (customer: CustomerOutstanding) => <ReminderButton customer={customer} reminders={reminders} />,
      courierDetails: (customer: CustomerOutstanding) => (
        <CourierDetails
          customer={customer}
          shipments={shipmentsOf(customer)}
          courierStatus={courierStatus}
          onBook={bookings.openCodBooking}
        />
      ),
    },
  };
  return (
    <div className="flex flex-col gap-3">
      <FigureCards
        // Until they are loaded nobody owes nothing.
        figures={[
          { label: 'Total Outstanding', value: outstanding.data ? formatMoney(totals.outstanding) : '—' },
          { label: 'Customers', value: outstanding.data ? formatNumber(found.length) : '—' },
          { label: 'Verified Paid', value: outstanding.data ? formatMoney(totals.paid) : '—' },
        ]}
        asLines={isCompactLayout}
        className="grid-cols-3"
      />
      <OutstandingFilterBar
        customers={customers}
        filters={filters}
        onChange={(part) => setFilters((before) => ({ ...before, ...part }))}
      />
      {lookSwitch && (
        <div className="flex items-center justify-between gap-3">
          <span className="text-slate-600 tabular-nums">{outstanding.data && count}</span>
          {lookSwitch}
        </div>
      )}
      <Listed list={outstanding} what="the customers" empty="No customer outstanding found">
        {() => {
          // Customers may be loaded and the filters still leave none, say 12 loaded and 0 found;
          // this covers that case.
          if (found.length === 0)
            return <p className="py-12 text-center text-slate-500">No customer outstanding found</p>;
          // The table's total is that of all found customers, in line with the figures above,
          // though it gets only the shown rows.
          return isCompact ? (
            <CustomerCards {...list} />
          ) : (
            <CustomerTable {...list} total={{ count: found.length, outstanding: totals.outstanding }} />
          );
        }}
      </Listed>
      {bookings.shipment && (
        <CodBookingDialog key={bookings.shipment.orderId} shipment={bookings.shipment} bookings={bookings} />
      )}
    </div>
  );
}
