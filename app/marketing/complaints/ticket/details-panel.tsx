/*
 * Lists the facts of a ticket as label and value, turning codes into words through the complaint
 * vocabularies. Rows for things that may not have happened, such as an order, a closing or a
 * rating, are left out when there is nothing to tell, whereas due dates stay and read as a dash.
 */
import { CallLink } from '#app/foundation/native/call-link.tsx';
import { labelOf } from '#app/foundation/text/lists.ts';
import {
  COMPLAINT_CATEGORIES,
  COMPLAINT_CHANNELS,
  type ComplaintTicket,
  fmtDate,
  isOverdue,
  RESOLUTION_TYPES,
} from '#app/marketing/complaints/records.ts';
import { SidePanel } from './side-panel.tsx';

export function DetailsPanel({ ticket }: { ticket: ComplaintTicket }) {
  // The assignee falls back in two steps: the person's name, then the team, then "Unassigned". The
  // team is tested with || because readText may have left it empty, and ?? would then show a
  // blank.
  const { customer, order, resolvedAt, closedAt, reopenCount, resolutionType, csatRating } = ticket;
  return (
    <SidePanel title="Details">
      <dl className="flex flex-col gap-1.5">
        <DetailRow label="Customer">{customer.businessName}</DetailRow>
        {customer.phone && (
          <DetailRow label="Phone">
            <CallLink number={customer.phone} />
          </DetailRow>
        )}
        {order && <DetailRow label="Order">{order.orderNumber}</DetailRow>}
        <DetailRow label="Category">{labelOf(COMPLAINT_CATEGORIES, ticket.category)}</DetailRow>
        <DetailRow label="Channel">{labelOf(COMPLAINT_CHANNELS, ticket.channel)}</DetailRow>
        <DetailRow label="Raised By">{ticket.raisedBy?.fullName ?? 'Customer self-service'}</DetailRow>
        <DetailRow label="Assigned To">
          {ticket.assignedTo?.fullName ?? (ticket.assignedTeam || 'Unassigned')}
        </DetailRow>
        <DetailRow label="Created">{fmtDate(ticket.createdAt)}</DetailRow>
        <DetailRow label="Response Due">{fmtDate(ticket.slaResponseDueAt)}</DetailRow>
        <DetailRow label="Resolution Due">
          <span className={isOverdue(ticket) ? 'text-red-700' : undefined}>{fmtDate(ticket.slaResolutionDueAt)}</span>
        </DetailRow>
        {resolvedAt && <DetailRow label="Resolved">{fmtDate(resolvedAt)}</DetailRow>}
        {closedAt && <DetailRow label="Closed">{fmtDate(closedAt)}</DetailRow>}
        {reopenCount > 0 && <DetailRow label="Reopened">{`${reopenCount} time(s)`}</DetailRow>}
        {resolutionType && <DetailRow label="Resolution">{labelOf(RESOLUTION_TYPES, resolutionType)}</DetailRow>}
        {isRated(csatRating) && <DetailRow label="CSAT">{`${csatRating} / 5`}</DetailRow>}
      </dl>
    </SidePanel>
  );
}

/**
 * Compares with null and undefined instead of testing for truth, so a rating of 0 still counts and
 * shows as "0 / 5". Returning a boolean also matters in JSX, where a bare 0 before && would be
 * printed.
 */
export function isRated(rating: number | null | undefined): boolean {
  return rating !== null && rating !== undefined;
}

/**
 * Draws one term with its value; the label keeps its width while a long value wraps.
 */
function DetailRow({ label, children }: { label: string; children: React.ReactNode }) {
  return (
    <div className="flex justify-between gap-3">
      <dt className="shrink-0 text-slate-500">{label}</dt>
      <dd className="min-w-0 break-words text-right font-medium text-slate-900">{children}</dd>
    </div>
  );
}
