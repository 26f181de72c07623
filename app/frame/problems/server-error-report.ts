import { LOST_WRITE_WARNING } from '#app/foundation/service/request.ts';
import type { ProblemReport } from '#app/foundation/ui/problems.ts';
import type { ServerError } from './server-error-watch.ts';

/** What the first part of a path is called on the screens. */
const AREA_NAMES = new Map([
  ['accounts', 'Accounts'],
  ['billing', 'Billing'],
  ['orders', 'Orders'],
  ['dispatch', 'Dispatch'],
  ['production', 'Production'],
  ['bank-statement', 'Bank Statement'],
  ['remittance', 'Remittance'],
  ['customers', 'Customers'],
  ['customer-directory', 'Customers'],
  ['products', 'Products'],
  ['cost-table', 'Cost Table'],
  ['hr', 'HR'],
  ['attendance', 'Attendance'],
  ['loyalty', 'Loyalty'],
  ['complaints', 'Complaints'],
  ['dashboard', 'Dashboard'],
  ['notifications', 'Notifications'],
  ['rate-calculator', 'Rate Calculator'],
  ['courier-calculator', 'Courier Calculator'],
  ['bigship', 'Bigship'],
  ['fship', 'Fship'],
  ['erp-config', 'Settings'],
]);

const ADVICE = 'Please try again. If it keeps happening, tell the admin.';

/** Words a failed request for the problem bar. `time` is when it failed, as a person reads it. */
export function describeServerError({ path, method, status, isLost }: ServerError, time: string): ProblemReport {
  const saveFailed = method !== 'GET';
  const common = { kind: 'server', saveFailed, ttlMs: 20_000 };
  if (status === null) {
    return {
      ...common,
      key: 'server|unreachable',
      title: "Can't reach the server — check your internet connection.",
      detail: `Last at ${time}. ${ADVICE}`,
      warning: isLost ? LOST_WRITE_WARNING : undefined,
    };
  }
  const area = AREA_NAMES.get(path.split('/').find(Boolean) ?? '') ?? 'Server';
  return {
    ...common,
    key: `server|${method} ${path} ${status}`,
    title: saveFailed ? `Server error — this action did NOT save (${area})` : `Server error — couldn't load ${area}`,
    detail: `${path} (error ${status}) · ${time}. ${ADVICE}`,
  };
}
