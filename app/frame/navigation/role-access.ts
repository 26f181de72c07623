import { USER_ROLES } from '#app/foundation/session/session.ts';
import { builtInLinks, isPathWithin, type ScreenLink } from './links.ts';

export type ModuleSetting = {
  key: string;
  label: string;
  enabled: boolean;
  /** A fixed module is on, whatever `enabled` says. */
  fixed?: boolean;
};

/** The part of the business's configuration that decides who may open what. */
export type AccessSettings = {
  modules: ModuleSetting[];
  /** For each role, the keys of the modules that it may use. */
  roleAccess: Record<string, string[]>;
  /** 2 under the current rules; anything else marks settings of the earlier ones. */
  roleAccessVersion?: number;
};

/** Modules that only these roles may ever use, whatever the settings say. */
export const MODULE_ROLE_LIMITS: Readonly<Record<string, readonly string[]>> = {
  dialer: ['ADMIN', 'SALES_AGENT'],
  'order-pipe': ['ADMIN', 'ACCOUNTS', 'PRODUCTION', 'INHOUSE', 'DISPATCH', 'SALES_AGENT'],
  database: ['ADMIN'],
  settings: ['ADMIN'],
};

/** Designers may always open these. */
export const DESIGNER_ROUTES = ['/sheet-layout', '/sticker-sheet', '/production', '/courier-calculator', '/help'];

export function canRoleUseModule(moduleKey: string, role: string): boolean {
  const roles = Object.hasOwn(MODULE_ROLE_LIMITS, moduleKey) ? MODULE_ROLE_LIMITS[moduleKey] : undefined;
  return roles === undefined || roles.includes(role);
}

/** The modules of the role's built-in links. */
export function builtInModuleKeys(role: string): Set<string> {
  return new Set(builtInLinks(role).flatMap(({ module }) => module ?? []));
}

/** Settings of the earlier rules as the current ones write them: every role keeps its links, less what it may never use. */
export function upgradeRoleAccess<Settings extends AccessSettings>(settings: Settings): Settings {
  if (settings.roleAccessVersion === 2) return settings;
  const upgraded = USER_ROLES.map((role) => {
    const builtIn = builtInModuleKeys(role);
    const granted = settings.roleAccess[role] ?? [];
    return [role, granted.filter((key) => builtIn.has(key) && canRoleUseModule(key, role))];
  });
  return {
    ...settings,
    roleAccess: { ...settings.roleAccess, ...Object.fromEntries(upgraded) },
    roleAccessVersion: 2,
  };
}

/** The links that a role may reach under the business's access settings. */
export function navLinksForRole(settings: AccessSettings, role: string): ScreenLink[] {
  const builtIn = builtInLinks(role);
  const isGranted = ({ module }: ScreenLink) => module !== undefined && isModuleGranted(settings, module, role);
  if (settings.roleAccessVersion !== 2) return builtIn.filter((link) => !link.module || isGranted(link));

  const isAdmitted = (link: ScreenLink) => isGranted(link) && canRoleUseModule(link.module ?? '', role);
  return [
    ...builtIn.filter((link) => !link.module || isAdmitted(link)),
    ...builtInLinks('ADMIN').filter((link) => !builtIn.includes(link) && isAdmitted(link)),
  ];
}

function isModuleGranted({ modules, roleAccess }: AccessSettings, moduleKey: string, role: string): boolean {
  const setting = Array.isArray(modules) ? modules.find((entry) => entry?.key === moduleKey) : undefined;
  const granted = Object.hasOwn(roleAccess, role) ? roleAccess[role] : undefined;
  return Boolean(setting?.enabled || setting?.fixed) && Array.isArray(granted) && granted.includes(moduleKey);
}

/**
 * Where a user belongs who opened a route that isn't for the role, or null when the route is fine.
 * `settings` is null when the service gave none, and undefined as long as it hasn't answered.
 */
export function redirectFrom(
  path: string,
  role: string,
  settings: AccessSettings | null | undefined,
): '/dashboard' | '/sheet-layout' | null {
  const offered = settings ? navLinksForRole(settings, role) : builtInLinks(role);
  const isOffered = offered.some(({ href }) => isPathWithin(path, href));

  if (role === 'DESIGNER') {
    const isOpen = isOffered || settings === undefined || DESIGNER_ROUTES.some((href) => isPathWithin(path, href));
    return isOpen ? null : '/sheet-layout';
  }
  const screen = builtInLinks('ADMIN').find(({ href }) => isPathWithin(path, href));
  const isLimited = screen?.module !== undefined && !canRoleUseModule(screen.module, role);
  return isLimited && !isOffered ? '/dashboard' : null;
}

/** The links that a user sees: those of the role, without what the service doesn't offer this user. */
export function visibleLinks(
  role: string,
  settings: AccessSettings | null | undefined,
  offers: { shopInbox: boolean; webAnalytics: boolean },
): ScreenLink[] {
  const links = settings ? navLinksForRole(settings, role) : [...builtInLinks(role)];
  return links.filter(
    ({ href }) => (href !== '/shopify' || offers.shopInbox) && (href !== '/web-analytics' || offers.webAnalytics),
  );
}
