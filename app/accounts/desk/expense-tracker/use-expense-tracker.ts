import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type ExpenseTrackerSummary, readSummary } from './records.ts';

export type ExpenseTracker = ReturnType<typeof useExpenseTracker>;

/** The expenses of a month, "2027-01". `summary` is what came last, perhaps of another month, while they fail to load. */
export function useExpenseTracker(month: string, isOpen: boolean) {
  const [year = '', monthNumber] = month.split('-');
  const query = new URLSearchParams({ year, month: String(Number(monthNumber)) });
  const load = useServiceData(`/accounts/expense-tracker?${query}`, {
    enabled: isOpen,
    on401: 'refuse',
    accept: readSummary,
  });
  const [summary, setSummary] = useState<ExpenseTrackerSummary>();
  if (load.data && load.data !== summary) setSummary(load.data);
  return { ...load, summary };
}
