import { useEffect, useRef } from 'react';
import { useFirstShown } from '#app/foundation/service/first-request.tsx';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { DEFAULT_NAV_GROUPS, NAV_GROUPS_UPDATED_EVENT, type NavGroup } from '#app/frame/navigation/groups.ts';
import type { AccessSettings } from '#app/frame/navigation/role-access.ts';
import { rulesOf } from '#app/frame/navigation/roles.ts';
import { frameKey, useChangeFrame } from './use-change-frame.ts';
import { useExpected } from './use-expected.ts';
import { useOpenPath } from './use-open-path.ts';

const SHOP_INBOX_POLL_MS = 60_000;

/** What the frame shows from the service. A failed load leaves its part of the frame as it was, and says nothing. */
export function useFrameLoads(pageUser: StoredUser | null | undefined) {
  // The page comes first.
  const isPageShown = useFirstShown();
  const user = isPageShown ? pageUser : undefined;
  const settings = useFrameLoad(user, '/erp-config', readAccessSettings);
  const review = useFrameLoad(user, '/virtual-ceo/review-status', readReviewStatus).data;
  const support = useFrameLoad(user, '/support/status', readEnabled);
  const wallet = useFrameLoad(user, '/rewards/wallet', readCoins);
  const webAnalytics = useFrameLoad(user?.role === 'ADMIN' ? user : null, '/web-analytics/access', readAllowed);
  const shopInbox = useShopInbox(user);
  const groups = useNavGroups(user);
  const rules = rulesOf(pageUser?.role ?? '');
  const hasCoins = useExpected('coins', Boolean(pageUser), wallet, (coins) => coins !== null);
  const hasShopInbox = useExpected('shop', rules.hasShopInbox === true, shopInbox, ({ enabled }) => enabled);
  const hasWebAnalytics = useExpected('web_analytics', pageUser?.role === 'ADMIN', webAnalytics, (allowed) => allowed);

  return {
    /** Null when the service gave none, undefined as long as it hasn't answered. */
    settings: settings.data ?? (settings.error ? null : undefined),
    groups: groups.data,
    /** Null while the service hasn't told them, or for good. */
    coins: wallet.data ?? null,
    hasCoins,
    hasHelp: support.data ?? false,
    hasWebAnalytics,
    hasShopInbox,
    /** New orders and left carts of the online shop. */
    waitingInShop: shopInbox.data?.waiting ?? 0,
    isLocked: review === 'LOCKED',
    /** Undefined as long as the service hasn't told. */
    isReviewDue: review?.startsWith('REVIEW_'),
    /** True when everything that decides on the links has answered or failed. */
    isSettled:
      isPageShown && ![settings, support, wallet, webAnalytics, shopInbox, groups].some(({ isLoading }) => isLoading),
  };
}

/**
 * Every page opens with a frame of its own. It starts with what the last one knew, so that nothing jumps between two
 * pages, and asks again. `useChangeFrame` is for what a screen has written meanwhile.
 */
function useFrameLoad<Body, Data>(
  user: StoredUser | null | undefined,
  path: string,
  accept: (body: Body) => Data,
  pollMs?: number,
) {
  return useServiceData<Body, Data>(user ? path : null, {
    on401: 'refuse',
    remember: true,
    key: frameKey(user?.email),
    accept,
    pollMs,
  });
}

function useShopInbox(user: StoredUser | null | undefined) {
  const path = useOpenPath();
  const reader = user && rulesOf(user.role).hasShopInbox ? user : null;
  const counts = useFrameLoad(reader, '/shopify/inbox/counts', readInboxCounts, SHOP_INBOX_POLL_MS);

  const { reload } = counts;
  const countedAt = useRef(path);
  useEffect(() => {
    if (countedAt.current === path) return;
    countedAt.current = path;
    if (reader) reload();
  }, [path, reader, reload]);

  return counts;
}

function useNavGroups(user: StoredUser | null | undefined) {
  const { data, isLoading } = useFrameLoad(user, '/erp-config/nav-groups', readNavGroups);
  const changeFrame = useChangeFrame();
  useEffect(() => {
    const onSaved = (event: Event) => {
      changeFrame('/erp-config/nav-groups', { groups: (event as CustomEvent<NavGroup[] | null>).detail });
    };
    window.addEventListener(NAV_GROUPS_UPDATED_EVENT, onSaved);
    return () => window.removeEventListener(NAV_GROUPS_UPDATED_EVENT, onSaved);
  }, [changeFrame]);

  return { data: data ?? DEFAULT_NAV_GROUPS, isLoading };
}

function readAccessSettings(body: AccessSettings): AccessSettings {
  const isValid = Array.isArray(body.modules) && body.roleAccess !== null && typeof body.roleAccess === 'object';
  if (!isValid) throw new Error('These are no access settings');
  return body;
}

function readNavGroups({ groups }: { groups?: unknown }): NavGroup[] | null {
  if (!Array.isArray(groups)) return null;
  return groups.filter((group) => typeof group?.label === 'string' && Array.isArray(group.hrefs));
}

function readInboxCounts(counts: { enabled?: unknown; newOrders?: unknown; waitingCarts?: unknown }) {
  const waiting = (Number(counts.newOrders) || 0) + (Number(counts.waitingCarts) || 0);
  return { enabled: Boolean(counts.enabled), waiting };
}

function readReviewStatus({ status }: { status?: string }) {
  return status ?? '';
}

function readCoins({ coins }: { coins?: unknown }) {
  return typeof coins === 'number' ? coins : null;
}

function readEnabled({ enabled }: { enabled?: unknown }) {
  return enabled === true;
}

function readAllowed({ allowed }: { allowed?: unknown }) {
  return allowed === true;
}
