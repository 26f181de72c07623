import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import { getPageUser } from '#app/foundation/session/page-session.ts';
import type { NavGroup } from '#app/frame/navigation/groups.ts';
import type { AccessSettings } from '#app/frame/navigation/role-access.ts';

/** What the frame remembers from page to page and screens write, by the path that answers it. */
export type FrameAnswers = {
  '/erp-config': AccessSettings;
  /** Null for the default groups. */
  '/erp-config/nav-groups': { groups: readonly NavGroup[] | null };
  '/virtual-ceo/review-status': { status?: string };
  '/rewards/wallet': { coins?: number | null };
};

/** Each user's answers are remembered apart. */
export const frameKey = (email: string | undefined): QueryKey => ['frame', email];

/**
 * After an accepted write: tells the frame what a path answers from now on. The open page shows it at once, and the next
 * ones begin with it.
 *
 *     const changeFrame = useChangeFrame();
 *     if (answer.ok) changeFrame('/rewards/wallet', { coins: 250 });
 */
export function useChangeFrame() {
  const queryClient = useQueryClient();
  return useCallback(
    <Path extends keyof FrameAnswers>(path: Path, answer: FrameAnswers[Path]): void => {
      const load = { queryKey: [path, ...frameKey(getPageUser()?.email)], exact: true };
      queryClient.setQueryData(load.queryKey, answer);
      // What is on its way may not know of the write.
      if (queryClient.isFetching(load)) queryClient.refetchQueries(load);
    },
    [queryClient],
  );
}
