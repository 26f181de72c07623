import { classNames } from '#app/foundation/ui/class-names.ts';
import { type CalculatorTab, useCalculator } from './use-calculator.tsx';

const TABS: { id: CalculatorTab; label: string; isForAdminView?: boolean }[] = [
  { id: 'reverse', label: '↺ Reverse' },
  { id: 'calendar', label: '📅 Calendar' },
  { id: 'rates', label: '⚙ Rates', isForAdminView: true },
  { id: 'history', label: '📋 History' },
  { id: 'clubbing', label: '🤝 Clubbing', isForAdminView: true },
];

/** Stays at the top while the tab under it scrolls. */
export function TabBar() {
  const { tab, pressTab, isAdminView } = useCalculator();
  return (
    <nav
      aria-label="Rate calculator"
      className="layer-page sticky top-(--page-top) flex items-center gap-4 border-slate-200 border-b bg-white px-4 py-2 phone:px-2"
    >
      <h1 className="shrink-0 font-semibold text-base text-slate-900 phone:sr-only">Rate Calc</h1>
      <div className="flex min-w-0 flex-1 flex-wrap gap-1 rounded-lg bg-slate-100 p-1">
        {TABS.filter(({ isForAdminView }) => isAdminView || !isForAdminView).map(({ id, label }) => (
          <button
            key={id}
            type="button"
            aria-pressed={id === tab}
            onClick={() => pressTab(id)}
            className={classNames(
              'min-h-9 min-w-13 flex-1 rounded-md px-1 font-medium text-sm phone:min-h-11 phone:text-xs touch:min-h-11',
              id === tab ? 'bg-white text-brand shadow-sm' : 'text-slate-500 hover:text-slate-900',
            )}
          >
            {label}
          </button>
        ))}
      </div>
    </nav>
  );
}
