/*
 * Lays out the summary of one month: the overall figures first, then a section each for vendors,
 * salaries and commissions. Every section gets its own part of the summary as totals, and the
 * salaries also get the whole summary and the tagging. A single switch sets the look of both the
 * salary and the commission list.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import type { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { AgentCommissions } from './agent-commissions.tsx';
import { ExpenseSection } from './expense-section.tsx';
import type { ExpenseTrackerSummary } from './records.ts';
import { Salaries } from './salaries.tsx';
import type { SalaryTagging } from './use-salary-tagging.ts';

type MonthFiguresProps = {
  summary: ExpenseTrackerSummary;
  /**
   * Taken from the hook's return type, so it follows the hook without a second definition.
   */
  look: ReturnType<typeof useCompactSwitch>;
  tagging: SalaryTagging;
};

export function MonthFigures({ summary, look, tagging }: MonthFiguresProps) {
  // Two separate matters: the screen's layout shapes the cards at the top and shortens a label,
  // while isCompact from the switch shapes the lists below.
  const hasPhoneLayout = useCompactLayout();
  const { isCompact, lookSwitch } = look;
  // The total is shown as it came and not added up from the three sections.
  const { total, vendorExpense, salary, commission } = summary;
  return (
    <>
      <FigureCards
        className="grid-cols-3"
        asLines={hasPhoneLayout}
        figures={[
          { label: hasPhoneLayout ? 'Accrued' : 'Total Accrued Expense', value: formatMoney(total.accrued) },
          { label: 'Paid', value: formatMoney(total.paid), look: 'text-green-700' },
          { label: 'Balance', value: formatMoney(total.balance), look: 'text-red-700' },
        ]}
      />
      {lookSwitch}
      <ExpenseSection title="Vendor / Expense" note="(from Payment Verification)" totals={vendorExpense}>
        {vendorExpense.entries.length === 0 && (
          <p className="text-slate-500">No vendor/expense entries for this month.</p>
        )}
      </ExpenseSection>
      <ExpenseSection title="Salary" totals={salary}>
        <Salaries summary={summary} isCompact={isCompact} tagging={tagging} />
      </ExpenseSection>
      <ExpenseSection title="Commission" totals={commission}>
        <AgentCommissions agents={commission.byAgent} isCompact={isCompact} />
        <p className="text-slate-500 text-xs">Paid/verified via the Commission tab's existing "Mark as Paid" flow.</p>
      </ExpenseSection>
    </>
  );
}
