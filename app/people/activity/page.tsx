/*
 * Shows how long users were active within a range of days: summary figures, a table of users, and
 * a form to set the range. The report, its range and its loading state come from one hook, which
 * is also spread into the table. Apply and Refresh call the same load, and the day boxes only
 * change the range held by the hook.
 */
import { RefreshCw } from 'lucide-react';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { formatActiveDuration } from './active-time.ts';
import type { ActivityReport } from './records.ts';
import { useActivityReport } from './use-activity-report.ts';
import { UsersTable } from './users-table.tsx';

export default function ActivityPage() {
  return (
    <DashboardShell>
      <Activity />
    </DashboardShell>
  );
}

/**
 * Error, report and loading are shown independently. A failed reload puts its notice above a
 * report that is still held, and the loading sign appears only while there is no report, so a
 * refresh doesn't blank the page.
 */
function Activity() {
  useStackedTables();
  const activity = useActivityReport();
  const { report, error, range, setRange, load, isLoading } = activity;
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header className="flex items-center justify-between gap-3">
        <div className="min-w-0">
          <h1 className="font-semibold text-xl">User Activity Report</h1>
          <p className="text-slate-500 phone:text-xs">
            Active time counted only when cursor is moving. Idle / screen-stable time is excluded.
          </p>
        </div>
        <Button busy={isLoading} onClick={load}>
          <RefreshCw className="size-4" aria-hidden /> Refresh
        </Button>
      </header>
      <form
        className="flex flex-wrap items-end gap-3 rounded-xl border border-slate-200 bg-white p-3"
        onSubmit={(event) => {
          // Otherwise the browser would submit the form itself and load the page anew, losing the
          // range and the report.
          event.preventDefault();
          load();
        }}
      >
        <DayBox label="From Date" value={range.from} onChange={(from) => setRange({ ...range, from })} />
        <DayBox label="To Date" value={range.to} onChange={(to) => setRange({ ...range, to })} />
        <Button type="submit" tone="primary" disabled={isLoading}>
          Apply
        </Button>
      </form>
      {error && <Notice tone="error">{error}</Notice>}
      {report && <Summary report={report} />}
      {report && report.users.length > 0 && <UsersTable users={report.users} {...activity} />}
      {report && report.users.length === 0 && (
        <p className="py-10 text-center text-slate-600">
          No activity data yet. Data appears once users start interacting with the ERP.
        </p>
      )}
      {isLoading && !report && <Loading />}
    </div>
  );
}

/**
 * Passes on the plain text of the date box. The caller spreads the old range around it, so
 * changing one end leaves the other as it is.
 */
function DayBox({ label, value, onChange }: { label: string; value: string; onChange: (day: string) => void }) {
  return (
    <Field label={label} className="w-40 phone:min-w-0 phone:flex-1 phone:basis-32">
      {(box) => (
        <DateInput {...box} className="field-box" value={value} onChange={({ target }) => onChange(target.value)} />
      )}
    </Field>
  );
}

/**
 * Also shown for a report without users: the total then reads "0s" and the most active user is a
 * dash.
 */
function Summary({ report: { users, totalLogEntries } }: { report: ActivityReport }) {
  // Summed as seconds and formatted once. Users with 3600 and 60 seconds make 3660, shown as "1h
  // 1m"; since hours aren't folded into days, a large total simply has many hours.
  const total = users.reduce((sum, { totalActiveSeconds }) => sum + totalActiveSeconds, 0);
  // Nothing is sorted here, so the "Most Active" card relies on the report listing the user with
  // the most active time first. With no users this is undefined, which the card's fallbacks cover.
  const [first] = users;
  return (
    <FigureCards
      className="grid-cols-4 phone:grid-cols-2"
      figures={[
        {
          label: 'Total Log Entries',
          value: Number(totalLogEntries).toLocaleString(),
          note: 'activity sessions recorded',
        },
        { label: 'Active Users', value: String(users.length), note: 'users tracked' },
        { label: 'Total Active Time', value: formatActiveDuration(total), note: 'across all users' },
        {
          label: 'Most Active',
          value: first?.fullName ?? '-',
          note: first ? formatActiveDuration(first.totalActiveSeconds) : '-',
        },
      ]}
    />
  );
}
