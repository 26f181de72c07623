/*
 * Lists the users, each with a button that puts them on the list of required reviewers or takes
 * them off. It joins two loads: the people come from `users`, and whether one is required comes
 * from the ids in `locks`. A click passes the state that was shown, and `toggleRequiredReviewer`
 * derives the new list from it.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { Section } from './section.tsx';
import type { useCeoSettings } from './use-ceo-settings.ts';

/** Says who must read the report every day. */
export function RequiredReviewers({ settings }: { settings: ReturnType<typeof useCeoSettings> }) {
  // One flag serves the whole list, because the reviewers are saved together: while one change is
  // being saved, every button is dimmed.
  const { users, locks, isSavingReviewers, toggleRequiredReviewer } = settings;
  return (
    <Section
      title="Required Daily Reviewers"
      text="Users marked here must review the CEO report every day (Sundays and their approved leave days are excused). Missing a review locks their account by end of day — unlock it here."
    >
      {users.data?.length === 0 && <p className="text-slate-600">No users found</p>}
      {!users.data && <p className="text-slate-600">Couldn't load the users.</p>}
      <ul className="divide-y divide-slate-100">
        {users.data?.map(({ id, fullName, email, role }) => {
          // Without a lock status everyone shows as not required. A click then changes nothing,
          // since `toggleRequiredReviewer` returns when it has no list to start from.
          const isRequired = locks.data?.requiredReviewers.includes(id) ?? false;
          return (
            <li key={id} aria-label={fullName} className="flex items-center gap-3 py-2">
              <div className="min-w-0 flex-1">
                <p className="break-words font-medium">{fullName}</p>
                <p className="break-words text-slate-600 text-xs">
                  {email} · {role}
                </p>
              </div>
              <Button
                small
                tone={isRequired ? 'own' : 'plain'}
                // Disabled it would lose the keyboard's place.
                aria-disabled={isSavingReviewers || undefined}
                onClick={() => toggleRequiredReviewer(id, isRequired)}
                className={`min-w-24 aria-disabled:cursor-progress aria-disabled:opacity-50 ${isRequired ? 'bg-blue-700 text-white' : ''}`}
              >
                {isRequired ? '✓ Required' : '+ Add'}
              </Button>
            </li>
          );
        })}
      </ul>
    </Section>
  );
}
