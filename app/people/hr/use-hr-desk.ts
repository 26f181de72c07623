/*
 * Gathers in one hook the page's error handling, the incentive plans, the terms and the staff
 * list, so that the parts of the screen can be handed a single object.
 */
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { IncentivePlan, TermsVersion } from '#app/people/employees/records.ts';
import { usePageErrors } from '#app/people/employees/use-errors-of.ts';
import { useTaskUsers } from '#app/people/tasks/use-task-users.ts';

export const INCOMPLETE = 'Employee code, name, designation and base salary are required.';

/** What the whole screen shares, whichever employee is open. */
export function useHrDesk() {
  return {
    ...usePageErrors('HR'),
    plans: useServiceData('/hr/incentive-plans', { accept: asPlainList<IncentivePlan> }),
    terms: useServiceData('/hr/terms', { accept: asPlainList<TermsVersion> }),
    staff: useTaskUsers(),
  };
}

/**
 * Derived from the hook, so a new entry there reaches the type by itself.
 */
export type HrDesk = ReturnType<typeof useHrDesk>;
