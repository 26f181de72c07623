/*
 * Draws the tab strip of the calculator around its content. The shown tab and the handler for a
 * press come from `useCalculator`, so nothing is kept here; `TABS` sets the order.
 */
import type { ReactNode } from 'react';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { type CalculatorTab, useCalculator } from './use-calculator.tsx';

const TABS: { id: CalculatorTab; label: string; isForAdminView?: boolean }[] = [
  { id: 'reverse', label: '↺ Reverse' },
  { id: 'calendar', label: '📅 Calendar' },
  { id: 'rates', label: '⚙ Rates', isForAdminView: true },
  { id: 'history', label: '📋 History' },
  { id: 'clubbing', label: '🤝 Clubbing', isForAdminView: true },
];

/** Stays at the top while the tab under it scrolls. */
export function TabBar({ children }: { children: ReactNode }) {
  const { tab, pressTab, isAdminView } = useCalculator();
  // Without the admin view, Reverse, Calendar and History remain. This leaves out the buttons
  // only; the current `tab` is not changed.
  const tabs = TABS.filter(({ isForAdminView }) => isAdminView || !isForAdminView);
  return (
    <Tabs title="Rate Calc" label="Rate calculator" tabs={tabs} active={tab} onChange={pressTab}>
      {children}
    </Tabs>
  );
}
