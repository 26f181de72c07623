/*
 * Spreads the report over tabs: a daily view with the cards of three departments and the fixed
 * guidance, a tab for each of these departments, and the settings for administrators. The cards
 * share one `actions` object, which joins the tags from `useCardTags` with the marks of `review`.
 * A tag or mark set on one tab thus shows on the daily view too.
 */
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { ErpConfig } from '#app/frame/navigation/erp-config.ts';
import { DepartmentCard } from './cards/department-card.tsx';
import { ProductionCard } from './cards/production-card.tsx';
import { useCardTags } from './cards/use-card-tags.ts';
import { Guidance } from './guidance.tsx';
import type { CeoReport } from './records.ts';
import type { Review } from './review/use-review.ts';

/**
 * The import stands inside the function, so the code of the settings isn't loaded along with the
 * tabs.
 */
const CeoSettingsTab = late(async () => (await import('./settings/ceo-settings-tab.tsx')).CeoSettingsTab);

/**
 * `as const` keeps the ids as literals, so `TabId` follows this list by itself when a tab is
 * added.
 */
const CEO_TABS = [
  { id: 'daily', label: '📋 Daily Schedule' },
  { id: 'accounts', label: '💰 Accounts' },
  { id: 'production', label: '🏭 Production' },
  { id: 'dispatch', label: '📦 Dispatch' },
  { id: 'ceo-settings', label: '⚙️ CEO Settings' },
] as const;

type TabId = (typeof CEO_TABS)[number]['id'];

type ReportTabsProps = { isAdmin: boolean; report: CeoReport; config: ErpConfig | null | undefined; review: Review };

/** The actions by department, and for administrators the rules of the review. */
export function ReportTabs({ isAdmin, report, config, review }: ReportTabsProps) {
  const [tab, setTab] = useListView<TabId>('tab', 'daily');
  const { tags, cardTags, saveCardTag } = useCardTags(config, showMessage);
  const actions = {
    tags,
    cardTags,
    onTagChange: saveCardTag,
    taskActions: review.marks,
    onTaskAction: review.setTaskAction,
  };
  // On `accounts` this holds for that card alone, on `daily` for all three. Their order below
  // matters: the daily grid gives two rows to its second child, which must be production.
  const shows = (id: TabId) => tab === id || tab === 'daily';
  // `isAdmin` is asked twice: the filter hides the tab, and the check in the body keeps the
  // settings from being drawn if `tab` is `ceo-settings` all the same.
  return (
    <Tabs
      label="Departments"
      tabs={CEO_TABS.filter(({ id }) => isAdmin || id !== 'ceo-settings')}
      active={tab}
      onChange={setTab}
    >
      <Boundary view={tab}>
        {tab === 'ceo-settings' ? (
          isAdmin && <CeoSettingsTab />
        ) : (
          <div
            className={
              tab === 'daily'
                ? // In two columns production stands beside the two others.
                  'grid items-start grid-cols-[repeat(auto-fit,minmax(min(520px,100%),1fr))] grid-rows-[auto_1fr] gap-6 phone:gap-3 [&>:nth-child(2)]:row-span-2'
                : 'grid'
            }
          >
            {shows('accounts') && <DepartmentCard department="ACCOUNTS" items={report.accounts} actions={actions} />}
            {shows('production') && <ProductionCard items={report.production} actions={actions} />}
            {shows('dispatch') && <DepartmentCard department="DISPATCH" items={report.dispatch} actions={actions} />}
          </div>
        )}
        {tab === 'daily' && <Guidance />}
      </Boundary>
    </Tabs>
  );
}
