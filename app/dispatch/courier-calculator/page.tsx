/*
 * Puts the calculator and the history of calculations on one page under two tabs. Products and
 * platforms are loaded here together and handed down, while the history is asked for only once its
 * tab is open. Admins also get the platform settings above the form, and what they save flows back
 * into the platforms that the form uses.
 */
import { useState } from 'react';
import { useProducts } from '#app/business/products/use-products.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTogether } from '#app/foundation/service/use-together.ts';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { CalculatorTab } from './calculator-tab.tsx';
import { useCalculationHistory } from './history/use-calculation-history.ts';
import { PlatformSettings } from './platform-settings.tsx';
import { PLATFORMS_PATH, readPlatforms } from './records.ts';

/**
 * Imported when needed, so the history's components needn't come with the page's first code.
 */
const HistoryTab = late(async () => (await import('./history/history-tab.tsx')).HistoryTab);

/**
 * The constant type lets the tab state below accept just these two ids.
 */
const TABS = [
  { id: 'calculator', label: 'Calculator' },
  { id: 'history', label: 'History' },
] as const;

export default function CourierCalculatorPage() {
  return (
    <DashboardShell>
      <CourierCalculator />
    </DashboardShell>
  );
}

function CourierCalculator() {
  const role = useSessionUser()?.role;
  const isAdmin = role === 'ADMIN';
  // Kept under its own name besides going into loads, because a save in the settings changes or
  // reloads the platforms alone.
  const platforms = useServiceData(PLATFORMS_PATH, { accept: readPlatforms });
  const loads = useTogether({ products: useProducts(), platforms });
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('calculator');
  const history = useCalculationHistory(tab === 'history');
  const openTab = (id: typeof tab) => {
    // The variable tab keeps its old value until the next render. The check below is therefore
    // true only when History is pressed while already open, which asks for fresh data.
    setTab(id);
    // Opened, it loads by itself.
    if (id === 'history' && tab === 'history') history.reload();
  };

  // While the role is still unknown, room is held for the settings as for an admin; once another
  // role is known, it isn't. If a save brings no list back, the platforms are loaded again.
  return (
    <Tabs title="Courier Calculator" label="Courier calculator" tabs={TABS} active={tab} onChange={openTab}>
      <div className="mx-auto flex w-full max-w-7xl flex-col gap-3 p-4 phone:p-3">
        {loads.error && (
          <RetryNotice busy={loads.isReloading} onRetry={loads.reload}>
            Could not load products or platforms. Refresh to try again.
          </RetryNotice>
        )}
        <KeptTab isOpen={tab === 'calculator'}>
          <CalculatorTab products={loads.data?.products} platforms={loads.data?.platforms}>
            <LatePlace name="courier platforms" isComing={(!role || isAdmin) && !loads.data && !loads.error}>
              {isAdmin && loads.data && (
                <PlatformSettings
                  platforms={loads.data.platforms}
                  onSaved={(saved) => (saved ? platforms.change(() => saved) : platforms.reload())}
                />
              )}
            </LatePlace>
          </CalculatorTab>
        </KeptTab>
        <KeptTab isOpen={tab === 'history'}>
          <HistoryTab history={history} isAdmin={isAdmin} />
        </KeptTab>
      </div>
    </Tabs>
  );
}
