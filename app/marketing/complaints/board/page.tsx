/*
 * Shows the complaint tickets as a board or a table, with filters, a search and a few figures
 * above them. What is chosen comes from `useBoardView` and is changed through its `look`.
 * Priority, status and overdue go to the service as a query, while the search text only sifts the
 * tickets already loaded. The tickets and the figures are two separate loads, so one can fail or
 * arrive without the other.
 */
import { LayoutGrid, List, Plus, TriangleAlert } from 'lucide-react';
import { useMemo } from 'react';
import { Link } from 'react-router';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { readTickets } from '#app/marketing/complaints/read-tickets.ts';
import {
  COMPLAINT_PRIORITIES,
  COMPLAINT_STATUSES,
  type ComplaintStats,
  choicesOf,
  type ListedTicket,
} from '#app/marketing/complaints/records.ts';
import { searchTickets } from './search-tickets.ts';
import { TicketColumns } from './ticket-columns.tsx';
import { TicketTable } from './ticket-table.tsx';
import { ALL, useBoardView } from './use-board-view.ts';

/**
 * `ALL` stands for no filter. It is a choice of the box only and is left out of the request.
 */
const PRIORITIES = [{ value: ALL, label: 'All Priorities' }, ...choicesOf(COMPLAINT_PRIORITIES)];
const STATUSES = [{ value: ALL, label: 'All Statuses' }, ...choicesOf(COMPLAINT_STATUSES)];

const TICKETS_PATH = '/complaints';

/**
 * React Router offers a route's `handle` through `useMatches`, so this path can be read from
 * outside the page. It is the tickets' path without filters.
 */
export const handle = { firstPath: TICKETS_PATH };

export default function ComplaintsBoardPage() {
  return (
    <DashboardShell>
      <ComplaintsBoard />
    </DashboardShell>
  );
}

/**
 * Kept apart from the page so that its hooks run inside the shell, not above it.
 */
function ComplaintsBoard() {
  useStackedTables();
  const { view, search, priority, status, isOverdueOnly, look } = useBoardView();

  // Spreading `false` adds nothing, so only chosen filters get in. With just the overdue button
  // pressed this is "overdue=true", and with no filter it is an empty string. Being a plain
  // string, it is equal from render to render while the filters stay the same.
  const filters = new URLSearchParams({
    ...(status !== ALL && { status }),
    ...(priority !== ALL && { priority }),
    ...(isOverdueOnly && { overdue: 'true' }),
  }).toString();
  // Without filters the path carries no question mark: '/complaints', as against
  // '/complaints?overdue=true'. A status chosen in the table still counts on the board, where its
  // box is hidden; the notice further down says so and offers the way back.
  const tickets = useServiceData<ListedTicket[], ListedTicket[]>(
    filters ? `${TICKETS_PATH}?${filters}` : TICKETS_PATH,
    { accept: readTickets, keepPrevious: true, remember: 'until-write' },
  );
  // Asked without the filters, so the figures don't follow what is chosen below them.
  const stats = useServiceData<ComplaintStats>('/complaints/stats');
  // While this holds, the tickets shown may yet be replaced, so presses on them are blocked at
  // once. The fading waits 300 ms, so that a quick answer causes no flicker.
  const mayMove = tickets.isOutdated || tickets.isRemembered;
  // Runs in the browser, so typing asks the service for nothing. The memo spares a new search when
  // something else renders, such as the arriving figures. Before the first answer it searches an
  // empty list.
  const found = useMemo(() => searchTickets(tickets.data ?? [], search), [tickets.data, search]);
  // Board and table take the same props, so one place below renders either. They are different
  // components, so switching mounts the other anew and drops any state held inside. The `view`
  // prop they get is not this choice but the filters and the search text joined, which changes
  // whenever one of those does.
  const View = view === 'board' ? TicketColumns : TicketTable;

  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header className="flex flex-wrap items-start justify-between gap-3">
        <div className="min-w-0 flex-1 basis-72">
          <h1 className="font-semibold text-xl">Complaints</h1>
          <p className="text-slate-500">
            Track customer complaints from first report through resolution, with SLA deadlines.
          </p>
        </div>
        <Figures stats={stats.data} />
        <Link to="/complaints/new" className={buttonLook('primary')}>
          <Plus className="size-4" aria-hidden /> New Ticket
        </Link>
      </header>
      <div className="flex flex-wrap items-center gap-2">
        <div className="min-w-0 flex-1 basis-48">
          <SearchBox
            label="Search tickets"
            placeholder="Search ticket #, subject, customer, order..."
            value={search}
            onChange={(text) => look({ search: text })}
          />
        </div>
        <MobileSelect
          ariaLabel="Priority"
          className="field-box w-36"
          placeholder="Priority"
          options={PRIORITIES}
          value={priority}
          onChange={(next) => look({ priority: next })}
        />
        {view === 'table' && (
          <MobileSelect
            ariaLabel="Status"
            className="field-box w-40"
            placeholder="Status"
            options={STATUSES}
            value={status}
            onChange={(next) => look({ status: next })}
          />
        )}
        <Button
          aria-pressed={isOverdueOnly}
          className={classNames(isOverdueOnly && 'border-red-300! bg-red-50! text-red-800!')}
          onClick={() => look({ isOverdueOnly: !isOverdueOnly })}
        >
          <TriangleAlert className="size-4" aria-hidden /> Overdue only
        </Button>
        <div className="flex">
          <ViewButton isChosen={view === 'board'} onChoose={() => look({ view: 'board' })}>
            <LayoutGrid className="size-4" aria-hidden /> Board
          </ViewButton>
          <ViewButton isChosen={view === 'table'} onChoose={() => look({ view: 'table' })}>
            <List className="size-4" aria-hidden /> Table
          </ViewButton>
        </div>
      </div>
      {/* Its box stands only over the table. */}
      {view === 'board' && status !== ALL && (
        <Notice
          tone="info"
          actions={
            <Button small onClick={() => look({ status: ALL })}>
              Show all statuses
            </Button>
          }
        >
          Only tickets with the status "{codeLabel(status, COMPLAINT_STATUSES)}" are shown, as chosen in the table.
        </Notice>
      )}
      <FailedLoad loads={{ 'the tickets': tickets, 'the figures': stats }} />
      {tickets.isLoading && <Loading />}
      {tickets.data && (
        <div
          aria-busy={mayMove}
          className={classNames('transition-opacity', mayMove && 'pointer-events-none opacity-50 delay-300')}
        >
          <View tickets={found} view={`${filters} ${search}`} />
        </div>
      )}
    </div>
  );
}

