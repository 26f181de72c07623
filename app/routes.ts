/*
 * Ties the addresses of the app to the page files that answer them, as React Router's route
 * config. Two flat lists are built first, then each goes under its own layout, which wraps the
 * pages without adding a segment to their addresses. A route takes its id from its file unless one
 * is given, so a file that serves two addresses needs an id of its own for the second: `home.tsx`
 * and `not-found.tsx` are such files. The showcase routes drop out when `NODE_ENV` is production
 * and `SHOWCASE` is unset or empty, which is settled as this module loads.
 */
import { index, layout, type RouteConfig, route } from '@react-router/dev/routes';

/** Every address of the product and the file of its page. */
const PRODUCT = [
  index('frame/entry/home.tsx'),
  route('shop', 'frame/entry/home.tsx', { id: 'shop' }),
  route('login', 'frame/entry/login.tsx'),
  route('signup', 'frame/entry/signup.tsx'),
  route('forgot-password', 'frame/entry/forgot-password.tsx'),
  route('reset-password/:token', 'frame/entry/reset-password.tsx'),
  route('dashboard', 'dashboards/dashboard/page.tsx'),

  route('cost-table', 'catalog/cost-table/page.tsx'),
  route('rate-calculator', 'catalog/rate-calculator/page.tsx'),

  route('orders', 'orders/list/page.tsx'),
  route('orders/create', 'orders/create/page.tsx'),
  route('orders/edit', 'orders/edit/page.tsx'),
  route('orders/super-edit', 'orders/super-edit/page.tsx'),
  route('orders/upsell', 'orders/upsell/page.tsx'),
  route('shopify', 'orders/shop-inbox/page.tsx'),
  route('shopify/review', 'orders/shop-review/page.tsx'),
  route('customer-directory', 'orders/customer-directory/page.tsx'),

  route('production', 'production/board/page.tsx'),
  route('paper-inventory', 'production/paper-inventory/page.tsx'),
  route('machine-readings', 'production/machine-readings/page.tsx'),

  route('dispatch', 'dispatch/desk/page.tsx'),
  route('parcel-booking', 'dispatch/parcel-booking/page.tsx'),
  route('courier-calculator', 'dispatch/courier-calculator/page.tsx'),
  route('remittance-import', 'dispatch/remittance/page.tsx'),

  route('accounts', 'accounts/desk/page.tsx'),

  route('billing', 'billing/page/page.tsx'),
  route('bank-statement', 'billing/bank-statement/page.tsx'),
  route('reports', 'billing/reports/page.tsx'),

  route('crm', 'sales/leads/page.tsx'),
  route('crm/phone', 'sales/phone/page.tsx'),
  route('crm/not-contacted', 'sales/not-contacted/page.tsx'),
  route('dialer', 'sales/dialer/page.tsx'),
  route('call-analysis', 'sales/call-analysis/page.tsx'),
  route('call-analysis/history', 'sales/call-analysis/history/page.tsx'),
  route('call-analysis/leaderboard', 'sales/call-analysis/leaderboard/page.tsx'),
  route('call-compliance', 'sales/call-compliance/page.tsx'),
  route('app-usage', 'sales/phone-usage/page.tsx'),
  route('sales-learning', 'sales/academy/page.tsx'),
  route('admin/sales-learning', 'sales/academy/manage/page.tsx'),

  route('order-pipe', 'order-pipe/page.tsx'),

  route('sheet-layout', 'layout-tools/sheet-layout/page.tsx'),
  route('sticker-sheet', 'layout-tools/sticker-sheet/page.tsx'),
  route('design-studio', 'layout-tools/design-prompt/page.tsx'),

  route('virtual-ceo', 'dashboards/ceo-report/page.tsx'),

  route('hr', 'people/hr/page.tsx'),
  route('attendance', 'people/attendance/page.tsx'),
  route('salary-commission', 'people/salary/page.tsx'),
  route('tasks', 'people/tasks/page.tsx'),
  route('admin/activity', 'people/activity/page.tsx'),
  route('policies', 'people/policies/page.tsx'),

  route('marketing', 'marketing/broadcasts/page.tsx'),
  route('loyalty', 'marketing/loyalty/page.tsx'),
  route('offers', 'marketing/offers/page.tsx'),
  route('events', 'marketing/events/page.tsx'),
  route('certificate-generator', 'marketing/certificates/page.tsx'),
  route('complaints', 'marketing/complaints/board/page.tsx'),
  route('complaints/new', 'marketing/complaints/new-ticket/page.tsx'),
  route('complaints/:id', 'marketing/complaints/ticket/page.tsx'),
  route('feedback', 'marketing/feedback/page.tsx'),
  route('storefront', 'marketing/storefront/page.tsx'),
  route('web-analytics', 'marketing/web-analytics/page.tsx'),

  route('settings', 'admin/settings/page.tsx'),
  route('business-rules', 'admin/business-rules/page.tsx'),
  route('admin/database', 'admin/database/page.tsx'),
  route('help', 'admin/help/page.tsx'),

  route('get-app', 'frame/get-app/page.tsx'),
  route('support', 'marketing/complaints/customer-form/page.tsx'),
  route('hr-agreement/:token', 'people/agreement/page.tsx'),

  // Every shared widget in all its states, and every animated icon: for those who build the product, and its tests.
  ...(process.env.NODE_ENV === 'production' && !process.env.SHOWCASE
    ? []
    : [route('showcase', 'showcase/page.tsx'), route('showcase/icons', 'icons/showcase/page.tsx')]),

  route('404', 'frame/entry/not-found.tsx', { id: '404' }),
  route('*', 'frame/entry/not-found.tsx', { id: 'unknown' }),
];

/** The public site, for other printing businesses. */
const SITE = [
  route('suite', 'site/home/page.tsx'),
  route('suite/features', 'site/features/page.tsx'),
  route('suite/pricing', 'site/pricing/page.tsx'),
  route('suite/faq', 'site/faq/page.tsx'),
  route('suite/about', 'site/about/page.tsx'),
  route('suite/start-free', 'site/start-free/page.tsx'),
];

/**
 * The same route entries in one flat list, the product's first, without the layouts around them.
 * The spread copies references, so an entry changed here changes in the route config too. The
 * showcase pages are in it only when the condition above let them in, while 404 and the catch-all
 * always are. Its paths are patterns and not ready addresses: `reset-password/:token` and
 * `complaints/:id` need a value first, `*` stands for whatever no other route matches, and the
 * index entry has no path at all. Code that walks the list has to reckon with these.
 */
export const PAGES = [...PRODUCT, ...SITE];

/** Each of the two has its own styles, and what stands around its pages. */
export default [
  layout('frame/product-layout.tsx', PRODUCT),
  layout('site/site-layout.tsx', SITE),
] satisfies RouteConfig;
