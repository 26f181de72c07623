import { readPlain } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { YearMonth } from './month-boxes.tsx';
import type { SalaryBreakdown } from './records.ts';

/**
 * What an employee's month comes to; nothing while there is no attendance, which the service answers with a refusal.
 * `failure` is a load that really failed.
 */
export function useMonthSalary(employeeId: string, { year, month }: YearMonth, version = 0) {
  const path = `/hr/employees/${encodeURIComponent(employeeId)}/salary?year=${year}&month=${month}`;
  const load = useServiceData<SalaryBreakdown | null>(path, { accept: readPlain, key: [version], keepPrevious: path });
  const status = load.error?.status ?? null;
  const isMissing = load.error !== null && status !== null && status >= 400 && status < 500;
  return {
    data: isMissing ? null : load.data,
    failure: load.error && !isMissing ? load : null,
    isLoading: load.isLoading,
    reload: load.reload,
  };
}
