import type { UserRole } from '#app/foundation/session/session.ts';
import { linksTo, SCREENS, type ScreenHref, type ScreenLink } from './links.ts';

/** Modules that a role only ever uses when its entry below says so, whatever the access settings grant. */
const LIMITED_MODULES = ['dialer', 'order-pipe', 'database', 'settings'] as const;

type RoleRules = {
  /** What it is offered while the business has no access settings, in this order. */
  links: readonly ScreenLink[];
  /** Where it is sent from a page that isn't for it. */
  home: ScreenHref;
  limitedModules: readonly (typeof LIMITED_MODULES)[number][];
  /** Nothing else opens, but what the access settings offer. */
  opensOnly?: readonly string[];
  /** Hears of the online shop's waiting orders. */
  hasShopInbox?: boolean;
  /** Has the call of its phone beside every page of the browser. */
  hasDialerDesk?: boolean;
};

const SALES_LINKS = linksTo(
  '/dashboard',
  '/orders',
  '/shopify',
  '/parcel-booking',
  '/billing',
  '/tasks',
  '/courier-calculator',
  '/rate-calculator',
  '/call-analysis',
  '/storefront',
  '/customer-directory',
  '/marketing',
  '/design-studio',
  '/crm',
  '/crm/phone',
  '/dialer',
  '/sales-learning',
  '/loyalty',
  '/complaints',
  '/feedback',
  '/policies',
  '/salary-commission',
  '/order-pipe',
);

/** All that the frame knows of a role. A new role has its line here, or nothing builds. */
const ROLES: Readonly<Record<UserRole, RoleRules>> = {
  ADMIN: {
    links: SCREENS,
    home: '/dashboard',
    limitedModules: LIMITED_MODULES,
    hasShopInbox: true,
    hasDialerDesk: true,
  },
  AGENT: {
    links: linksTo(
      '/dashboard',
      '/orders',
      '/parcel-booking',
      '/tasks',
      '/courier-calculator',
      '/rate-calculator',
      '/call-analysis',
      '/storefront',
      '/customer-directory',
      '/marketing',
      '/crm',
      '/crm/phone',
      '/complaints',
      '/policies',
      '/salary-commission',
    ),
    home: '/dashboard',
    limitedModules: [],
  },
  SALES_AGENT: {
    links: SALES_LINKS,
    home: '/dashboard',
    limitedModules: ['dialer', 'order-pipe'],
    hasShopInbox: true,
    hasDialerDesk: true,
  },
  ACCOUNTS: {
    links: linksTo(
      '/dashboard',
      '/orders',
      '/shopify',
      '/accounts',
      '/billing',
      '/tasks',
      '/courier-calculator',
      '/cost-table',
      '/machine-readings',
      '/storefront',
      '/remittance-import',
      '/bank-statement',
      '/reports',
      '/loyalty',
      '/complaints',
      '/policies',
      '/hr',
      '/attendance',
      '/salary-commission',
      '/order-pipe',
    ),
    home: '/dashboard',
    limitedModules: ['order-pipe'],
    hasShopInbox: true,
  },
  PRODUCTION: {
    links: linksTo(
      '/dashboard',
      '/orders',
      '/production',
      '/tasks',
      '/courier-calculator',
      '/paper-inventory',
      '/sticker-sheet',
      '/sheet-layout',
      '/storefront',
      '/design-studio',
      '/complaints',
      '/policies',
      '/salary-commission',
      '/order-pipe',
    ),
    home: '/dashboard',
    limitedModules: ['order-pipe'],
  },
  DISPATCH: {
    links: linksTo(
      '/dashboard',
      '/dispatch',
      '/tasks',
      '/courier-calculator',
      '/storefront',
      '/complaints',
      '/policies',
      '/salary-commission',
      '/order-pipe',
    ),
    home: '/dashboard',
    limitedModules: ['order-pipe'],
  },
  INHOUSE: { links: SALES_LINKS, home: '/dashboard', limitedModules: ['order-pipe'] },
  DESIGNER: {
    links: linksTo('/sheet-layout', '/sticker-sheet', '/production', '/courier-calculator'),
    home: '/sheet-layout',
    limitedModules: [],
    opensOnly: ['/sheet-layout', '/sticker-sheet', '/production', '/courier-calculator', '/help'],
  },
};

/** For a role that only a newer service knows. */
const OTHER_ROLE: RoleRules = { links: SALES_LINKS, home: '/dashboard', limitedModules: [] };

export function rulesOf(role: string): RoleRules {
  return Object.hasOwn(ROLES, role) ? ROLES[role as UserRole] : OTHER_ROLE;
}

/** False only for a module that is limited to other roles. */
export function canRoleUseModule(moduleKey: string, role: string): boolean {
  const isIn = (keys: readonly string[]) => keys.includes(moduleKey);
  return !isIn(LIMITED_MODULES) || isIn(rulesOf(role).limitedModules);
}
