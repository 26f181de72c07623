/*
 * Puts the dispatch desk together: DispatchDesk holds the queue, the open tab and the newest
 * courier label, and hands them to the tabs. The orders from useQueue feed both the queue tab and
 * the count on its label. Data also comes back up: the history gives its shipments to setShipments
 * for the other counts, and onReturned loads the queue again. A label reported by the queue tab
 * shows in a banner above whichever tab is open.
 */
import { PoliciesWidget } from '#app/foundation/policies/policies-widget.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { QueueTab } from './queue/queue-tab.tsx';
import { QUEUE_PATH, useQueue } from './queue/use-queue.ts';
import { useDeskTabs } from './use-desk-tabs.tsx';
import { useLabel } from './use-label.ts';

const HistoryTab = late(async () => (await import('./history/history-tab.tsx')).HistoryTab);
// Nobody has booked anything at first.
const LabelBanner = late(async () => (await import('./label-banner.tsx')).LabelBanner);
const CourierChargesTab = late(
  async () => (await import('./courier-charges/courier-charges-tab.tsx')).CourierChargesTab,
);

/**
 * The same constant that useQueue loads from, so the two paths can't drift apart.
 */
export const handle = { firstPath: QUEUE_PATH };

export default function DispatchPage() {
  return (
    <DashboardShell>
      <DispatchDesk />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with the desk. */
function DispatchDesk() {
  // Called once, here: a second call in a tab would have its own list and load counters, and a
  // reload from the history wouldn't reach the cards.
  const queue = useQueue();
  const { tab, setTab, tabs, setShipments } = useDeskTabs(queue);
  const label = useLabel();
  // Two tabs share one HistoryTab. Going from history to delivered leaves it open and changes only
  // openList.
  const isHistory = tab === 'history' || tab === 'delivered';

  return (
    <div className="flex flex-col gap-3 p-4 phone:p-3">
      <PoliciesWidget moduleTag="DISPATCH" />
      <header>
        <h1 className="font-semibold text-xl">Dispatch</h1>
        <p className="text-slate-500 phone:text-xs">Select items to dispatch — partial or full.</p>
      </header>
      <Tabs label="Dispatch" tabs={tabs} active={tab} onChange={setTab}>
        {label.shown && <LabelBanner label={label.shown} onDismiss={label.dismiss} />}
        <KeptTab isOpen={tab === 'queue'}>
          <QueueTab queue={queue} onLabel={label.show} />
        </KeptTab>
        <KeptTab isOpen={isHistory}>
          <HistoryTab openList={isHistory ? tab : null} onLoaded={setShipments} onReturned={queue.reload} />
        </KeptTab>
        <KeptTab isOpen={tab === 'courier_charges'}>
          <CourierChargesTab isOpen={tab === 'courier_charges'} />
        </KeptTab>
      </Tabs>
    </div>
  );
}
