/*
 * Draws the loyalty page: a header with three buttons above a tab for the customers and one for
 * bonus points. Loyalty holds the chosen tab, whether the tests and the settings are open, and the
 * reminder, and hands all of these to CustomersTab. Because they are held above the tabs, they
 * outlast a change of tab.
 */
import { Award, FlaskConical, Gift, Send, Settings } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { CUSTOMERS_PATH } from './customers/customer-list.tsx';
import { CustomersTab } from './customers/customers-tab.tsx';
import { useReminder } from './customers/use-reminder.ts';

/**
 * The dynamic import gives the whole module, while `late` is to get the component itself, so it is
 * picked by its name.
 */
const BonusPointsTab = late(async () => (await import('./bonus-points/bonus-points-tab.tsx')).BonusPointsTab);

type Tab = 'customers' | 'bonus';

/**
 * `as const` keeps each id a literal; as a plain string it wouldn't fit the Tab that `setTab`
 * takes. TabLabel can be used here, above its declaration, because function declarations are
 * hoisted.
 */
const TABS = [
  { id: 'customers' as const, label: <TabLabel Glyph={Gift} text="Customer Loyalty" /> },
  { id: 'bonus' as const, label: <TabLabel Glyph={Award} text="Bonus Points" /> },
];

/**
 * Takes the path from the customer list instead of writing it out a second time.
 */
export const handle = { firstPath: CUSTOMERS_PATH };

export default function LoyaltyPage() {
  return (
    <DashboardShell>
      <Loyalty />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each change of a tab. */
function Loyalty() {
  useStackedTables();
  const [tab, setTab] = useState<Tab>('customers');
  const [hasTests, setHasTests] = useState(false);
  const [hasSettings, setHasSettings] = useState(false);
  const reminder = useReminder();

  return (
    <div className="mx-auto flex w-full max-w-6xl flex-col gap-4 p-4 phone:p-3">
      <header className="flex flex-wrap items-center justify-between gap-3">
        <div className="flex min-w-0 items-start gap-3">
          <Gift className="mt-0.5 size-6 shrink-0 text-brand" aria-hidden />
          <div className="min-w-0">
            <h1 className="font-semibold text-xl">Loyalty Reward Points</h1>
            <p className="text-slate-500">Look up a customer's wallet by phone, or tune earn/redeem settings</p>
          </div>
        </div>
        {/* What they open or tell stands among the customers. */}
        <div className="flex flex-wrap gap-2 phone:w-full phone:[&>button]:flex-auto phone:[&>button]:px-1.5">
          <Button
            boxes="unused"
            small
            busy={reminder.isSending}
            onClick={async () => {
              // `ask` gives true as soon as the sending starts, so the customers come to the front
              // while it still runs. After a no, the tab stays as it was.
              if (await reminder.ask()) setTab('customers');
            }}
          >
            {!reminder.isSending && <Send className="size-4" aria-hidden />} Bulk send reminder
          </Button>
          <Button
            boxes="unused"
            small
            aria-expanded={hasTests}
            onClick={() => {
              setHasTests(!hasTests);
              // `hasTests` still has its value from before the click, so `!hasTests` means that
              // the tests are being opened. Hiding them from the bonus tab leaves that tab in
              // front.
              if (!hasTests) setTab('customers');
            }}
          >
            <FlaskConical className="size-4" aria-hidden /> {hasTests ? 'Hide test mode' : 'Test mode'}
          </Button>
          <Button
            boxes="unused"
            small
            aria-expanded={hasSettings}
            onClick={() => {
              setHasSettings(!hasSettings);
              // As with the tests, only opening changes the tab. The two are switched separately,
              // so both can be open at once.
              if (!hasSettings) setTab('customers');
            }}
          >
            <Settings className="size-4" aria-hidden /> {hasSettings ? 'Hide settings' : 'Settings'}
          </Button>
        </div>
      </header>
      <Tabs label="Loyalty" tabs={TABS} active={tab} onChange={setTab} phoneColumns>
        <KeptTab isOpen={tab === 'customers'}>
          <CustomersTab
            isOpen={tab === 'customers'}
            reminder={reminder}
            hasTests={hasTests}
            hasSettings={hasSettings}
          />
        </KeptTab>
        <KeptTab isOpen={tab === 'bonus'}>
          <BonusPointsTab isOpen={tab === 'bonus'} />
        </KeptTab>
      </Tabs>
    </div>
  );
}

function TabLabel({ Glyph, text }: { Glyph: typeof Gift; text: string }) {
  return (
    <>
      <Glyph className="size-4 shrink-0" aria-hidden /> {text}
    </>
  );
}
