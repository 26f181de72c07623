/*
 * Shows admins how long apps were open on staff phones on one day. The role is checked first, and
 * only then does the inner component mount and load the report for the chosen day. The staff of
 * that report are split by setup: those who have the app go to the table, the others to a card of
 * invitations. Switch presses in the table go back to the report hook, whose changed data redraws
 * both.
 */
import { RefreshCw, Smartphone } from 'lucide-react';
import { useState } from 'react';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { ErrorBox } from '#app/foundation/ui/error-box.tsx';
import { useToday } from '#app/foundation/ui/forms/use-today.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { useNamedPart } from '#app/foundation/ui/page/use-named-part.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { AppVersionsCard } from './app-versions-card.tsx';
import { NotSetUpCard } from './not-set-up-card.tsx';
import { UsageTable } from './usage-table.tsx';
import { useUsageReport } from './use-usage-report.ts';

export default function PhoneUsagePage() {
  return (
    <DashboardShell>
      <ForAdmins />
    </DashboardShell>
  );
}

/**
 * The role test sits in a component of its own because hooks can't be called conditionally:
 * PhoneUsage, and with it the report request, starts only once the user is known to be an admin.
 */
function ForAdmins() {
  const user = useSessionUser();
  // Without a user nothing is drawn, not even the refusal, as the role can't be told yet.
  if (!user) return null;
  if (user.role !== 'ADMIN') return <p className="p-4">Phone Usage is available to admins only.</p>;
  return <PhoneUsage />;
}

function PhoneUsage() {
  useStackedTables();
  const today = useToday();
  /** Null while it is today's usage, also on a page that is left open overnight. */
  const [earlierDay, setEarlierDay] = useState<string | null>(null);
  // A picked day stays fixed, while null follows today: with earlierDay null, a today that moves
  // from 2026-12-07 to 2026-12-08 moves the report along with it.
  const day = earlierDay ?? today;
  const { report, versions, problem, setMonitored, isSaving, refresh } = useUsageReport(day);
  const staff = report.data?.staff;
  // The invitation card and its id are in the page only once staff is there, so the hook is told
  // when that is.
  useNamedPart(staff !== undefined);
  // Setup OFF counts as ready: such a phone has the app and lacks only the permission, which its
  // badge in the table tells. Before the report is there both lists are empty, but nothing is
  // drawn from them then.
  const ready = staff?.filter(({ setup }) => setup !== 'NOT_SET_UP') ?? [];
  const notSetUp = staff?.filter(({ setup }) => setup === 'NOT_SET_UP') ?? [];
  // A failed switch and a failed load can stand together, one on each line; whichever is absent is
  // dropped so that it leaves no blank line.
  const problems = [problem, loadProblem(report.error)].filter(Boolean);

  // The date box ignores being emptied and stores only a day before today. With today 2026-12-08,
  // picking 2026-12-07 stores it, and picking 2026-12-08 stores null, which follows today again.
  // The days are compared as text, which works only while both are written year first. Refresh is
  // only aria-disabled, so its handler tests isReloading itself. The error and the staff are drawn
  // independently, so a failed switch leaves the table in place.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header className="flex flex-wrap items-center justify-between gap-3">
        <div className="min-w-0">
          <h1 className="font-semibold text-xl">Phone Usage</h1>
          <p className="text-slate-500 phone:text-xs">
            Time each app was open on staff phones, 10 AM – 6 PM, from the {MOBILE_APP_NAME} app
          </p>
        </div>
        <div className="flex items-center gap-2">
          <label htmlFor="usage-day" className="font-medium text-slate-700 text-sm">
            Day
          </label>
          <div className="w-40">
            <DateInput
              id="usage-day"
              className="field-box"
              value={day}
              max={today}
              onChange={({ target }) => target.value && setEarlierDay(target.value < today ? target.value : null)}
            />
          </div>
          <Button aria-disabled={report.isReloading || undefined} onClick={() => !report.isReloading && refresh()}>
            <RefreshCw className={classNames('size-4', report.isReloading && 'animate-spin')} aria-hidden /> Refresh
          </Button>
        </div>
      </header>
      <ErrorBox>{problems.join('\n')}</ErrorBox>
      {report.isLoading && <p className="text-slate-500">Loading…</p>}
      {staff && (
        <>
          {ready.length > 0 ? (
            <UsageTable staff={ready} isSaving={isSaving} onMonitor={setMonitored} />
          ) : (
            <NobodyReady />
          )}
          {notSetUp.length > 0 && <NotSetUpCard staff={notSetUp} />}
          <AppVersionsCard versions={versions} />
          <Footnote />
        </>
      )}
    </div>
  );
}

/**
 * Stands in for the table when everyone is NOT_SET_UP, and also when the report names no staff at
 * all.
 */
function NobodyReady() {
  return (
    <div className="flex items-center gap-4 rounded-xl border border-slate-200 bg-white p-5">
      <Smartphone className="size-8 shrink-0 text-slate-400" aria-hidden />
      <p>
        No staff phone has reported in yet. Each staff member needs the latest {MOBILE_APP_NAME} app and must tap{' '}
        <b>Turn on</b> in the strip at the top of the app to allow Usage access.
      </p>
    </div>
  );
}

/**
 * The ten minutes here, like the hours in the page's header, are fixed words and not read from a
 * setting, so a change to either rule must be made in the text as well.
 */
function Footnote() {
  return (
    <p className="text-slate-500 text-xs">
      Only staff switched to <b>Monitor</b> send usage, and they see a yellow "being monitored" notice in their app.
      Switching it off stops sending; usage already sent stays. Shows only time each app was open on screen — never
      messages, videos or anything inside apps. WhatsApp includes work chats. A phone sends its usage when the{' '}
      {MOBILE_APP_NAME} app is opened (and every 10 minutes while open), so today's numbers fill in during the day.
    </p>
  );
}
