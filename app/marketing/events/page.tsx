/*
 * Draws the events page inside the dashboard shell: the heading, the tabs and the banners for
 * news. The id of the open tab and the news are held above the tabs, so what one tab reports shows
 * in the same banners as the rest. Each tab is told whether it is the open one, and the people tab
 * passes that on to switch its read on.
 */
import { PartyPopper } from 'lucide-react';
import { useState } from 'react';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { PeopleTab } from './people/people-tab.tsx';
import { NewsBanners, useNews } from './use-news.tsx';

/**
 * `late` gets a function that picks the named export out of the module once its dynamic import is
 * there. The people tab, open at first, is imported plainly.
 */
const TemplatesTab = late(async () => (await import('./templates/templates-tab.tsx')).TemplatesTab);
const BrandTab = late(async () => (await import('./brand/brand-tab.tsx')).BrandTab);
const ClientBusinessesTab = late(async () => (await import('./clients/client-businesses-tab.tsx')).ClientBusinessesTab);
const FestivalsTab = late(async () => (await import('./festivals/festivals-tab.tsx')).FestivalsTab);
const HistoryTab = late(async () => (await import('./history/history-tab.tsx')).HistoryTab);

/**
 * `as const` keeps the ids as literal types, so the state in `Events` takes these ids and no other
 * text. Whatever stands as `Content` is given `isOpen` and `news`.
 */
const TABS = [
  { id: 'people', label: 'People', Content: PeopleTab },
  { id: 'templates', label: 'Flyer Templates', Content: TemplatesTab },
  { id: 'brand', label: 'Brand', Content: BrandTab },
  { id: 'clients', label: 'Client Businesses', Content: ClientBusinessesTab },
  { id: 'festivals', label: 'Festivals', Content: FestivalsTab },
  { id: 'history', label: 'History', Content: HistoryTab },
] as const;

export default function EventsPage() {
  return (
    <DashboardShell>
      <Events />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each change of a tab. */
function Events() {
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('people');
  const news = useNews();
  return (
    <div className="mx-auto grid w-full max-w-6xl grid-cols-1">
      <NewsBanners news={news} />
      <div className="col-start-1 row-start-1 flex min-w-0 flex-col gap-4 p-4 phone:p-3">
        <h1 className="flex items-center gap-3 font-semibold text-xl phone:text-base">
          <PartyPopper className="size-6 shrink-0 text-brand" aria-hidden />
          Events — Birthday, Anniversary & Festival Wishes
        </h1>
        <Tabs label="Events" tabs={TABS} active={tab} onChange={setTab}>
          {TABS.map(({ id, Content }) => (
            <KeptTab key={id} isOpen={id === tab}>
              <Content isOpen={id === tab} news={news} />
            </KeptTab>
          ))}
        </Tabs>
      </div>
    </div>
  );
}
