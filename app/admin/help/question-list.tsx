/*
 * Lists the stored questions, each as a link to its conversation, with a way to ask a new one.
 * Everything below the header follows from one load: a failure notice, placeholders, a text for an
 * empty list, or the questions themselves. A link carries the ticket's id as `t`, which HelpRouter
 * reads to open the conversation. topicText is shared with the conversation's heading, so that
 * both word topic and urgency alike.
 */
import { MessageCircle, Plus } from 'lucide-react';
import { Link } from 'react-router';
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { labelOf } from '#app/foundation/text/lists.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { FailedHelpLoad, Placeholder } from './help-pieces.tsx';
import { SUPPORT_STATUSES, SUPPORT_TOPICS, type SupportTicket } from './records.ts';
import { formatHelpTime } from './support-request.ts';

/**
 * The service wraps the list in an object; only the list is kept as the load's data.
 */
const readTickets = ({ tickets }: { tickets?: SupportTicket[] }) => readRecords(tickets);

export function QuestionList() {
  const load = useServiceData('/support/tickets', {
    accept: readTickets,
    remember: 'until-write',
    on401: 'open-login',
  });
  // Undefined until an answer was read, hence the `?.` below. "No questions yet" needs a list of
  // length 0, so it doesn't appear during the first load or after that has failed, when nobody
  // knows whether there are questions.
  const tickets = load.data;
  return (
    <>
      <header className="flex flex-wrap items-start justify-between gap-3">
        <div className="min-w-0 flex-1 basis-60">
          <h1 className="font-semibold text-xl">Help</h1>
          <p className="text-slate-500">
            Ask the Tollarex team a question or report a problem. Our replies appear here.
          </p>
        </div>
        <Link to="/help?new=1" className={buttonLook('primary')}>
          <Plus className="size-4" aria-hidden /> New question
        </Link>
      </header>
      {load.error && <FailedHelpLoad load={load} />}
      {load.isLoading && (
        <>
          <Placeholder />
          <Placeholder />
        </>
      )}
      {tickets?.length === 0 && (
        <div className="flex flex-col items-center gap-2 py-12 text-center">
          <MessageCircle className="size-10 text-slate-400" aria-hidden />
          <p className="font-medium">No questions yet</p>
          <p className="text-slate-500">Stuck on something, or found a problem? Ask and we'll reply here.</p>
          <Link to="/help?new=1" className={buttonLook()}>
            Ask a question
          </Link>
        </div>
      )}
      <ul className="flex flex-col gap-2">
        {tickets?.map((ticket) => (
          <li key={ticket.id}>
            <Link
              to={`/help?t=${encodeURIComponent(ticket.id)}`}
              className="flex flex-col gap-1 rounded-xl border border-slate-200 bg-white px-4 py-3 hover:bg-slate-50"
            >
              <span className="flex flex-wrap items-start justify-between gap-2">
                <span className="min-w-0 break-words font-medium text-slate-900">
                  #{ticket.id} {readText(ticket.subject)}
                </span>
                <CodeBadge code={readText(ticket.status)} table={SUPPORT_STATUSES} />
              </span>
              <span className="text-slate-500 text-xs">
                {topicText(ticket)}. Asked by {readText(ticket.reporter_name)}. Updated{' '}
                {formatHelpTime(ticket.updated_at)}
              </span>
            </Link>
          </li>
        ))}
      </ul>
    </>
  );
}

/** "Billing, urgent" */
export function topicText({ category, priority }: SupportTicket): string {
  // Only "urgent" is worth a word: category "idea" with priority "normal" gives "Idea or request",
  // and with "urgent" it gives "Idea or request, urgent".
  return `${labelOf(SUPPORT_TOPICS, readText(category))}${priority === 'urgent' ? ', urgent' : ''}`;
}
