import { isPathWithin, SCREENS, type ScreenLink } from './links.ts';
import { canRoleUseModule, rulesOf } from './roles.ts';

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

/** The links that a role may reach under the business's access settings. */
export function navLinksForRole(settings: AccessSettings, role: string): ScreenLink[] {
  const builtIn = rulesOf(role).links;
  const isGranted = ({ module }: ScreenLink) => module !== undefined && isModuleGranted(settings, module, role);
  if (settings.roleAccessVersion !== 2) return builtIn.filter((link) => !link.module || isGranted(link));

  const isAdmitted = (link: ScreenLink) => isGranted(link) && canRoleUseModule(link.module ?? '', role);
  return [
    ...builtIn.filter((link) => !link.module || isAdmitted(link)),
    ...SCREENS.filter((link) => !builtIn.includes(link) && isAdmitted(link)),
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
export function redirectFrom(path: string, role: string, settings: AccessSettings | null | undefined): string | null {
  const { links, home, opensOnly } = rulesOf(role);
  const isWithin = (hrefs: readonly string[]) => hrefs.some((href) => isPathWithin(path, href));
  const isOffered = isWithin((settings ? navLinksForRole(settings, role) : links).map(({ href }) => href));

  if (opensOnly) return isOffered || settings === undefined || isWithin(opensOnly) ? null : home;
  const screen = SCREENS.find(({ href }) => isPathWithin(path, href));
  const isLimited = screen?.module !== undefined && !canRoleUseModule(screen.module, role);
  return isLimited && !isOffered ? home : null;
}

/** The links that a user sees: those of the role, without what the service doesn't offer this user. */
export function visibleLinks(
  role: string,
  settings: AccessSettings | null | undefined,
  offers: { shopInbox: boolean; webAnalytics: boolean },
): ScreenLink[] {
  const links = settings ? navLinksForRole(settings, role) : [...rulesOf(role).links];
  return links.filter(
    ({ href }) => (href !== '/shopify' || offers.shopInbox) && (href !== '/web-analytics' || offers.webAnalytics),
  );
}
