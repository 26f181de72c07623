import { agencyRates } from './catalog/agency-rates.ts';
import { costSlabs } from './catalog/cost-slabs.ts';
import { costTable } from './catalog/cost-table.ts';
import { marginCheck } from './catalog/margin-check.ts';
import { orderAudits } from './catalog/order-audits.ts';
import { products } from './catalog/products.ts';
import { profitability } from './catalog/profitability.ts';
import { rateCalculator } from './catalog/rate-calculator.ts';
import { rateCalendar } from './catalog/rate-calendar.ts';
import { rateHistory } from './catalog/rate-history.ts';
import { rateQuotes } from './catalog/rate-quotes.ts';
import { activity } from './frame/activity.ts';
import { appUsage } from './frame/app-usage.ts';
import { auth } from './frame/auth.ts';
import { branding } from './frame/branding.ts';
import { dialer } from './frame/dialer.ts';
import { erpConfig } from './frame/erp-config.ts';
import { notifications } from './frame/notifications.ts';
import { ownerPowers } from './frame/owner-powers.ts';
import { phoneCalls } from './frame/phone-calls.ts';
import { policies } from './frame/policies.ts';
import { rewards } from './frame/rewards.ts';
import { shopify } from './frame/shopify.ts';
import { support } from './frame/support.ts';
import { virtualCeo } from './frame/virtual-ceo.ts';
import { webAnalytics } from './frame/web-analytics.ts';
import type { Family } from './service.ts';

/** Every family of the service that the sandbox answers. */
export const families: readonly Family[] = [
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
