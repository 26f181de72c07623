/*
 * Draws tickets as a table, a row for each, from the same props as the board's columns. The list
 * arrives already searched and filtered, and nothing is sorted here, so the order is up to the
 * caller. Rows are added as the list grows, and the ticket number carries the link that opens the
 * ticket.
 */
import { Link } from 'react-router';
import { labelOf } from '#app/foundation/text/lists.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import {
  COMPLAINT_CATEGORIES,
  COMPLAINT_PRIORITIES,
  COMPLAINT_STATUSES,
  fmtDate,
  isOverdue,
} from '#app/marketing/complaints/records.ts';
import type { TicketViewProps } from './ticket-columns.tsx';

/**
 * The link's after layer stretches over its nearest positioned ancestor, which is why the row is
 * relative; without that it would spread over a larger box and take the clicks of other rows. The
 * layer also lies over the other cells, so a button added to a row would have to be lifted above
 * it.
 */
export function TicketTable({ tickets, view }: TicketViewProps) {
  // The view alone will do here, as there is one list, where the board adds the label of the
  // column. No count is given, so the hook's own default applies.
  const { shown, end } = useGrowingList(tickets, view);
  // The empty row spans nine cells, one for each heading, so that number has to follow when a
  // column is added or taken away. The end mark stands after the table because a div isn't allowed
  // among its rows.
  return (
    <TableBox label="Tickets">
      <table className="data-table mobile-stack">
        <thead className="sticky top-0">
          <tr>
            <th>Ticket #</th>
            <th>Customer</th>
            <th>Subject</th>
            <th>Category</th>
            <th>Priority</th>
            <th>Status</th>
            <th>Assigned To</th>
            <th>SLA Due</th>
            <th>Created</th>
          </tr>
        </thead>
        <tbody>
          {tickets.length === 0 && (
            <tr>
              <td colSpan={9} className="py-8 text-center text-slate-500">
                No tickets found.
              </td>
            </tr>
          )}
          {shown.map((ticket) => (
            <tr key={ticket.id} className="relative hover:bg-slate-50">
              <td className="whitespace-nowrap">
                {/* It answers on the whole row. */}
                <Link
                  to={`/complaints/${encodeURIComponent(ticket.id)}`}
                  className="font-medium text-slate-900 after:absolute after:inset-0"
                >
                  {ticket.ticketNumber}
                </Link>
              </td>
              <td>
                {ticket.customer.businessName}
                {ticket.customer.phone && <span className="block text-slate-500 text-xs">{ticket.customer.phone}</span>}
              </td>
              <td title={ticket.subject}>
                <span className="block max-w-40 truncate 2xl:max-w-96 phone:max-w-none phone:whitespace-normal">
                  {ticket.subject}
                </span>
              </td>
              <td>{labelOf(COMPLAINT_CATEGORIES, ticket.category)}</td>
              <td>
                <CodeBadge code={ticket.priority} table={COMPLAINT_PRIORITIES} />
              </td>
              <td>
                <span className="inline-flex flex-wrap gap-1">
                  <CodeBadge code={ticket.status} table={COMPLAINT_STATUSES} />
                  {isOverdue(ticket) && <Badge tone="red">Overdue</Badge>}
                </span>
              </td>
              <td>{ticket.assignedTo?.fullName ?? 'Unassigned'}</td>
              <td className="min-w-30">{fmtDate(ticket.slaResolutionDueAt)}</td>
              <td className="min-w-30">{fmtDate(ticket.createdAt)}</td>
            </tr>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}
