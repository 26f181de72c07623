/*
 * Heads the customer directory with its title and two actions: one has the service complete
 * addresses, the other saves a sample CSV. The sync runs through useLongRuns, tells its outcome in
 * a message and then has the page load its customers again through onSynced.
 */
import { Download, RefreshCw } from 'lucide-react';
import { request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadText } from '#app/foundation/ui/files/download.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { PageHeader } from '#app/foundation/ui/page-header.tsx';
import { SAMPLE_CONTACTS } from './sample-contacts.ts';

/** `onSynced` loads what the sync may have changed. */
export function DirectoryHeader({ onSynced }: { onSynced: () => Promise<unknown> }) {
  // The sample comes from a constant in the program, so its download asks nothing of the service.
  return (
    <PageHeader
      title="Customer Directory"
      text="City/state customer search with purchase, invoice, agent, and product history."
      mainAction={null}
    >
      <SyncButton onSynced={onSynced} />
      <Button onClick={() => downloadText('customer_directory_sample.csv', SAMPLE_CONTACTS, 'text/csv')}>
        <Download className="size-4" aria-hidden /> Sample CSV
      </Button>
    </PageHeader>
  );
}

/** Lets the service find the cities and states that addresses lack. */
function SyncButton({ onSynced }: { onSynced: () => Promise<unknown> }) {
  // The name 'sync' given to run and to isBusy must be the same, or the button won't show that its
  // run is going on.
  const { run, isBusy } = useLongRuns('customer directory');
  const sync = async () => {
    const answer = await request<{ updated?: number } | null>('/customer-directory/sync-locations', {
      method: 'POST',
      on401: 'refuse',
    });
    if (answer.ok) {
      // An answer without a body or without a count is told as 0 customers.
      showMessage(`Address sync complete. Updated ${answer.body?.updated ?? 0} customers.`);
      // Awaited, so the run ends only after the customers are loaded again.
      await onSynced();
    } else {
      showFailure(answer, 'Could not sync the addresses.', 'Sync address');
      // When the answer was lost, the service may have done the work all the same, so the
      // customers are loaded again. After any other failure the list stays as it is.
      if (answer.isLost) await onSynced();
    }
  };
  return (
    <Button busy={isBusy('sync')} busyText="Syncing" onClick={() => run('sync', sync)}>
      <RefreshCw className="size-4" aria-hidden /> Sync address
    </Button>
  );
}
