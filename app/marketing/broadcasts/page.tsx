/*
 * Puts the marketing desk together: title and queue buttons on top, the state of the queue below
 * them, then the tabs. The records, the queue run and the campaign actions are each taken from a
 * hook once, here, and handed down, so the parts work on the same data. Notices of the queue and
 * of the campaigns are drawn over the title, outside the tabs, and so can be read whichever tab is
 * open.
 */
import { useState } from 'react';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { OverTitle } from '#app/marketing/outcome.tsx';
import { CampaignsTab } from './campaigns/campaigns-tab.tsx';
import { useCampaigns } from './campaigns/use-campaigns.ts';
import { QueueButtons } from './queue/queue-buttons.tsx';
import { QueueState } from './queue/queue-state.tsx';
import { useQueueRun } from './queue/use-queue-run.ts';
import { useMarketing } from './use-marketing.ts';

/**
 * These tabs are imported dynamically, which lets their code be split from the page's own. The
 * campaigns tab is imported directly, as it is the one open at first. Each function picks the
 * named export out of its module, because that is the component itself.
 */
const ContactsTab = late(async () => (await import('./contacts/contacts-tab.tsx')).ContactsTab);
const TemplatesTab = late(async () => (await import('./templates/templates-tab.tsx')).TemplatesTab);
const AnalyticsTab = late(async () => (await import('./analytics-tab.tsx')).AnalyticsTab);
const AdReturnsTab = late(async () => (await import('./ad-returns/ad-returns-tab.tsx')).AdReturnsTab);
const SettingsTab = late(async () => (await import('./settings-tab.tsx')).SettingsTab);

/**
 * The literal ids make up the type of the open tab, so a mistyped id is a type error. A new tab
 * needs an entry here and a KeptTab with the same id below, or its heading would open nothing.
 */
const TABS = [
  { id: 'campaigns', label: 'Campaigns' },
  { id: 'contacts', label: 'Contacts' },
  { id: 'templates', label: 'Templates' },
  { id: 'analytics', label: 'Analytics' },
  { id: 'roi', label: 'Ad ROI' },
  { id: 'settings', label: 'Settings' },
] as const;

export default function MarketingPage() {
  return (
    <DashboardShell>
      <Marketing />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each change of a tab. */
function Marketing() {
  useStackedTables();
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('campaigns');
  // Called above the tabs, so that the queue's state and the tabs share one set of records, and
  // what is typed in the contact search doesn't hang on that tab being drawn.
  const marketing = useMarketing();
  const queueRun = useQueueRun();
  const campaigns = useCampaigns();
  return (
    <div className="grid grid-cols-1">
      {/* The buttons beside the title stay free. */}
      <OverTitle className="max-w-lg">
        {queueRun.notice}
        {campaigns.notice}
      </OverTitle>
      <div className="col-start-1 row-start-1 flex min-w-0 flex-col gap-4 p-4 phone:gap-3 phone:p-3">
        <header className="flex items-start justify-between gap-3 phone:flex-col phone:items-stretch">
          <div className="min-w-0">
            <h1 className="font-semibold text-xl">WhatsApp Marketing</h1>
            <p className="text-slate-500">Campaign broadcasting, contact segmentation, and AiSensy tracking</p>
          </div>
          <QueueButtons queueRun={queueRun} />
        </header>
        <QueueState marketing={marketing} />
        <Tabs label="WhatsApp marketing" tabs={TABS} active={tab} onChange={setTab}>
          <KeptTab isOpen={tab === 'campaigns'}>
            <CampaignsTab marketing={marketing} actions={campaigns} />
          </KeptTab>
          <KeptTab isOpen={tab === 'contacts'}>
            <ContactsTab marketing={marketing} />
          </KeptTab>
          <KeptTab isOpen={tab === 'templates'}>
            <TemplatesTab marketing={marketing} />
          </KeptTab>
          <KeptTab isOpen={tab === 'analytics'}>
            <AnalyticsTab marketing={marketing} />
          </KeptTab>
          <KeptTab isOpen={tab === 'roi'}>
            <AdReturnsTab />
          </KeptTab>
          <KeptTab isOpen={tab === 'settings'}>
            <SettingsTab marketing={marketing} />
          </KeptTab>
        </Tabs>
      </div>
    </div>
  );
}
