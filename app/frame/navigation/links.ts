import type { GlyphName } from '#app/frame/shell/glyphs.tsx';

/** A screen as the navigation offers it. */
export type ScreenLink = {
  label: string;
  href: string;
  glyph: GlyphName;
  /** The module whose access settings decide on the screen. Without one, no setting hides it. */
  module?: string;
};

/** Every screen of the navigation, in the administrators' order. */
const ADMIN_LINKS = [
  { label: 'Dashboard', href: '/dashboard', glyph: 'layout-dashboard', module: 'dashboard' },
  { label: 'Orders', href: '/orders', glyph: 'shopping-cart', module: 'orders' },
  { label: 'Shopify', href: '/shopify', glyph: 'shopping-bag' },
  { label: 'Parcel Booking', href: '/parcel-booking', glyph: 'package-plus' },
  { label: 'Accounts', href: '/accounts', glyph: 'dollar-sign', module: 'accounts' },
  { label: 'Billing', href: '/billing', glyph: 'receipt' },
  { label: 'Production', href: '/production', glyph: 'package', module: 'production' },
  { label: 'Dispatch', href: '/dispatch', glyph: 'truck', module: 'dispatch' },
  { label: 'Tasks', href: '/tasks', glyph: 'check-square', module: 'tasks' },
  { label: 'Courier Calculator', href: '/courier-calculator', glyph: 'calculator' },
  { label: 'Paper Stock', href: '/paper-inventory', glyph: 'archive', module: 'paper-stock' },
  { label: 'Sticker', href: '/sticker-sheet', glyph: 'layers', module: 'sticker' },
  { label: 'Sheet Layout', href: '/sheet-layout', glyph: 'grid', module: 'sheet-layout' },
  { label: 'Certificates', href: '/certificate-generator', glyph: 'award' },
  { label: 'Events', href: '/events', glyph: 'party-popper' },
  { label: 'Machine Readings', href: '/machine-readings', glyph: 'gauge' },
  { label: 'Rate Calculator', href: '/rate-calculator', glyph: 'printer', module: 'rate-calculator' },
  { label: 'Cost Table', href: '/cost-table', glyph: 'table-2', module: 'cost-table' },
  { label: 'Database', href: '/admin/database', glyph: 'database', module: 'database' },
  { label: 'CEO Report', href: '/virtual-ceo', glyph: 'bot', module: 'virtual-ceo' },
  { label: 'Calls', href: '/call-analysis', glyph: 'phone' },
  { label: 'Storefront', href: '/storefront', glyph: 'printer', module: 'storefront' },
  { label: 'Customers', href: '/customer-directory', glyph: 'users', module: 'customers' },
  { label: 'COD Remittance', href: '/remittance-import', glyph: 'package-check', module: 'remittance-import' },
  { label: 'Bank Statement', href: '/bank-statement', glyph: 'landmark', module: 'bank-statement' },
  { label: 'Marketing', href: '/marketing', glyph: 'megaphone', module: 'marketing' },
  { label: 'Web Analytics', href: '/web-analytics', glyph: 'trending-up' },
  { label: 'Design', href: '/design-studio', glyph: 'palette', module: 'design' },
  { label: 'Reports', href: '/reports', glyph: 'file-spreadsheet', module: 'reports' },
  { label: 'CRM', href: '/crm', glyph: 'bar-chart-2', module: 'crm' },
  { label: 'Phone', href: '/crm/phone', glyph: 'phone', module: 'crm' },
  { label: 'Dialer', href: '/dialer', glyph: 'phone-outgoing', module: 'dialer' },
  { label: 'Call Compliance', href: '/call-compliance', glyph: 'phone-call' },
  { label: 'Sales Academy', href: '/sales-learning', glyph: 'book-open', module: 'sales-learning' },
  { label: 'Manage Academy', href: '/admin/sales-learning', glyph: 'book-open', module: 'manage-academy' },
  { label: 'Loyalty', href: '/loyalty', glyph: 'gift', module: 'loyalty' },
  { label: 'Complaints', href: '/complaints', glyph: 'message-square-warning' },
  { label: 'Feedback', href: '/feedback', glyph: 'thumbs-up' },
  { label: 'Policies', href: '/policies', glyph: 'file-text' },
  { label: 'Offers', href: '/offers', glyph: 'ticket-percent' },
  { label: 'Settings', href: '/settings', glyph: 'settings', module: 'settings' },
  { label: 'Activity', href: '/admin/activity', glyph: 'activity' },
  { label: 'Biz Rules', href: '/business-rules', glyph: 'shield' },
  { label: 'HR', href: '/hr', glyph: 'briefcase' },
  { label: 'Attendance', href: '/attendance', glyph: 'calendar-clock' },
  { label: 'Salary & Commission', href: '/salary-commission', glyph: 'wallet' },
  { label: 'Phone Usage', href: '/app-usage', glyph: 'smartphone' },
  { label: 'Order Pipe', href: '/order-pipe', glyph: 'workflow', module: 'order-pipe' },
] as const satisfies readonly ScreenLink[];

export const SCREENS: readonly ScreenLink[] = ADMIN_LINKS;

export type ScreenHref = (typeof ADMIN_LINKS)[number]['href'];

export function linksTo(...hrefs: ScreenHref[]): ScreenLink[] {
  return hrefs.flatMap((href) => SCREENS.filter((link) => link.href === href));
}

/** Every screen once, for choosing what a group holds. */
export const ALL_NAV_LINKS: readonly { label: string; href: string }[] = SCREENS.map(({ label, href }) => ({
  label,
  href,
}));

/** The module key of each screen that has one. Marked, so that the frame doesn't load what only the sandbox reads. */
export const NAV_MODULE_KEYS: Readonly<Record<string, string>> = /* @__PURE__ */ Object.fromEntries(
  /* @__PURE__ */ SCREENS.flatMap(({ href, module }) => (module ? [[href, module]] : [])),
);

/** True on the screen itself and on everything below it. */
export function isPathWithin(path: string, href: string): boolean {
  return path === href || path.startsWith(`${href}/`);
}
