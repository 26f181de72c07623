import { LOST_WRITE_WARNING } from '#app/foundation/service/request.ts';
import { type ProblemReport, UNREACHABLE } from '#app/foundation/ui/messages/problems.ts';
import { SCREENS } from '#app/frame/navigation/links.ts';
import type { ServerError } from './server-error-watch.ts';

/** By the first part of the path: what no link of the navigation leads to, or is called otherwise there. */
const OTHER_AREAS: Readonly<Record<string, string>> = {
  admin: 'Database',
  bigship: 'Bigship',
  branding: 'Settings',
  'business-rules': 'Business Rules',
  'call-analysis': 'Call Analysis',
  'carrier-config': 'Settings',
  customers: 'Customers',
  'erp-config': 'Settings',
  fship: 'Fship',
  notifications: 'Notifications',
  'product-variations': 'Products',
  products: 'Products',
  remittance: 'Remittance',
  rewards: 'Bonus Points',
  support: 'Help',
  whatsapp: 'WhatsApp',
};

/** A path of the service mostly begins like the address of the screen that it is for. */
function areaOf(path: string): string {
  const [first = ''] = path.split('/').filter(Boolean);
  if (Object.hasOwn(OTHER_AREAS, first)) return OTHER_AREAS[first] ?? '';
  return SCREENS.find(({ href }) => href === `/${first}`)?.label ?? 'Server';
}

const ADVICE = 'Please try again. If it keeps happening, tell the admin.';

/** Words a failed request for the problem bar. `time` is when it failed, as a person reads it. */
export function describeServerError({ path, method, status, isLost }: ServerError, time: string): ProblemReport {
  const saveFailed = method !== 'GET';
  const common = { kind: 'server', saveFailed, ttlMs: 20_000 };
  if (status === null) {
    return {
      ...common,
      key: UNREACHABLE,
      title: "Can't reach the server — check your internet connection.",
      detail: `Last at ${time}. ${ADVICE}`,
      warning: isLost ? LOST_WRITE_WARNING : undefined,
    };
  }
  const area = areaOf(path);
  return {
    ...common,
    key: `server|${method} ${path} ${status}`,
    title: saveFailed ? `Server error — this action did NOT save (${area})` : `Server error — couldn't load ${area}`,
    detail: `${path} (error ${status}) · ${time}. ${ADVICE}`,
  };
}
