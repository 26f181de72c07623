import type { IncentivePlan, SalaryBreakdown } from '#app/people/employees/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { commissionSheet } from '#sandbox/business/commission-sheets.ts';
import type { StoredEmployee } from '#sandbox/business/samples-of-employees.ts';
import type { Store } from '#sandbox/service.ts';

export const samplePlans = (): IncentivePlan[] => [
  { id: 'plan-1', label: 'Plan A', monthlyTarget: 300_000, incentivePct: 2 },
];

/** What a plan adds to the salary of a month; nothing for an employee without one. */
export type Incentive = Pick<
  SalaryBreakdown,
  'incentivePlanLabel' | 'monthSales' | 'monthlyTarget' | 'targetAchieved' | 'incentivePct' | 'incentiveAmount'
>;

/** The percentage is of what was really sold, as the commission sheet of the month counts it. */
export function incentivesOf(store: Store): (employee: StoredEmployee, month: string) => Incentive {
  const plans = store.use(samplePlans);
  const books = commissionBooks(store);
  return ({ incentivePlanId, userId }, month) => {
    const plan = plans.find(({ id }) => id === incentivePlanId);
    if (!plan) return {};
    const agent = books.agents.find(({ id }) => id === userId);
    const monthSales = agent ? commissionSheet(books, agent, month).saleTotal : 0;
    return {
      incentivePlanLabel: plan.label,
      monthSales,
      monthlyTarget: plan.monthlyTarget,
      targetAchieved: monthSales >= plan.monthlyTarget,
      incentivePct: plan.incentivePct,
      incentiveAmount: round((monthSales * plan.incentivePct) / 100),
    };
  };
}
