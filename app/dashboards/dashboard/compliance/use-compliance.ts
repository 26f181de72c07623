import { useState } from 'react';
import type { AssignedMonth } from '#app/business/calls/assigned-month.ts';
import { readPlainList } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { type ComplianceDashboard, readDashboard, readTeamStats, type TeamCallStats } from './records.ts';

/** How the agents keep to the calling rules, over all time or in one month. */
export function useCompliance(user: StoredUser | null | undefined) {
  const [month, setMonth] = useState('');
  const options = { on401: 'refuse', keepPrevious: true } as const;
  const path = (name: string) =>
    user ? `/call-compliance/${name}${month && `?month=${encodeURIComponent(month)}`}` : null;
  return {
    month,
    setMonth,
    contacts: useServiceData<ComplianceDashboard | null, ComplianceDashboard>(path('dashboard'), {
      ...options,
      accept: readDashboard,
    }),
    own: useServiceData(path('my-stats'), options),
    team: useServiceData<TeamCallStats | null, Required<TeamCallStats>>(path('team-stats'), {
      ...options,
      accept: readTeamStats,
    }),
  };
}

export type Compliance = ReturnType<typeof useCompliance>;

/** The months that can be chosen. They are asked for once the page has its figures. */
export function useComplianceMonths(): AssignedMonth[] {
  const months = useServiceData<AssignedMonth[], AssignedMonth[]>('/call-compliance/months', {
    on401: 'refuse',
    accept: readPlainList,
  });
  return months.data ?? [];
}
