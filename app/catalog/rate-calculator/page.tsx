/*
 * Shows the rate calculator inside the dashboard, one tab at a time. CalculatorProvider has to
 * enclose both the tab bar and ActiveTab, since the open tab is read from its context.
 */
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { ReverseForm } from './reverse/reverse-form.tsx';
import { TabBar } from './tab-bar.tsx';
import { CalculatorProvider, useCalculator } from './use-calculator.tsx';

/**
 * These four are imported dynamically, apart from the page's own code; ReverseForm is a static
 * import and comes with it.
 */
const CalendarForm = late(async () => (await import('./calendar/calendar-form.tsx')).CalendarForm);
const RatesTab = late(async () => (await import('./rates/rates-tab.tsx')).RatesTab);
const HistoryTab = late(async () => (await import('./history/history-tab.tsx')).HistoryTab);
const ClubbingTab = late(async () => (await import('./clubbing/clubbing-tab.tsx')).ClubbingTab);

export default function RateCalculatorPage() {
  return (
    <DashboardShell>
      <CalculatorProvider>
        <TabBar>
          <div className="mx-auto w-full max-w-7xl p-4 phone:p-3">
            <ActiveTab />
          </div>
        </TabBar>
      </CalculatorProvider>
    </DashboardShell>
  );
}

/**
 * Changing the tab unmounts the form before it, so whatever should outlast the change can't live
 * in that form's own state.
 */
function ActiveTab() {
  const { tab } = useCalculator();
  switch (tab) {
    case 'reverse':
      return <ReverseForm />;
    case 'calendar':
      return <CalendarForm />;
    case 'rates':
      return <RatesTab />;
    case 'history':
      return <HistoryTab />;
    case 'clubbing':
      return <ClubbingTab />;
  }
}
