/*
 * Lists the loyalty customers with their balances, and reports the phone number of the one that is
 * pressed. The whole list is loaded once the tab is open; searching and paging then happen here
 * without another request. The search narrows the customers first, the page is cut from what was
 * found, and that cut goes to either the table or the cards. The cards are for the native app,
 * where the user can switch between both looks; browsers get the table with its stacking style.
 */
import { Search } from 'lucide-react';
import { useState } from 'react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { PagingLine } from '#app/foundation/ui/lists/paging-line.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import type { LoyaltyCustomer } from './records.ts';

/** Where the customers are asked for. */
export const CUSTOMERS_PATH = '/loyalty/customers';

/**
 * Used for the number of pages, for the cut and by the paging line, which have to agree.
 */
const PAGE_SIZE = 50;

type CustomerListProps = { isOpen: boolean; onPick: (phone: string) => void };

/** Everyone's balance. A press on a customer looks up the wallet. */
export function CustomerList({ isOpen, onPick }: CustomerListProps) {
  const load = useServiceData<LoyaltyCustomer[]>(CUSTOMERS_PATH, {
    accept: asPlainList,
    on401: 'refuse',
    enabled: isOpen,
  });
  const [search, setSearch] = useState('');
  // The page asked for, which may lie past the end once the list has shrunk. What is shown goes by
  // the limited page below.
  const [wantedPage, setPage] = useState(1);
  const isNative = useIsNativeApp();
  const { isCompact, lookSwitch } = useCompactSwitch();

  const customers = load.data ?? [];
  // Trimmed for the comparison only; the box keeps the text as typed, so a space between two words
  // can be entered.
  const wanted = search.trim();
  const found = customers.filter(({ customerName, phone }) => someHolds([customerName, readText(phone)], wanted));
  // Keeps the page within what was found. With 120 customers there are 3 pages, so a wanted page 5
  // becomes 3. With none found the count would be 0, and the inner maximum keeps the page at 1.
  const page = Math.min(wantedPage, Math.max(1, Math.ceil(found.length / PAGE_SIZE)));
  // Pages count from 1 and the end is exclusive: page 3 of 120 takes positions 100 to 149, of
  // which the last 20 exist.
  const shown = found.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE);
  return (
    <section aria-label="All Customers" className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <h2 className="font-semibold">All Customers</h2>
        <div className="w-80 phone:w-full">
          <SearchBox
            label="Search customers"
            placeholder="Search name or phone..."
            value={search}
            onChange={(text) => {
              setSearch(text);
              // A new search starts at its first page. Without this, someone on page 3 would land
              // in the middle or at the end of the new matches.
              setPage(1);
            }}
          />
        </div>
      </div>
      {load.isLoading && <LoadingLine>Loading customers…</LoadingLine>}
      <FailedLoad loads={{ 'the customers': load }} />
      {load.data && found.length === 0 && (
        <p className="text-slate-500">
          {customers.length === 0 ? 'No customers found.' : 'No customers match that search.'}
        </p>
      )}
      {found.length > 0 && (
        <>
          {/* Browsers make cards of the table where it is too wide. */}
          {isNative && lookSwitch}
          {isNative && isCompact ? (
            <CustomerCards customers={shown} onPick={onPick} />
          ) : (
            <CustomerTable customers={shown} onPick={onPick} isStacked={!isNative} />
          )}
          <PagingLine page={page} pageSize={PAGE_SIZE} total={found.length} onPage={setPage} always />
        </>
      )}
    </section>
  );
}

type CustomerRowsProps = { customers: readonly LoyaltyCustomer[]; onPick: (phone: string) => void };

/**
 * The press is handled by the row, not by the button at its end: the button has no handler of its
 * own, and its click bubbles up to the row. Giving it one as well would look the customer up
 * twice. Without a phone number there is nothing to look up, so the row has no handler, no pointer
 * and no button.
 */
