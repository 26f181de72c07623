import { describe, expect, test } from 'vitest';
import { USER_ROLES } from '#app/foundation/session/session.ts';
import { DEFAULT_NAV_GROUPS, groupNavItems, type NavEntry } from './groups.ts';
import { ALL_NAV_LINKS, NAV_MODULE_KEYS, SCREENS } from './links.ts';
import { type AccessSettings, navLinksForRole, redirectFrom, visibleLinks } from './role-access.ts';
import { canRoleUseModule, rulesOf } from './roles.ts';
import { builtInModuleKeys } from './upgrade-role-access.ts';

const MODULES = [...new Set(Object.values(NAV_MODULE_KEYS))].map((key) => ({ key, label: key, enabled: true }));
const EVERYTHING = { shopInbox: true, webAnalytics: true };
const NOTHING = { shopInbox: false, webAnalytics: false };

/** Every role is granted its built-in modules, and more as the case says. */
function settings(version: 1 | 2, extra: Record<string, string[]> = {}): AccessSettings {
  const roleAccess = Object.fromEntries(
    USER_ROLES.map((role) => [role, [...builtInModuleKeys(role), ...(extra[role] ?? [])]]),
  );
  return { modules: MODULES, roleAccess, roleAccessVersion: version };
}

const hrefs = (links: readonly { href: string }[]) => links.map(({ href }) => href);

test.each(USER_ROLES)('%s sees its own links, whatever rules the settings follow', (role) => {
  const own = hrefs(rulesOf(role).links);
  expect(hrefs(visibleLinks(role, null, EVERYTHING))).toEqual(own);
  expect(hrefs(visibleLinks(role, settings(1), EVERYTHING))).toEqual(own);
  // Under version 2 the dialer is no longer theirs.
  const current = role === 'INHOUSE' ? own.filter((href) => href !== '/dialer') : own;
  expect(hrefs(visibleLinks(role, settings(2), EVERYTHING))).toEqual(current);
});

test.each(['A_NEWER_ROLE', 'constructor'])('%s sees what sales agents do, until settings name it', (role) => {
  const { links } = rulesOf('SALES_AGENT');
  expect(visibleLinks(role, null, EVERYTHING)).toEqual(links);
  const unlimited = links.filter(({ module }) => !module);
  expect(visibleLinks(role, settings(1), EVERYTHING)).toEqual(unlimited);
  expect(visibleLinks(role, settings(2), EVERYTHING)).toEqual(unlimited);
});

test('the shop and web analytics show only to those whom the service offers them', () => {
  const all = hrefs(visibleLinks('ADMIN', null, EVERYTHING));
  expect(hrefs(visibleLinks('ADMIN', null, NOTHING))).toEqual(
    all.filter((href) => href !== '/shopify' && href !== '/web-analytics'),
  );
  expect(hrefs(visibleLinks('INHOUSE', null, NOTHING))).not.toContain('/shopify');
});

describe('access settings', () => {
  const extra = { PRODUCTION: ['cost-table'], ACCOUNTS: ['dialer'], DESIGNER: ['cost-table'] };

  test('of version 2 add a granted screen at the end, but never against the fixed limits', () => {
    const current = settings(2, extra);
    expect(hrefs(navLinksForRole(current, 'PRODUCTION'))).toEqual([
      ...hrefs(rulesOf('PRODUCTION').links),
      '/cost-table',
    ]);
    expect(hrefs(navLinksForRole(current, 'ACCOUNTS'))).toEqual(hrefs(rulesOf('ACCOUNTS').links));
    expect(hrefs(navLinksForRole(current, 'SALES_AGENT'))).toContain('/dialer');
  });

  test('of the earlier rules only take away', () => {
    expect(hrefs(navLinksForRole(settings(1, extra), 'PRODUCTION'))).toEqual(hrefs(rulesOf('PRODUCTION').links));
  });

  test('switch a module off for everybody, unless it is fixed', () => {
    const modules = MODULES.map((module) => ({
      ...module,
      enabled: !['orders', 'dashboard'].includes(module.key),
      fixed: module.key === 'dashboard',
    }));
    const links = hrefs(navLinksForRole({ ...settings(2), modules }, 'DISPATCH'));
    expect(links).toContain('/dashboard');
    expect(hrefs(navLinksForRole({ ...settings(2), modules }, 'AGENT'))).not.toContain('/orders');
  });

  test('without a list for the role leave only the screens that no setting hides', () => {
    const { ADMIN = [] } = settings(2).roleAccess;
    const links = navLinksForRole({ ...settings(2), roleAccess: { ADMIN } }, 'DISPATCH');
    expect(hrefs(links)).toEqual(['/courier-calculator', '/complaints', '/policies', '/salary-commission']);
  });
});

