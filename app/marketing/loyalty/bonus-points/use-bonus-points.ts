/*
 * Loads everything that the bonus points tab shows and hands it out as one object, which the tab's
 * parts share. The lists for administrators are asked for only when the tab is open for one. The
 * coins that were read are also passed on to the frame, so both show the same number. The reload
 * functions group what has to be read again together after a change.
 */
import { useEffect } from 'react';
import { readAmount, readPlain } from '#app/foundation/service/read-fields.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useChangeFrame } from '#app/frame/shell/use-change-frame.ts';
import type { BonusActivity, BonusClaim, BonusRank, RewardWallet, StaffMember } from './records.ts';

/**
 * No wallet, or one without coins, counts as 0. Undefined is thus left to mean that nothing has
 * been loaded.
 */
const readCoins = (wallet: RewardWallet | null) => readAmount(wallet?.coins) ?? 0;

const readClaims = (claims: BonusClaim[]) => asList(claims).map((claim) => readPlain(claim, { activity: readPlain }));

/** What the tab shows; read anew each time that it is opened. */
export function useBonusPoints(isOpen: boolean, isAdmin: boolean) {
  const options = { enabled: isOpen, on401: 'refuse' } as const;
  // The later key wins over the spread one, so being open isn't enough for these.
  const forAdmins = { ...options, enabled: isOpen && isAdmin };
  const wallet = useServiceData<RewardWallet | null, number>('/rewards/wallet', { ...options, accept: readCoins });
  const activities = useServiceData<BonusActivity[]>('/rewards/bonus/activities', { ...options, accept: asPlainList });
  const mine = useServiceData<BonusClaim[]>('/rewards/bonus/claims/mine', { ...options, accept: readClaims });
  const ranks = useServiceData<BonusRank[]>('/rewards/bonus/leaderboard', { ...options, accept: asPlainList });
  const allActivities = useServiceData<BonusActivity[]>('/rewards/bonus/activities?all=true', {
    ...forAdmins,
    accept: asPlainList,
  });
  const pending = useServiceData<BonusClaim[]>('/rewards/bonus/claims?status=PENDING', {
    ...forAdmins,
    accept: readClaims,
  });
  const staff = useServiceData<StaffMember[]>('/complaints/users', { ...forAdmins, accept: asPlainList });

  const changeFrame = useChangeFrame();
  const coins = wallet.data;
  // Tests for undefined, not for a falsy value, because 0 coins must reach the frame too.
  useEffect(() => {
    if (coins !== undefined) changeFrame('/rewards/wallet', { coins });
  }, [coins, changeFrame]);

  return {
    wallet,
    activities,
    mine,
    ranks,
    allActivities,
    pending,
    staff,
    // An activity can stand in both lists, the open one and the one for administrators, so they
    // are read together.
    reloadActivities: () => Promise.all([activities.reload(), allActivities.reload()]),
    /** After points were given. They may be one's own. */
    reloadPoints: () => Promise.all([ranks.reload(), wallet.reload(), mine.reload()]),
  };
}

export type BonusPoints = ReturnType<typeof useBonusPoints>;
