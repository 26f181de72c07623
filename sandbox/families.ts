import { activity } from './families/activity.ts';
import { agencyRates } from './families/agency-rates.ts';
import { appUsage } from './families/app-usage.ts';
import { auth } from './families/auth.ts';
import { branding } from './families/branding.ts';
import { costSlabs } from './families/cost-slabs.ts';
import { costTable } from './families/cost-table.ts';
import { dialer } from './families/dialer.ts';
import { erpConfig } from './families/erp-config.ts';
import { marginCheck } from './families/margin-check.ts';
import { notifications } from './families/notifications.ts';
import { orderAudits } from './families/order-audits.ts';
import { ownerPowers } from './families/owner-powers.ts';
import { phoneCalls } from './families/phone-calls.ts';
import { policies } from './families/policies.ts';
import { products } from './families/products.ts';
import { profitability } from './families/profitability.ts';
import { rateCalculator } from './families/rate-calculator.ts';
import { rateCalendar } from './families/rate-calendar.ts';
import { rateHistory } from './families/rate-history.ts';
import { rateQuotes } from './families/rate-quotes.ts';
import { rewards } from './families/rewards.ts';
import { shopify } from './families/shopify.ts';
import { support } from './families/support.ts';
import { virtualCeo } from './families/virtual-ceo.ts';
import { webAnalytics } from './families/web-analytics.ts';
import type { Family } from './sandbox.ts';

/** Every family of the service that the sandbox answers. A function, since families and sandbox import each other. */
export const families = (): Family[] => [
  auth,
  branding,
  notifications,
  appUsage,
  phoneCalls,
  ownerPowers,
  policies,
  costTable,
  costSlabs,
  marginCheck,
  agencyRates,
  orderAudits,
  profitability,
  products,
  rateCalculator,
  rateQuotes,
  rateHistory,
  rateCalendar,
  activity,
  dialer,
  erpConfig,
  rewards,
  shopify,
  support,
  virtualCeo,
  webAnalytics,
];