function CustomerTable({ customers, onPick, isStacked }: CustomerRowsProps & { isStacked: boolean }) {
  return (
    <TableBox label="All Customers">
      <table className={classNames('data-table min-w-[900px]', isStacked && 'mobile-stack')}>
        <thead>
          <tr>
            <th>Customer</th>
            <th>Phone</th>
            <th className="amount">Points Balance</th>
            <th>Sales Agent</th>
            <th>Order Number</th>
            <th className="amount">Order Value</th>
            <th>Last Activity</th>
            <th className="w-10" aria-label="Wallet" />
          </tr>
        </thead>
        <tbody>
          {customers.map((customer) => {
            const { customerId, phone, points, salesAgentName, lastOrderNumber, lastOrderValue } = customer;
            return (
              <tr
                key={customerId}
                // The keyboard reaches it by the button at its end.
                onClick={phone ? () => onPick(phone) : undefined}
                className={phone ? 'cursor-pointer hover:bg-slate-50' : undefined}
              >
                <td className="font-medium">
                  <Name customer={customer} />
                </td>
                <td>{phone || '—'}</td>
                <td className="amount">{formatNumber(points)} pts</td>
                <td>{salesAgentName || '—'}</td>
                <td>{lastOrderNumber || '—'}</td>
                <td className="amount">{isGiven(lastOrderValue) ? `₹${formatNumber(lastOrderValue)}` : '—'}</td>
                <td className="whitespace-nowrap">{lastActivity(customer) || '—'}</td>
                <td>
                  {phone && (
                    <IconButton label={`Look up ${phone}`}>
                      <Search className="size-4" aria-hidden />
                    </IconButton>
                  )}
                </td>
              </tr>
            );
          })}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * The same data as the table, with each card being one button. It is disabled without a phone
 * number, as the wallet is found by that. Fields that are missing are left out here, where the
 * table shows a dash.
 */
function CustomerCards({ customers, onPick }: CustomerRowsProps) {
  return (
    <ul className="flex flex-col gap-2">
      {customers.map((customer) => {
        const { customerId, phone, points, salesAgentName, lastOrderNumber, lastOrderValue } = customer;
        // Each entry is either a text or something falsy, which the filter drops before joining.
        // An order value of 0 stays, because it has become the text "Value ₹0" by then.
        const details = [
          salesAgentName && `Agent ${salesAgentName}`,
          lastOrderNumber && `Order ${lastOrderNumber}`,
          isGiven(lastOrderValue) && `Value ₹${formatNumber(lastOrderValue)}`,
          lastActivity(customer) && `Last activity ${lastActivity(customer)}`,
        ].filter(Boolean);
        return (
          <li key={customerId}>
            <button
              type="button"
              disabled={!phone}
              onClick={() => phone && onPick(phone)}
              className="flex w-full flex-col gap-1 rounded-xl border border-slate-200 bg-white p-3 text-left"
            >
              <span className="flex w-full justify-between gap-2 font-medium">
                <span className="min-w-0 break-words">
                  <Name customer={customer} />
                </span>
                <span className="shrink-0 tabular-nums">{formatNumber(points)} pts</span>
              </span>
              <span className="text-slate-600">{phone || '—'}</span>
              {details.length > 0 && <span className="text-slate-500 text-xs">{details.join(' · ')}</span>}
            </button>
          </li>
        );
      })}
    </ul>
  );
}

/**
 * The fallback is set in a lighter style so that it can't be taken for a customer's name. An empty
 * name gets it too.
 */
function Name({ customer: { customerName } }: { customer: LoyaltyCustomer }) {
  return customerName || <span className="font-normal text-slate-500">— unknown —</span>;
}

/**
 * Needed because 0 is a real order value, which a plain truth test would turn into a dash.
 */
const isGiven = (value: number | null | undefined) => value !== null && value !== undefined;

/**
 * Both looks test the result before using it, so an empty text counts as no activity.
 */
const lastActivity = ({ lastActivityAt }: LoyaltyCustomer) =>
  formatDate(lastActivityAt, 'day month year time', 'device');
