import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { findCreditors } from './creditor-texts.ts';
import { EmployeePanel } from './employee-panel.tsx';
import { readCreditors, type SundryCreditors } from './records.ts';
import { VendorPanel } from './vendor-panel.tsx';

type CreditorsViewProps = {
  search: string;
  onSearch: (text: string) => void;
  /** How many bills and payments were entered on this page. Each of them changes the balances. */
  purchaseCount: number;
};

/** Whom the business owes: vendors, with what is still to be paid, and employees, with what they were paid. */
export function CreditorsView({ search, onSearch, purchaseCount }: CreditorsViewProps) {
  const { data, error, isReloading, reload } = useServiceData<SundryCreditors>('/billing/creditors', {
    on401: 'refuse',
    accept: readCreditors,
    key: [purchaseCount],
  });
  return (
    <div className="flex flex-col gap-3">
      <div className="max-w-md phone:max-w-none">
        <SearchBox label="Search creditors" placeholder="Search creditor…" value={search} onChange={onSearch} />
      </div>
      {error && (
        <RetryNotice busy={isReloading} onRetry={reload}>
          {error.message || 'Could not load sundry creditors'}
        </RetryNotice>
      )}
      {!data && !error && <Loading />}
      {data && (
        <div className="grid items-start gap-4 xl:grid-cols-[minmax(0,3fr)_minmax(0,2fr)]">
          <VendorPanel vendors={findCreditors(data.vendors, search)} search={search} />
          <EmployeePanel employees={findCreditors(data.employees, search)} search={search} />
        </div>
      )}
    </div>
  );
}
