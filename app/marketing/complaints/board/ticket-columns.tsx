/*
 * Shows tickets as cards in the columns of a board. The list is split by column, then each column
 * draws its own part and adds cards as its list grows, and a card links to its ticket. Counts and
 * cards come from the list handed in, so searching and filtering have to happen before that; view
 * tells the columns which search and filters made the list.
 */
import { Clock, TriangleAlert, User } from 'lucide-react';
import { memo, useMemo } from 'react';
import { Link } from 'react-router';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import {
  COMPLAINT_PRIORITIES,
  COMPLAINT_STATUSES,
  columnOf,
  isOverdue,
  KANBAN_COLUMNS,
  type ListedTicket,
} from '#app/marketing/complaints/records.ts';
import { groupByColumn } from './search-tickets.ts';

/**
 * Shared with the table, so that both can be given the same list and view.
 */
export type TicketViewProps = {
  tickets: readonly ListedTicket[];
  /** Search and filters, as one text. */
  view: string;
};

/** The tickets that are worked on, by status. */
export function TicketColumns({ tickets, view }: TicketViewProps) {
  // Splits anew when the array itself is another one. A caller has to pass a new array rather than
  // alter the old one, or the columns keep their former tickets.
  const columns = useMemo(() => groupByColumn(tickets), [tickets]);
  return (
    <div className="grid grid-cols-[repeat(auto-fit,minmax(10.25rem,1fr))] items-start gap-3 phone:grid-cols-1">
      {KANBAN_COLUMNS.map((status) => (
        <TicketColumn
          key={status}
          label={COMPLAINT_STATUSES[status].label}
          tickets={columns.get(status) ?? []}
          view={view}
        />
      ))}
    </div>
  );
}

/** What a column has room for. On phones they stand one under the other, and none but the first is seen at first. */
const CARDS_IN_SIGHT = 6;

function TicketColumn({ label, tickets, view }: TicketViewProps & { label: string }) {
  // The label goes in front of the view, so columns under the same search still have texts of
  // their own: labels A and B with the view late give "A late" and "B late". The end mark sits on
  // the empty item after the cards, inside the list that scrolls, and has to stay last there.
  const { shown, end } = useGrowingList(tickets, `${label} ${view}`, CARDS_IN_SIGHT);
  // The heading counts the whole column while the list draws what is shown so far: with 20 tickets
  // and 6 cards drawn, it says 20.
  return (
    <section aria-label={label} className="min-w-0 rounded-xl bg-slate-100 p-2">
      <h2 className="flex items-center justify-between gap-2 px-1 pb-2 font-medium text-slate-700">
        {label} <span className="text-slate-500 text-xs">{tickets.length}</span>
      </h2>
      {tickets.length === 0 && <p className="px-1 py-4 text-center text-slate-500 text-xs">No tickets</p>}
      <ul className="flex flex-col gap-2 overflow-y-auto desk:max-h-[65vh]">
        {shown.map((ticket) => (
          <li key={ticket.id}>
            <TicketCard ticket={ticket} />
          </li>
        ))}
        <li ref={end} aria-hidden />
      </ul>
    </section>
  );
}

/**
 * Memoised by the ticket object, so a growing column doesn't draw its earlier cards again. A
 * changed ticket has to come as a new object, or its card stays as it was.
 */
const TicketCard = memo(function TicketCard({ ticket }: { ticket: ListedTicket }) {
  // Decides both the border and the last line: a late ticket has the badge in place of its due
  // date, another shows the date, or nothing if it has none.
  const isLate = isOverdue(ticket);
  return (
    <Link
      to={`/complaints/${encodeURIComponent(ticket.id)}`}
      className={classNames(
        'flex flex-col gap-1 rounded-lg border bg-white p-2.5 hover:bg-slate-50',
        isLate ? 'border-red-400' : 'border-slate-200',
      )}
    >
      <span className="flex flex-wrap items-center justify-between gap-1">
        <span className="text-slate-500 text-xs">{ticket.ticketNumber}</span>
        {/* Where the column doesn't tell it. */}
        {columnOf(ticket.status) !== ticket.status && <CodeBadge code={ticket.status} table={COMPLAINT_STATUSES} />}
        <CodeBadge code={ticket.priority} table={COMPLAINT_PRIORITIES} />
      </span>
      <span className="line-clamp-2 break-words font-medium text-slate-900">{ticket.subject}</span>
      <span className="truncate text-slate-600 text-xs">{ticket.customer.businessName}</span>
      <span className="flex flex-wrap items-center justify-between gap-1 text-slate-500 text-xs">
        <span className="flex min-w-0 items-center gap-1">
          <User className="size-3.5 shrink-0" aria-hidden />
          <span className="truncate">{ticket.assignedTo?.fullName ?? 'Unassigned'}</span>
        </span>
        {isLate ? (
          <Badge tone="red">
            <TriangleAlert className="size-3" aria-hidden /> Overdue
          </Badge>
        ) : (
          ticket.slaResolutionDueAt && (
            <span className="flex items-center gap-1">
              <Clock className="size-3.5" aria-hidden />
              {formatDate(ticket.slaResolutionDueAt, 'day month', 'device')}
            </span>
          )
        )}
      </span>
    </Link>
  );
});
