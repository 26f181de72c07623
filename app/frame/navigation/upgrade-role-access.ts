import { USER_ROLES } from '#app/foundation/session/session.ts';
import type { AccessSettings } from './role-access.ts';
import { canRoleUseModule, rulesOf } from './roles.ts';

/** The modules of the role's built-in links. */
export function builtInModuleKeys(role: string): Set<string> {
  return new Set(rulesOf(role).links.flatMap(({ module }) => module ?? []));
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
