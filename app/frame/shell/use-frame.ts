import { useBranding } from '#app/foundation/branding/branding.ts';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { groupNavItems } from '#app/frame/navigation/groups.ts';
import { isPathWithin } from '#app/frame/navigation/links.ts';
import { visibleLinks } from '#app/frame/navigation/role-access.ts';
import { useFrameLoads } from './use-frame-loads.ts';
import { useMarkedPath } from './use-open-path.ts';

export type Frame = ReturnType<typeof useFrame>;

/** Everything that the bars, the sidebar and the menu show. */
export function useFrame(user: StoredUser | null | undefined) {
  const brand = useBranding();
  const isNative = useIsNativeApp();
  const loads = useFrameLoads(user);
  const path = useMarkedPath();

  const role = user?.role ?? 'SALES_AGENT';
  // The first view knows nobody and would only hide them: they are drawn once, for their user.
  const links =
    user === undefined
      ? []
      : visibleLinks(role, loads.settings, {
          shopInbox: loads.hasShopInbox,
          webAnalytics: loads.hasWebAnalytics,
        });
  return {
    ...loads,
    brand,
    isNative,
    path,
    role,
    userName: user?.fullName || '…',
    links,
    entries: groupNavItems(links, loads.groups),
  };
}

/** Marks a link as that of the open page, or of a page above it. */
export function currentMark(path: string, href: string): 'page' | 'true' | undefined {
  if (path === href) return 'page';
  return isPathWithin(path, href) ? 'true' : undefined;
}
