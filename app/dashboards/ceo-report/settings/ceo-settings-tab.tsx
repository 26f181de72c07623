/*
 * Splits the accounts of the lock status into locked ones and ones with a running window, and
 * draws a list for each that isn't empty. Below them stand the submission history and the choice
 * of reviewers, which get their data from the same `useCeoSettings` call, so a change made in one
 * part shows in the others. The tab keeps no state itself: its buttons call `unlockUser`, and the
 * lists follow from the loads.
 */
import type { ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { CeoLockUser } from './records.ts';
import { RequiredReviewers } from './required-reviewers.tsx';
import { Section } from './section.tsx';
import { SubmissionHistory } from './submission-history.tsx';
import { useCeoSettings } from './use-ceo-settings.ts';

/** Where administrators run the daily review. */
export function CeoSettingsTab() {
  const settings = useCeoSettings();
  const { locks, users, history, unlockUser, isUnlocking } = settings;
  if (locks.isLoading || users.isLoading || history.isLoading) return <Loading />;

  // The lock wins over a running window: if A has lock data, B has both kinds and C has pending
  // data, this list is A and B, and the next one is C. So no account stands in both, and the two
  // lengths can be added.
  const locked = locks.data?.users.filter(({ lockData }) => lockData) ?? [];
  const pending = locks.data?.users.filter(({ lockData, pendingData }) => pendingData && !lockData) ?? [];
  // Both lists are also empty when there is no lock status at all. The notice that nobody is
  // locked therefore asks for `locks.data` too, or a failed load would read as good news.
  return (
    <>
      <FailedLoad loads={{ 'the locked accounts': locks, 'the users': users, 'the submission history': history }} />
      {locked.length > 0 && (
        <Section title={`Locked Accounts (${locked.length})`} look="border-red-200 bg-red-50">
          <ul>
            {locked.map((user) => (
              <AccountRow
                key={user.id}
                user={user}
                text={`Locked: ${formatDate(user.lockData?.lockedAt, 'date time seconds')} · ${user.lockData?.reason ?? ''}`}
              >
                <Button
                  tone="own"
                  busy={isUnlocking(user.id)}
                  busyText="Unlocking…"
                  onClick={() => unlockUser(user.id)}
                  className={isUnlocking(user.id) ? 'bg-slate-500 text-white' : 'bg-green-700 text-white'}
                >
                  Unlock Account
                </Button>
              </AccountRow>
            ))}
          </ul>
        </Section>
      )}
      {pending.length > 0 && (
        <Section title={`Review In Progress (${pending.length})`} look="border-amber-200 bg-amber-50">
          <ul>
            {pending.map((user) => (
              <AccountRow
                key={user.id}
                user={user}
                text={`Deadline: ${formatDate(user.pendingData?.deadlineAt, 'date time seconds')}`}
              >
                <Button tone="own" onClick={() => unlockUser(user.id)} className="bg-amber-700 text-white">
                  Clear Timer
                </Button>
              </AccountRow>
            ))}
          </ul>
        </Section>
      )}
      {locks.data && locked.length + pending.length === 0 && (
        <Notice tone="success">All required reviewers are active — no accounts locked</Notice>
      )}
      <SubmissionHistory load={history} />
      <RequiredReviewers settings={settings} />
    </>
  );
}

/**
 * A row of either list. The button comes in as `children`, since unlocking and clearing a timer
 * share the layout but not the wording, colour or busy state.
 */
function AccountRow({ user, text, children }: { user: CeoLockUser; text: string; children: ReactNode }) {
  return (
    <li className="flex flex-wrap items-center gap-3 py-2">
      <div className="min-w-0 flex-1 basis-60">
        <p className="break-words font-semibold">{user.fullName}</p>
        <p className="break-words text-slate-600">{user.email}</p>
        <p className="break-words text-slate-600 text-xs">{text}</p>
      </div>
      {children}
    </li>
  );
}
