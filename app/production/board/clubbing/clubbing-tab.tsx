import { useMemo, useState } from 'react';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { JobList } from './job-list.tsx';
import { type ClubbingList, type ListedJob, listJobs } from './list-jobs.ts';
import type { SentJob } from './send-to-vendor-dialog.tsx';

const SendToVendorDialog = late(async () => (await import('./send-to-vendor-dialog.tsx')).SendToVendorDialog);
const MarkAsReceivedDialog = late(async () => (await import('./mark-as-received-dialog.tsx')).MarkAsReceivedDialog);

const LABELS: Record<ClubbingList, string> = {
  unassigned: '🏭 Unassigned',
  'in-progress': '⏳ In Progress',
  received: '✅ Received',
};

const LISTS = Object.keys(LABELS) as ClubbingList[];

/** The items that outside vendors make, from the purchase order to the invoice. */
export function ClubbingTab({ board }: { board: Board }) {
  const [open, setOpen] = useListView<ClubbingList>('clubbing', 'unassigned');
  const { data: orders, error } = board.clubbing;
  const lists = useMemo(
    () => orders && new Map(LISTS.map((list) => [list, listJobs(orders, list)] as const)),
    [orders],
  );
  const dialog = useOpenDialog<ListedJob>();
  const { run, isBusy } = useLongRuns('job work');
  /** The jobs that vendors may have already, though no answer came, by item. */
  const [asked] = useState(() => new Map<string, SentJob>());

  if (!lists) {
    // These orders come after the others. What went wrong stands above the tab.
    return error ? null : <Loading />;
  }
  // As it is now, also when others change it; what has left the lists stays as it was until the dialog is closed.
  const opened = dialog.subject;
  const item = orders?.flatMap(({ items }) => items).find(({ id }) => id === opened?.item.id) ?? opened?.item;
  const dialogProps = opened &&
    item && {
      item,
      board,
      run: (send: () => Promise<unknown>) => run(item.id, send),
      onClose: dialog.close,
    };
  return (
    <div className="flex flex-col gap-3">
      <Tabs
        label="Clubbing"
        small
        tabs={LISTS.map((id) => ({ id, label: LABELS[id], count: lists.get(id)?.length }))}
        active={open}
        onChange={setOpen}
      >
        <JobList list={open} jobs={lists.get(open) ?? []} isSending={isBusy} onOpen={dialog.open} />
      </Tabs>
      {dialogProps && !opened.job && <SendToVendorDialog {...dialogProps} order={opened.order} asked={asked} />}
      {dialogProps && opened.job && <MarkAsReceivedDialog {...dialogProps} job={opened.job} />}
    </div>
  );
}
