/*
 * Shows the gateway's payments with a search, the state of the connection and a button to sync.
 * Typed text settles into a search, which the statement hook turns into a request; its payments go
 * to a table or to cards. A sync that succeeds reloads that statement, and one that fails leaves
 * the payments in place under a notice.
 */
import { RefreshCw } from 'lucide-react';
import { failureText } from '#app/foundation/service/request.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import {
  emptyText,
  GATEWAY_PAGE_SIZE,
  gatewayFailure,
  type RazorpayPayment,
  type RazorpaySyncStatus,
  successfulOf,
} from './gateway-payments.ts';
import { PaymentCards } from './payment-cards.tsx';
import { PaymentTable } from './payment-table.tsx';
import { useGatewayStatement, useGatewaySync } from './use-gateway-statement.ts';

/** What customers paid online, and the receipts that it was matched to. */
export function GatewayPaymentsTab({ isOpen }: { isOpen: boolean }) {
  const [typed, setTyped] = useListView('online payments', '');
  // Requests follow the settled `search`, not each keystroke; Enter settles it through
  // `searchNow`.
  const [search, searchNow] = useSettled(typed, 350);
  // A search of blanks is left out of the query, which then has only the limit. The untrimmed text
  // still goes to the hook as its key.
  const wanted = search.trim();
  const { payments, failure, status, isLoading, isReloading, reload } = useGatewayStatement(
    { limit: String(GATEWAY_PAGE_SIZE), ...(wanted && { search: wanted }) },
    { isOpen, search },
  );

  const syncFailure = useFailure();
  // Clears an old sync failure during rendering, as soon as the payments are loaded anew. The test
  // of `text` comes first because `clear` sets state: without it, each render while reloading
  // would call it again.
  if (syncFailure.text && isReloading) syncFailure.clear();
  const { sync, isSyncing } = useGatewaySync(async (answer) => {
    // The promise is returned so that the sync run lasts until the reloaded payments are there.
    if (answer.ok) return reload();
    const text = gatewayFailure(answer, answer.failure);
    syncFailure.tell('Razorpay sync', failureText(answer, text, text));
  });

  // A failure to load hides one of syncing. Only the former gets a retry, since `reload` doesn't
  // sync; for the latter there is the Sync button.
  const problem = failure || syncFailure.text;
  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-3">
        <div className="min-w-0 max-w-md flex-1 basis-64 phone:max-w-none">
          <SearchBox
            label="Search Razorpay payments"
            placeholder="Search phone, email or pay_ ID..."
            value={typed}
            onChange={setTyped}
            onEnter={searchNow}
          />
        </div>
        <span className="text-slate-600">{statusText(status)}</span>
        {status?.configured && (
          <Button busy={isSyncing} busyText="Syncing..." onClick={sync}>
            <RefreshCw className="size-4" aria-hidden /> Sync now
          </Button>
        )}
      </div>
      {status?.lastError && <Notice tone="warning">{`Last sync error: ${status.lastError}`}</Notice>}
      {problem && (
        <RetryNotice busy={isReloading} onRetry={failure ? reload : undefined}>
          {problem}
        </RetryNotice>
      )}
      {isLoading && <Loading />}
      {payments?.length === 0 && !problem && (
        <p className="py-12 text-center text-slate-500">{emptyText(search, status)}</p>
      )}
      {payments && payments.length > 0 && <Payments payments={payments} />}
    </div>
  );
}

function statusText(status: RazorpaySyncStatus | null): string {
  if (!status) return '';
  if (!status.configured) return 'Razorpay not connected';
  const time = formatDate(status.lastSyncAt, 'day month year time');
  // An empty time gives an empty text, not "Synced" with nothing after it.
  return time && `Synced ${time}`;
}

function Payments({ payments }: { payments: readonly RazorpayPayment[] }) {
  const isCompact = useCompactLayout();
  // Count and total cover just the payments in the list, not those beyond the page size. At 199
  // payments the footer gives no hint, at 200 it does, though there may be no older ones. The 200
  // in that text is written out and has to change together with `GATEWAY_PAGE_SIZE`.
  const { count, total } = successfulOf(payments);
  return (
    <>
      {isCompact ? <PaymentCards payments={payments} /> : <PaymentTable payments={payments} />}
      <footer className="flex flex-wrap justify-between gap-x-4 gap-y-1 text-slate-600">
        <span>
          {`${formatNumber(payments.length)} payments shown · ${formatNumber(count)} successful`}
          {payments.length >= GATEWAY_PAGE_SIZE && ' · showing latest 200, search to find older ones'}
        </span>
        <span className="font-semibold text-slate-900 tabular-nums">Successful total {formatMoney(total)}</span>
      </footer>
    </>
  );
}
