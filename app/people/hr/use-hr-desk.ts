import { useState } from 'react';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { IncentivePlan, TermsVersion } from '#app/people/employees/records.ts';
import { useTaskUsers } from '#app/people/tasks/use-task-users.ts';
import { NEW_KRA } from './kra-card.tsx';
import { NEW_LEAVE } from './leave-card.tsx';

export const INCOMPLETE = 'Employee code, name, designation and base salary are required.';

/** What the whole screen shares, whichever employee is open. */
export function useHrDesk() {
  const [error, setError] = useState<string | null>(null);
  // They outlive the record: the same leave is often entered for one employee after another.
  const [newKra, setNewKra] = useState(NEW_KRA);
  const [newLeave, setNewLeave] = useState(NEW_LEAVE);
  return {
    error,
    setError,
    newKra,
    setNewKra,
    newLeave,
    setNewLeave,
    plans: useServiceData('/hr/incentive-plans', { accept: asPlainList<IncentivePlan> }),
    terms: useServiceData('/hr/terms', { accept: asPlainList<TermsVersion> }),
    staff: useTaskUsers(),
  };
}

export type HrDesk = ReturnType<typeof useHrDesk>;
