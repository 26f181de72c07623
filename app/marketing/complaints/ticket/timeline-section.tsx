/*
 * Shows a ticket's status changes and comments as one list, with a composer below for internal
 * notes and customer replies. `timelineOf` merges and sorts the entries, and the `kind` of each
 * decides which component draws it. A sent text goes through `useSendNew`, which is given the
 * ticket's comments to look for it in. After a success the ticket is reloaded first and the box
 * emptied second. Failures stand under the composer by way of the 'comment' key.
 */
import { Send } from 'lucide-react';
import { useState } from 'react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { listIn, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { CodeBadge, codeLabel } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import {
  COMMENT_VISIBILITIES,
  COMPLAINT_STATUSES,
  type CommentVisibility,
  type ComplaintComment,
  fmtDate,
} from '#app/marketing/complaints/records.ts';
import { type TimelineEntry, timelineOf } from './timeline.ts';
import type { TicketPanelProps } from './use-ticket.ts';

/** Nobody mistakes what the customer reads for a note among colleagues, neither above nor while it is written. */
const FOR_CUSTOMER = 'border-blue-200 bg-blue-50';

/**
 * Built once when the module loads: each key of the table becomes the value of an option, and its
 * `choice` the words shown.
 */
const VISIBILITIES = Object.entries(COMMENT_VISIBILITIES).map(([value, { choice }]) => ({ value, label: choice }));

/** What happened to the ticket, and a box for a note or a reply. */
export function TimelineSection({ ticket, open }: TicketPanelProps) {
  // The staff list may still be undefined here. Status changes that carry a person's id then have
  // no actor, and get their names on the render after the list arrives.
  const entries = timelineOf(ticket, open.staff.data);
  return (
    <section className="flex flex-col gap-4 rounded-xl border border-slate-200 bg-white p-4">
      <h2 className="font-semibold">Timeline & Comments</h2>
      {entries.length === 0 && <p className="text-slate-500">No activity yet.</p>}
      <ol className="flex flex-col gap-3">
        {entries.map((entry) => (
          <li key={entry.kind === 'status' ? `status-${entry.log.id}` : `comment-${entry.comment.id}`}>
            {entry.kind === 'status' ? <StatusEntry entry={entry} /> : <CommentEntry comment={entry.comment} />}
            <p className="mt-0.5 text-slate-500 text-xs">{fmtDate(entry.at)}</p>
          </li>
        ))}
      </ol>
      <Composer ticket={ticket} open={open} />
    </section>
  );
}

/**
 * Leaves out whatever is missing. With no actor the sentence starts at "Moved ticket", and without
 * `fromStatus` the "from" part is dropped, so a first entry can read "System moved ticket to" and
 * the new status.
 */
function StatusEntry({ entry: { actor, log } }: { entry: Extract<TimelineEntry, { kind: 'status' }> }) {
  const { fromStatus, toStatus, reason } = log;
  return (
    <p className="break-words">
      {actor ? (
        <>
          <strong>{actor}</strong> moved ticket
        </>
      ) : (
        'Moved ticket'
      )}
      {fromStatus && ` from ${codeLabel(fromStatus, COMPLAINT_STATUSES)}`} to{' '}
      <strong>{codeLabel(toStatus, COMPLAINT_STATUSES)}</strong>
      {reason && ` — ${readText(reason)}`}
    </p>
  );
}

/**
 * The frame's colour depends on CUSTOMER alone; any other visibility gets the neutral one.
 */
function CommentEntry({ comment: { visibility, authorName, message } }: { comment: ComplaintComment }) {
  const isForCustomer = visibility === 'CUSTOMER';
  return (
    <div className={classNames('rounded-lg border p-3', isForCustomer ? FOR_CUSTOMER : 'border-slate-200 bg-slate-50')}>
      <p className="mb-1 flex flex-wrap items-center gap-2">
        <strong>{readText(authorName)}</strong>
        <CodeBadge code={visibility} table={COMMENT_VISIBILITIES} />
      </p>
      <p className="whitespace-pre-line break-words">{readText(message)}</p>
    </div>
  );
}

