/*
 * Lists the people it is given, each with a button to send them the app; choosing who belongs here
 * is left to the caller.
 */
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { AppInviteButton } from '#app/frame/get-app/app-invite-button.tsx';
import type { UsageStaff } from './records.ts';

/** Links from elsewhere lead to its id. */
export function NotSetUpCard({ staff }: { staff: UsageStaff[] }) {
  // Given nobody, this would still draw its heading with "(0)", so the page leaves the card out
  // then. Links depend on the exact id "not-set-up".
  return (
    <section id="not-set-up" className="scroll-mt-20 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="font-semibold">Not set up yet ({staff.length})</h2>
      <p className="mb-2 text-slate-600 text-sm">
        No latest {MOBILE_APP_NAME} app, or never logged in on it. Send each person the app:
      </p>
      <ul className="divide-y divide-slate-100">
        {staff.map(({ id, name, phone, email }) => (
          <li key={id} className="flex items-center justify-between gap-3 py-1.5">
            {name}
            <AppInviteButton name={name} phone={phone} email={email} />
          </li>
        ))}
      </ul>
    </section>
  );
}
