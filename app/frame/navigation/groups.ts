import type { ScreenLink } from './links.ts';

/** A named group of the sidebar and the phone menu. */
export type NavGroup = { id: string; label: string; hrefs: string[] };

/** One place in the sidebar: a plain link, or a group with its links. */
export type NavEntry =
  { group: null; links: readonly [ScreenLink] } | { group: NavGroup; links: readonly ScreenLink[] };

/**
 * Fired on the window after the groups were saved. Its detail is the saved list, or null when the business went back
 * to the default groups.
 */
export const NAV_GROUPS_UPDATED_EVENT = 'quenvale:nav-groups-updated';

export const DEFAULT_NAV_GROUPS: NavGroup[] = [
  {
    id: 'sales',
    label: 'Sales & CRM',
    hrefs: ['/crm/phone', '/dialer', '/call-analysis', '/call-compliance', '/sales-learning', '/admin/sales-learning'],
  },
  { id: 'care', label: 'Customer Care', hrefs: ['/complaints', '/feedback', '/loyalty', '/offers'] },
  {
    id: 'fulfilment',
    label: 'Fulfilment',
    hrefs: ['/order-pipe', '/parcel-booking', '/courier-calculator', '/remittance-import'],
  },
  {
    id: 'production',
    label: 'Production',
    hrefs: ['/sheet-layout', '/paper-inventory', '/machine-readings', '/design-studio', '/certificate-generator'],
  },
  { id: 'finance', label: 'Finance', hrefs: ['/cost-table', '/reports'] },
  { id: 'marketing', label: 'Marketing', hrefs: ['/marketing', '/web-analytics', '/storefront', '/events'] },
  { id: 'hr', label: 'HR', hrefs: ['/hr', '/attendance', '/salary-commission', '/app-usage', '/policies'] },
  {
    id: 'admin',
    label: 'Admin',
    hrefs: ['/settings', '/business-rules', '/admin/database', '/admin/activity', '/virtual-ceo'],
  },
];

/** Never grouped, and always first, in this order. */
export const PINNED_NAV_HREFS = [
  '/dashboard',
  '/orders',
  '/accounts',
  '/billing',
  '/production',
  '/dispatch',
  '/shopify',
  '/rate-calculator',
  '/sticker-sheet',
  '/crm',
  '/customer-directory',
  '/bank-statement',
];

/** Pinned links, then links of no group, then the groups. A group of a single link shows as that link. */
export function groupNavItems(links: readonly ScreenLink[], groups: readonly NavGroup[]): NavEntry[] {
  const groupOf = new Map<string, NavGroup | 'pinned'>(PINNED_NAV_HREFS.map((href) => [href, 'pinned']));
  for (const group of groups) {
    for (const href of group.hrefs) if (!groupOf.has(href)) groupOf.set(href, group);
  }
  const pinned = PINNED_NAV_HREFS.flatMap((href) => links.filter((link) => link.href === href));
  const ungrouped = links.filter(({ href }) => !groupOf.has(href));
  return [
    ...[...pinned, ...ungrouped].map(plainEntry),
    ...groups.flatMap((group): NavEntry[] => {
      const members = links.filter(({ href }) => groupOf.get(href) === group);
      return members.length > 1 ? [{ group, links: members }] : members.map(plainEntry);
    }),
  ];
}

function plainEntry(link: ScreenLink): NavEntry {
  return { group: null, links: [link] };
}