/**
 * The 'comment' key isn't among the panels that take turns, so a note can be sent while a change
 * of status is still under way, and only another comment makes it wait.
 */
function Composer({ ticket, open }: TicketPanelProps) {
  const [text, setText] = useState('');
  // Starts as INTERNAL, so a text reaches the customer only after somebody has chosen that.
  const [visibility, setVisibility] = useState<CommentVisibility>('INTERNAL');
  const isForCustomer = visibility === 'CUSTOMER';
  // Names the customer's firm before anything is sent. An internal note shows only the icon, so
  // this text is also the button's label and title.
  const action = isForCustomer ? `Send to ${ticket.customer.businessName}` : 'Send';
  const isSending = open.isBusy('comment');
  const composer = useRestWhileSending<HTMLDivElement>(isSending);
  const failure = open.failureOf('comment');
  // Trimmed as in the button's `disabled` test, so blanks alone neither hold anybody back nor can
  // be sent.
  useLeaveGuard(text.trim() !== '', "Your note or reply hasn't been sent yet.");
  const sendNew = useSendNew<ComplaintComment, Pick<ComplaintComment, 'authorName' | 'visibility' | 'message'>>({
    list: listIn(open.load, ({ comments }) => comments),
    // Recognises a sent text among the ticket's comments by author, visibility and message, as the
    // composer knows no id for it. All three must be equal.
    isSent: (comment, sent) =>
      comment.authorName === sent.authorName &&
      comment.visibility === sent.visibility &&
      comment.message === sent.message,
  });
  const send = () => {
    // The message is trimmed before sending, so " Called back " goes out, and is looked for, as
    // "Called back". An empty name falls back to "Staff" just as a missing one does.
    const json = { authorName: getStoredUser()?.fullName || 'Staff', visibility, message: text.trim() };
    return open.act('comment', {
      send: async () => {
        const sent = await sendNew(json, () => request(`${open.path}/comments`, { json, on401: 'refuse' }));
        // The text leaves its box once it stands above.
        if (sent.ok) await open.load.reload();
        // Successes and plain failures go back to `act`, which empties the box or shows the
        // failure. What is left is a failed send whose earlier text did arrive. Null then tells
        // `act` to do neither, so the changed text stays in the box and the message set here isn't
        // overwritten.
        if (sent.ok || !sent.arrived) return sent;
        open.fail('comment', "Your first text has arrived. What you have changed since hasn't been sent.");
        return null;
      },
      refused: 'Could not add comment',
      // Only the text goes; the chosen visibility stays for the next one.
      onDone: () => setText(''),
    });
  };
  return (
    <div
      ref={composer}
      className={classNames(
        '-mx-4 -mb-4 flex flex-col gap-2 rounded-b-xl border-t p-4',
        isForCustomer ? FOR_CUSTOMER : 'border-slate-100',
      )}
    >
      <div className="flex flex-wrap items-center gap-2">
        <MobileSelect
          ariaLabel="Who sees it"
          className="field-box w-56"
          placeholder="Who sees it"
          options={VISIBILITIES}
          value={visibility}
          onChange={(chosen) => setVisibility(chosen as CommentVisibility)}
        />
        <span className="text-slate-500 text-xs">{COMMENT_VISIBILITIES[visibility].hint}</span>
      </div>
      <div className="flex flex-wrap items-end justify-end gap-2">
        <textarea
          aria-label="Note or reply"
          rows={2}
          className="field-box flex-1 basis-60"
          placeholder="Add a note or reply..."
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
        <Button
          tone="primary"
          aria-label={action}
          title={action}
          className="max-w-full"
          busy={isSending}
          disabled={text.trim() === ''}
          onClick={send}
        >
          <Send className="size-4 shrink-0" aria-hidden />
          {isForCustomer && <span className="min-w-0 break-words py-1 text-left">{action}</span>}
        </Button>
      </div>
      {failure && <Notice tone="error">{failure}</Notice>}
    </div>
  );
}
