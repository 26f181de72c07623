/*
 * Shows the sticker sheet generator and the calendar layout as two tabs of one dashboard page,
 * with the stickers open at first. The id of the open tab is the only state here. Its type comes
 * from `TABS`, but each id there also needs a `KeptTab` that compares with it, or its tab would
 * show nothing.
 */
import { useState } from 'react';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { StickerSheetGenerator } from './sticker-sheet-generator.tsx';

/**
 * The dynamic import lets the calendar's code load apart from this page's own.
 */
const CalendarLayoutTab = late(async () => (await import('../calendar/calendar-layout-tab.tsx')).CalendarLayoutTab);

const TABS = [
  { id: 'stickers', label: 'Sticker Sheet' },
  { id: 'calendar', label: 'Calendar Layout' },
] as const;

export default function StickerSheetPage() {
  return (
    <DashboardShell>
      <StickerSheetTabs />
    </DashboardShell>
  );
}

function StickerSheetTabs() {
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('stickers');
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <Tabs label="Sheets" tabs={TABS} active={tab} onChange={setTab} phoneColumns>
        <KeptTab isOpen={tab === 'stickers'}>
          <div className="flex flex-col gap-4 phone:gap-3">
            <StickerSheetGenerator />
          </div>
        </KeptTab>
        <KeptTab isOpen={tab === 'calendar'}>
          <div className="flex flex-col gap-4 phone:gap-3">
            <CalendarLayoutTab />
          </div>
        </KeptTab>
      </Tabs>
    </div>
  );
}