/**
 * Without figures, while loading or after a failure, each box keeps its place and shows a dash.
 */
function Figures({ stats }: { stats: ComplaintStats | undefined }) {
  // The red look belongs to "Overdue" itself and doesn't depend on the count. The average is shown
  // as it comes, with an "h" behind it: 12 becomes "12h".
  const figures = [
    { label: 'Open', value: stats && formatNumber(stats.openCount) },
    { label: 'Overdue', value: stats && formatNumber(stats.overdueCount), isAlarming: true },
    { label: 'Avg Resolve', value: stats && `${stats.avgResolutionHours}h` },
  ];
  // The columns are reversed by style only: the number is seen above its label, while in the
  // markup the term still comes before its value, as a description list needs.
  return (
    <dl className="flex gap-2">
      {figures.map(({ label, value, isAlarming }) => (
        <div
          key={label}
          className={classNames(
            'flex min-w-20 flex-col-reverse rounded-lg border px-3 py-1.5 text-center',
            isAlarming ? 'border-red-200 bg-red-50 text-red-800' : 'border-slate-200 bg-white',
          )}
        >
          <dt className="text-xs">{label}</dt>
          <dd className="font-semibold text-lg leading-tight">{value ?? '—'}</dd>
        </div>
      ))}
    </dl>
  );
}

type ViewButtonProps = { isChosen: boolean; onChoose: () => void; children: React.ReactNode };

/**
 * `aria-pressed` tells screen readers the choice and also switches on the dark look through its
 * variants, so dropping it would lose both. The rounded corners go by first and last child, so
 * these buttons must stay direct neighbours in a container of their own.
 */
function ViewButton({ isChosen, onChoose, children }: ViewButtonProps) {
  return (
    <Button
      aria-pressed={isChosen}
      onClick={onChoose}
      className="rounded-none! first:rounded-l-lg! last:rounded-r-lg! aria-pressed:border-slate-800 aria-pressed:bg-slate-800 aria-pressed:text-white"
    >
      {children}
    </Button>
  );
}
