/*
 * Loads who holds the owner's work powers, keeps an unsaved pick beside it and saves that pick.
 * Two loads depend on each other: the first tells whether the user is the owner, and only then
 * does the second get a path. The shown choice is worked out from the pick and the loaded deputy,
 * so it follows a reload as long as nothing is picked. A save puts the stored deputy into the
 * loaded data, then drops the pick and reports through `useOutcome`.
 */
import { useState } from 'react';
import { useOutcome } from '#app/admin/settings/outcome-line.tsx';
import type { OwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import { readPlainList } from '#app/foundation/service/read-fields.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';

const PATH = '/erp-config/owner-deputy';

/** Who has the owner's work powers, and who could. */
type OwnerDeputy = {
  deputyUserId: string | null;
  users: { id: string; fullName: string; email: string }[];
};

/**
 * A missing deputy becomes null, so that `wasDone` can compare it by `===` with the null that is
 * sent for nobody.
 */
const readDeputy = ({ deputyUserId, users }: OwnerDeputy): OwnerDeputy => ({
  deputyUserId: deputyUserId ?? null,
  users: readPlainList(users),
});

/** The owner's deputy, for the owner alone. */
export function useDeputy() {
  const powers = useServiceData<OwnerPowers | null>('/erp-config/owner-powers', { on401: 'refuse' });
  const isOwner = powers.data?.isOwner === true;
  const load = useServiceData<OwnerDeputy, OwnerDeputy>(isOwner ? PATH : null, { accept: readDeputy, on401: 'refuse' });
  // null means that nothing was picked, while '' is the pick of nobody, so `choice` needs `??` and
  // not `||`. With 'u1' stored, picking "Nobody" gives a choice of '' and a true `isChanged`.
  const [picked, setPicked] = useState<string | null>(null);
  const outcome = useOutcome();
  const { run, isBusy } = useBusy();
  const current = load.data?.deputyUserId ?? '';
  const choice = picked ?? current;
  const isChanged = choice !== current;
  useLeaveGuard(isChanged, "The person you chose for the owner work powers hasn't been saved yet.");

  return {
    isOwner,
    isLoading: powers.isLoading || load.isLoading,
    load,
    current: load.data?.users.find(({ id }) => id === current),
    choice,
    isChanged,
    pick: (id: string) => {
      setPicked(id);
      outcome.forget();
    },
    save: () =>
      run('save', async () => {
        outcome.forget();
        const userId = choice || null;
        // Tells from a fresh load whether the service holds the sent id; a reload that fails
        // counts as not done.
        const wasDone = async () => {
          const { data, isSuccess } = await load.reload();
          return isSuccess && data?.deputyUserId === userId;
        };
        const answer = await sendChoice<OwnerDeputy | null>(PATH, {
          method: 'PUT',
          json: { userId },
          on401: 'refuse',
          wasDone,
        });
        if (!answer.ok) {
          const text = `Could not save: ${failureText(answer, `HTTP ${answer.status}`)}`;
          // The pick stays, so the same choice can be sent again.
          return outcome.fail('Owner work powers', text);
        }
        // An answer without `users` can't stand in for the loaded data, so the deputy is read
        // again.
        const stored = answer.body?.users ? readDeputy(answer.body) : ((await load.reload()).data ?? load.data);
        if (stored) load.change(() => stored);
        // From here `choice` follows the loaded deputy again, which was brought up to date just
        // before.
        setPicked(null);
        const deputy = stored?.users.find(({ id }) => id === stored.deputyUserId);
        const text = deputy
          ? `${deputy.fullName} now has owner work powers.`
          : 'Nobody else has owner work powers now.';
        outcome.succeed(text);
      }),
    isSaving: isBusy(),
    outcome,
  };
}

export type Deputy = ReturnType<typeof useDeputy>;
