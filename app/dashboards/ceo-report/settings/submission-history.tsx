/*
 * Shows for each user which days were submitted and which were missed, with a select in the head
 * that narrows the list to one user. The filter is applied at render to entries that are already
 * loaded, so changing it asks nothing of the service. `UserHistory` draws one entry and counts its
 * submitted days.
 */
import { useState } from 'react';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import type { CeoReviewHistory } from './records.ts';
import { Section } from './section.tsx';

/** Who submitted the report on which day. */
export function SubmissionHistory({ load }: { load: ServiceLoad<CeoReviewHistory[]> }) {
  // Holds a user id, or `all`, which is the value of the first option and lets every entry
  // through.
  const [filter, setFilter] = useState('all');
  // Missing data and an empty history both end up as an empty list here. The two messages below
  // therefore look at `load.data` itself, to tell a failed load from one without entries.
  const entries = load.data ?? [];
  // An empty name counts as missing because of `||`: the label falls back to the email and then to
  // the id, so an option isn't left blank.
  const options = entries.map(({ userId, user }) => ({
    value: userId,
    label: user?.fullName || user?.email || userId,
  }));
  return (
    <Section
      title="Report Submission History"
      text="Complete history of daily CEO report submissions per user."
      aside={
        <MobileSelect
          ariaLabel="User"
          value={filter}
          options={[{ value: 'all', label: 'All Users' }, ...options]}
          onChange={setFilter}
          className="field-box w-auto!"
        />
      }
    >
      {load.data?.length === 0 && <p className="text-slate-600">No submission history found</p>}
      {!load.data && <p className="text-slate-600">Couldn't load the submission history.</p>}
      <div className="flex flex-col gap-4">
        {entries
          .filter(({ userId }) => filter === 'all' || userId === filter)
          .map((entry) => (
            <UserHistory key={entry.userId} entry={entry} />
          ))}
      </div>
    </Section>
  );
}

/**
 * A day counts as submitted if it has a `completedAt`: of three days with one null, the head says
 * "2 / 3 submitted" and the null day shows as missed. The date is the key of its row, so a day may
 * occur once per entry.
 */
function UserHistory({ entry: { user, history: days } }: { entry: CeoReviewHistory }) {
  return (
    <section>
      <h3 className="mb-1.5 flex flex-wrap items-baseline gap-x-2">
        <span className="font-semibold">{user?.fullName || 'Unknown'}</span>
        <span className="break-all font-normal text-slate-600 text-xs">
          {user?.email} · {user?.role}
        </span>
        <span className="ml-auto font-normal text-slate-600 text-xs">
          {days.filter(({ completedAt }) => completedAt).length} / {days.length} submitted
        </span>
      </h3>
      {days.length === 0 && <p className="text-slate-600">No records</p>}
      <ul className="flex flex-wrap gap-1.5">
        {days.map(({ date, completedAt }) => (
          <li
            key={date}
            className={`rounded-full px-2.5 py-1 text-xs ${completedAt ? 'bg-green-100 text-green-800' : 'bg-red-100 text-red-800'}`}
          >
            {completedAt ? `✓ ${date} ${formatDate(completedAt, 'time')}` : `✗ ${date} Missed`}
          </li>
        ))}
      </ul>
    </section>
  );
}
