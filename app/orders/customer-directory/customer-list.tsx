/*
 * Shows the customers loaded so far, as cards on a phone and as a table elsewhere, with a count
 * above and a button for more below. It holds no data of its own: the page passes in the customers
 * and the state of the search, and onLoadNext asks for the next part. Together these decide
 * between loading, nothing found, a failure and a list.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { CustomerCard } from './customer-card.tsx';
import { CustomerTable } from './customer-table.tsx';
import type { ListedCustomer } from './records.ts';

type CustomerListProps = {
  /** Undefined until the first are loaded. */
  customers: readonly ListedCustomer[] | undefined;
  hasMore: boolean;
  hasFailed: boolean;
  /**
   * Can be true together with isLoadingNext. The list is dimmed only when it is true alone, since
   * the customers shown then belong to the search before.
   */
  isSearching: boolean;
  isLoadingNext: boolean;
  onLoadNext: () => Promise<unknown>;
};

/** The customers that were found. */
export function CustomerList(props: CustomerListProps) {
  // The default lets the rest treat "not loaded" as empty; props.customers is still read below
  // where the two must be told apart.
  const { customers = [], hasMore, hasFailed, isSearching, isLoadingNext, onLoadNext } = props;
  const isPhone = usePhoneLayout();
  // Counts what is loaded, not all that match, which is why the addition tells when there are
  // more.
  const count = `${formatNumber(customers.length)} customers loaded${hasMore ? ' - more available' : ''}`;
  // What couldn't be loaded isn't nothing; the page says so above.
  const isUnknown = !props.customers && hasFailed;
  // "Loading..." replaces the count only while there is nothing to show, and "No customers found"
  // waits until the search has ended without a failure. The button can't be pressed during a
  // search.
  return (
    <section
      aria-label="Customers"
      aria-busy={isSearching}
      className={classNames(
        'flex flex-col gap-3',
        // The customers of the search before. A quick answer changes nothing before the eyes.
        isSearching && !isLoadingNext && 'opacity-50 transition-opacity delay-300',
      )}
    >
      <p role="status" className="text-slate-600">
        {!isUnknown && (customers.length === 0 && isSearching ? 'Loading...' : count)}
      </p>
      {customers.length > 0 &&
        (isPhone ? (
          <ul className="flex flex-col gap-2">
            {customers.map((customer) => (
              <CustomerCard key={customer.id} customer={customer} />
            ))}
          </ul>
        ) : (
          <CustomerTable customers={customers} />
        ))}
      {customers.length === 0 && !isSearching && !isUnknown && (
        <p className="rounded-xl border border-slate-200 bg-white p-6 text-center text-slate-600">No customers found</p>
      )}
      {hasMore && (
        <Button
          busy={isLoadingNext}
          busyText="Loading..."
          disabled={isSearching}
          onClick={onLoadNext}
          className="self-center phone:self-stretch"
        >
          {isSearching ? 'Loading...' : 'Load more customers'}
        </Button>
      )}
    </section>
  );
}
