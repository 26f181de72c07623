/*
 * Shows one complaint ticket with its description, timeline and attachments on one side and its
 * facts and actions on the other. The id comes from the route, and useTicket turns it into a
 * single object that holds the loaded ticket, the staff list and the actions. That object is
 * handed to the panels as open, so they work on the same load and a reload in one of them reaches
 * the others. Until there is a ticket, a loading or failure view takes the place of all panels.
 */
import { ArrowLeft, TriangleAlert } from 'lucide-react';
import { useState } from 'react';
import { Link, useParams } from 'react-router';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { BACK } from '#app/foundation/ui/page/visits.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { COMPLAINT_PRIORITIES, COMPLAINT_STATUSES, isOverdue } from '#app/marketing/complaints/records.ts';
import { AssignPanel } from './assign-panel.tsx';
import { AttachmentsSection } from './attachments-section.tsx';
import { DetailsPanel } from './details-panel.tsx';
import { RatingPanel } from './rating-panel.tsx';
import { ReopenPanel, ResolvePanel, StatusPanel } from './status-panels.tsx';
import { TimelineSection } from './timeline-section.tsx';
import { useTicket } from './use-ticket.ts';

export default function ComplaintDetailPage() {
  // The parameter may be undefined by its type, so an empty string stands in to keep id a string.
  const { id = '' } = useParams();
  // The key makes another id mount a new ComplaintDetail. Without it, moving from one ticket to
  // the next would keep the state of the first, such as a half-filled panel.
  return (
    <DashboardShell>
      <ComplaintDetail key={id} id={id} />
    </DashboardShell>
  );
}

function ComplaintDetail({ id }: { id: string }) {
  const open = useTicket(id);
  const { load } = open;
  const ticket = load.data;
  // Has to come before the test for a missing ticket, or the first load would show up as a
  // failure.
  if (load.isLoading) return <Loading />;
  // Tests the data and not the error, so a ticket already on screen stays there when a later load
  // fails. A 404 gets its own words, as trying again wouldn't help; other errors go to FailedLoad.
  if (!ticket) {
    return (
      <div className="flex flex-col items-start gap-3 p-4">
        {load.error?.status === 404 ? <p>Ticket not found</p> : <FailedLoad loads={{ 'the ticket': load }} />}
        <Link to="/complaints" state={BACK} className="text-blue-700 underline">
          Back to Complaints
        </Link>
      </div>
    );
  }
  // From here on the ticket exists, which the panels rely on. FailedLoad appears here once more,
  // for a reload that failed and for the list of people, neither of which needs to hide the page.
  // The overdue badge is judged by the clock at each render, so it doesn't appear by itself while
  // the page stands still.
  return (
    <div className="flex flex-col gap-4 p-4 phone:p-3">
      <header className="flex items-start gap-2">
        <Link
          to="/complaints"
          state={BACK}
          aria-label="Back to Complaints"
          className="inline-flex size-9 shrink-0 items-center justify-center rounded-lg hover:bg-slate-100 phone:size-11"
        >
          <ArrowLeft className="size-5" aria-hidden />
        </Link>
        <div className="min-w-0 flex-1">
          <div className="flex flex-wrap items-center gap-2">
            <h1 className="font-semibold text-xl">{ticket.ticketNumber}</h1>
            <CodeBadge code={ticket.status} table={COMPLAINT_STATUSES} />
            <CodeBadge code={ticket.priority} table={COMPLAINT_PRIORITIES} />
            {isOverdue(ticket) && (
              <Badge tone="red">
                <TriangleAlert className="size-3" aria-hidden /> SLA Overdue
              </Badge>
            )}
          </div>
          <Subject text={ticket.subject} />
        </div>
      </header>
      <FailedLoad loads={{ 'the ticket': load, 'the list of people': open.staff }} />
      <div className="grid grid-cols-[minmax(0,1fr)_22rem] items-start gap-4 max-lg:grid-cols-1">
        <div className="flex min-w-0 flex-col gap-4">
          <section className="rounded-xl border border-slate-200 bg-white p-4">
            <h2 className="mb-2 font-semibold">Description</h2>
            <p className="whitespace-pre-line break-words">{ticket.description}</p>
          </section>
          <TimelineSection ticket={ticket} open={open} />
          <AttachmentsSection ticket={ticket} open={open} />
        </div>
        <div className="flex min-w-0 flex-col gap-4 lg:sticky lg:top-[calc(var(--page-top)+1rem)] lg:max-h-[calc(100dvh-var(--page-top)-var(--page-bottom)-2rem)] lg:overflow-y-auto">
          <DetailsPanel ticket={ticket} />
          <AssignPanel ticket={ticket} open={open} />
          <StatusPanel ticket={ticket} open={open} />
          <ResolvePanel ticket={ticket} open={open} />
          <ReopenPanel ticket={ticket} open={open} />
          <RatingPanel ticket={ticket} open={open} />
        </div>
      </div>
    </div>
  );
}

/** One line, of which a press shows the rest. */
function Subject({ text }: { text: string }) {
  // Starts cut to one line. The state belongs to this button alone, so a reload of the ticket
  // doesn't fold an opened subject.
  const [isWhole, setIsWhole] = useState(false);
  return (
    <button
      type="button"
      title={text}
      aria-expanded={isWhole}
      onClick={() => setIsWhole(!isWhole)}
      className={classNames('max-w-full text-left text-slate-600', isWhole ? 'break-words' : 'truncate')}
    >
      {text}
    </button>
  );
}