test.each([
  ['ACCOUNTS', '/dialer', null, '/dashboard'],
  ['AGENT', '/order-pipe', null, '/dashboard'],
  ['ACCOUNTS', '/order-pipe', null, null],
  ['DISPATCH', '/settings', undefined, '/dashboard'],
  ['SALES_AGENT', '/admin/database', settings(2, { SALES_AGENT: ['database'] }), '/dashboard'],
  ['ADMIN', '/admin/database', null, null],
  // Screens without a limit stay open, also when they aren't among the links.
  ['DISPATCH', '/cost-table', settings(2), null],
  // What a link offers opens.
  ['INHOUSE', '/dialer', settings(1), null],
  ['INHOUSE', '/dialer', settings(2), '/dashboard'],

  ['DESIGNER', '/orders', undefined, null],
  ['DESIGNER', '/orders', null, '/sheet-layout'],
  ['DESIGNER', '/production/anything', null, null],
  ['DESIGNER', '/productions', null, '/sheet-layout'],
  ['DESIGNER', '/help', settings(2), null],
  ['DESIGNER', '/cost-table', settings(2), '/sheet-layout'],
  ['DESIGNER', '/cost-table', settings(2, { DESIGNER: ['cost-table'] }), null],
])('%s on %s (settings %o) belongs to %s', (role, path, access, expected) => {
  expect(redirectFrom(path, role, access)).toBe(expected);
});

describe('groups', () => {
  const names = (entries: NavEntry[]) => entries.map(({ group, links }) => group?.label ?? links[0].label);

  test('an administrator has the pinned links, tasks and the groups', () => {
    const entries = groupNavItems(SCREENS, DEFAULT_NAV_GROUPS);
    expect(names(entries)).toEqual([
      'Dashboard',
      'Orders',
      'Accounts',
      'Billing',
      'Production',
      'Dispatch',
      'Shopify',
      'Rate Calculator',
      'Sticker',
      'CRM',
      'Customers',
      'Bank Statement',
      'Tasks',
      'Sales & CRM',
      'Customer Care',
      'Fulfilment',
      'Production',
      'Finance',
      'Marketing',
      'HR',
      'Admin',
    ]);
    expect(entries.flatMap(({ links }) => links)).toHaveLength(ALL_NAV_LINKS.length);
  });

  test('a link belongs to its first group, pinned ones to none, and a group of one is that link', () => {
    const groups = [
      { id: 'a', label: 'A', hrefs: ['/tasks', '/orders', '/hr'] },
      { id: 'b', label: 'B', hrefs: ['/hr', '/reports'] },
    ];
    const links = SCREENS.filter(({ href }) => ['/hr', '/reports', '/tasks', '/orders'].includes(href));
    expect(names(groupNavItems(links, groups))).toEqual(['Orders', 'A', 'Reports']);
  });
});

test('the limits hold for every role that they do not name', () => {
  const rolesOf = (moduleKey: string) => USER_ROLES.filter((role) => canRoleUseModule(moduleKey, role));
  expect(rolesOf('dialer')).toEqual(['ADMIN', 'SALES_AGENT']);
  expect(rolesOf('order-pipe')).toEqual(['ADMIN', 'SALES_AGENT', 'ACCOUNTS', 'PRODUCTION', 'DISPATCH', 'INHOUSE']);
  expect(rolesOf('cost-table')).toEqual(USER_ROLES);
});
