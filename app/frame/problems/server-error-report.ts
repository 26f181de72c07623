import { LOST_WRITE_WARNING } from '#app/foundation/service/request.ts';
import { type ProblemReport, UNREACHABLE } from '#app/foundation/ui/messages/problems.ts';
import type { ServerError } from './server-error-watch.ts';

/** The first parts of paths that the screens call by the same name: "bank-statement" is "Bank Statement". */
const AREAS =
  'accounts billing orders dispatch production bank-statement remittance customers products cost-table attendance ' +
  'loyalty complaints dashboard notifications rate-calculator courier-calculator bigship fship offers feedback events ' +
  'business-rules dialer tasks policies order-pipe sheet-layout machine-readings call-analysis call-compliance ' +
  'web-analytics shopify';

const OTHER_NAMES: Readonly<Record<string, string>> = {
  admin: 'Database',
  'app-usage': 'Phone Usage',
  branding: 'Settings',
  'carrier-config': 'Settings',
  'certificate-generator': 'Certificates',
  crm: 'CRM',
  'customer-directory': 'Customers',
  'erp-config': 'Settings',
  hr: 'HR',
  'paper-inventory': 'Paper Stock',
  'product-variations': 'Products',
  rewards: 'Bonus Points',
  'sales-learning': 'Sales Academy',
  'sticker-sheet': 'Sticker',
  support: 'Help',
  'virtual-ceo': 'CEO Report',
  whatsapp: 'WhatsApp',
};

function areaOf(path: string): string {
  const [first = ''] = path.split('/').filter(Boolean);
  if (Object.hasOwn(OTHER_NAMES, first)) return OTHER_NAMES[first] ?? '';
  if (!AREAS.split(' ').includes(first)) return 'Server';
  return first.replaceAll('-', ' ').replace(/\b./g, (letter) => letter.toUpperCase());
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
