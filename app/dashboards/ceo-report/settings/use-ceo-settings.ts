/*
 * Loads the lock status, the users and the review history, and offers the two changes an
 * administrator can make. Both changes run under a busy key, send their request and, once it
 * succeeded, load all three again, because lists in several parts of the page depend on them. A
 * failure is told in a message box under the user's name, and the loads are left as they are.
 */
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import {
  type CeoLockStatus,
  type CeoReviewHistory,
  type Reviewer,
  readHistory,
  readLockStatus,
  readUsers,
} from './records.ts';

const LOCK_STATUS = '/virtual-ceo/admin/lock-status';

/** Who must review, who has, and whose account is locked. */
export function useCeoSettings() {
  const locks = useServiceData<CeoLockStatus, CeoLockStatus>(LOCK_STATUS, { on401: 'refuse', accept: readLockStatus });
  const users = useServiceData<Reviewer[] | { users?: Reviewer[] }, Reviewer[]>('/users', {
    on401: 'refuse',
    accept: readUsers,
  });
  const history = useServiceData<CeoReviewHistory[], CeoReviewHistory[]>('/virtual-ceo/admin/review-history', {
    on401: 'refuse',
    accept: readHistory,
  });
  const { run, isBusy } = useBusy();
  const reload = () => Promise.all([locks.reload(), users.reload(), history.reload()]);
  // Undefined while the users aren't loaded or the id isn't among them; the message then has no
  // name as its title.
  const nameOf = (userId: string) => users.data?.find(({ id }) => id === userId)?.fullName;

  return {
    locks,
    users,
    history,
    // The key carries the id, so unlocking one account doesn't show the others as busy.
    isUnlocking: (userId: string) => isBusy(`unlock ${userId}`),
    isSavingReviewers: isBusy('reviewers'),
    /** Unlocks an account, or ends the running review window. */
    unlockUser: (userId: string) =>
      run(`unlock ${userId}`, async () => {
        const wasDone = async () => {
          const { data, isSuccess } = await locks.reload();
          const user = data?.users.find(({ id }) => id === userId);
          // Done means that neither a lock nor a window is left; a user who is no longer listed
          // counts as well. `isSuccess` must come first, since a failed reload without data would
          // otherwise pass for an unlocked account.
          return isSuccess && !user?.lockData && !user?.pendingData;
        };
        // Encoded, an id with a slash still fills a single part of the path.
        const path = `/virtual-ceo/admin/unlock/${encodeURIComponent(userId)}`;
        const answer = await request(path, { method: 'POST', on401: 'refuse', wasDone });
        if (answer.ok) await reload();
        else showMessage(failureText(answer, "The account wasn't unlocked. Try again."), { title: nameOf(userId) });
      }),
    toggleRequiredReviewer: (userId: string, isRequired: boolean) =>
      run('reviewers', async () => {
        const before = locks.data?.requiredReviewers;
        // Without the current list the edited one would hold just this user, and saving it would
        // drop all the others.
        if (!before) return;
        // The id is taken out first and appended again only when adding, so it can't stand twice:
        // from a and b, adding b gives a and b, removing it gives a.
        const others = before.filter((id) => id !== userId);
        const saved = await saveWhole<CeoLockStatus, string[]>({
          path: LOCK_STATUS,
          // The path answers with the whole lock status, while what is edited and saved is its
          // list of ids.
          accept: (latest) => readLockStatus(latest).requiredReviewers,
          before,
          edited: isRequired ? others : [...others, userId],
          write: (userIds) =>
            request('/virtual-ceo/admin/required-reviewers', {
              method: 'PUT',
              json: { userIds },
              on401: 'refuse',
              // The service may list them in an order of its own.
              wasDone: async () => {
                const { data, isSuccess } = await locks.reload();
                // `isRequired` is the state before the click, so the change is done once the list
                // says the opposite: after a removal it is true and `includes` must give false.
                return isSuccess && data?.requiredReviewers.includes(userId) !== isRequired;
              },
            }),
          on401: 'refuse',
        });
        if (!saved.ok)
          return showMessage(failureText(saved, "The reviewers weren't saved. Try again."), { title: nameOf(userId) });
        // Puts the saved list into the loaded status first, so the buttons needn't wait for the
        // reload.
        locks.change((latest) => ({ ...latest, requiredReviewers: saved.whole }));
        await reload();
      }),
  };
}
