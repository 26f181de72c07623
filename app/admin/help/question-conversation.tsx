/*
 * Shows one question with its messages and a form to reply. Ticket and messages come from a single
 * load, and the reply form works on that same load: sendNew gets its messages to compare with the
 * reply, and a reload after sending brings the new message onto the page. A question that was just
 * sent also gets a notice of thanks, which the first reply removes by changing the address.
 */
import { Send } from 'lucide-react';
import { useState } from 'react';
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { listIn, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { type ServiceLoad, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useNextPage } from '#app/foundation/ui/forms/use-next-page.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { BackToQuestions, FailedHelpLoad, Placeholder } from './help-pieces.tsx';
import { topicText } from './question-list.tsx';
import { LONGEST_TEXT, SUPPORT_STATUSES, type SupportMessage, type SupportTicket } from './records.ts';
import { formatHelpTime, supportErrorText, supportRequest } from './support-request.ts';

type Conversation = { ticket: SupportTicket; messages: SupportMessage[] };

/**
 * An answer without a ticket id is refused by throwing, so the parts below can count on having a
 * ticket. An id of 0 is refused too.
 */
const readConversation = ({ ticket, messages }: Partial<Conversation>): Conversation => {
  if (!ticket?.id) throw new TypeError('The question is missing.');
  return { ticket, messages: readRecords(messages) };
};

/** One question with its replies. `wasSent` thanks for a new one, until the first reply. */
export function QuestionConversation({ id, wasSent }: { id: number; wasSent: boolean }) {
  const load = useServiceData(`/support/tickets/${id}`, { accept: readConversation, on401: 'open-login' });
  // The failure notice, the placeholder and the conversation are drawn independently of each
  // other, so messages that the load still holds stay readable beside a failed reload.
  const conversation = load.data;
  return (
    <>
      <BackToQuestions />
      {wasSent && <Notice tone="success">Question sent. The Tollarex team's reply will appear on this page.</Notice>}
      {load.error && <FailedHelpLoad load={load} />}
      {load.isLoading && <Placeholder />}
      {conversation && (
        <>
          <Heading ticket={conversation.ticket} />
          <ol aria-label="Conversation" className="flex flex-col gap-3">
            {conversation.messages.map((message) => (
              <Message key={message.id} message={message} />
            ))}
          </ol>
          <ReplyForm id={id} isClosed={conversation.ticket.status === 'closed'} wasSent={wasSent} load={load} />
        </>
      )}
    </>
  );
}

function Heading({ ticket }: { ticket: SupportTicket }) {
  return (
    <header className="flex flex-col gap-1">
      <h1 className="break-words font-semibold text-xl">
        #{ticket.id} {readText(ticket.subject)}
      </h1>
      <p className="flex flex-wrap items-center gap-2 text-slate-500">
        <CodeBadge code={readText(ticket.status)} table={SUPPORT_STATUSES} />
        {topicText(ticket)}
        <span>Asked {formatHelpTime(ticket.created_at)}</span>
      </p>
    </header>
  );
}

function Message({ message }: { message: SupportMessage }) {
  // Only the kind "team" gets the blue box set in from the left. Any other kind is drawn as the
  // company's own, so a new kind would land there too.
  const isOfTeam = message.kind === 'team';
  return (
    <li
      className={classNames(
        'rounded-xl border p-4 phone:p-3',
        isOfTeam ? 'border-blue-200 bg-blue-50 desk:ml-12' : 'border-slate-200 bg-white desk:mr-12',
      )}
    >
      <p className="mb-1 flex flex-wrap items-baseline gap-2">
        <strong>{readText(message.author_name)}</strong>
        <span className="text-slate-500 text-xs">{formatHelpTime(message.created_at)}</span>
      </p>
      <p className="whitespace-pre-line break-words">{readText(message.body)}</p>
    </li>
  );
}

type ReplyFormProps = {
  id: number;
  isClosed: boolean;
  wasSent: boolean;
  /**
   * Typed by the whole conversation, because listIn has to pick the messages out of it.
   */
  load: Pick<ServiceLoad<Conversation>, 'reload' | 'reloadIfOld'>;
};

function ReplyForm({ id, isClosed, wasSent, load }: ReplyFormProps) {
  const leadOn = useNextPage();
  const [reply, setReply] = useState('');
  const failure = useFailure();
  const sendNew = useSendNew<SupportMessage, string>({
    list: listIn(load, ({ messages }) => messages),
    // `body` is the trimmed text that send posted. Comparing with the raw box would miss a reply
    // that was typed with a trailing space.
    isSent: (message, body) => message.body === body,
  });
  // Spaces alone don't count as an unsent reply, in line with the send button, which stays
  // disabled for them.
  useLeaveGuard(reply.trim() !== '', "Your reply hasn't been sent yet.", { isOfView: true });
  const send = async () => {
    // The same condition as on the button, so that a blank reply is stopped here however the form
    // was submitted.
    if (reply.trim() === '') return;
    failure.clear();
    const body = reply.trim();
    const sent = await sendNew(body, () => supportRequest(`/tickets/${id}/messages`, { body }));
    if (!sent.ok) {
      // Either way the text stays in the box. If an earlier sending has arrived, the person can
      // cut it down to what is missing; otherwise they can send it again.
      return failure.tell(
        `Reply to question #${id}`,
        sent.arrived
          ? 'Your reply has arrived as you first sent it. Send the rest as another one.'
          : supportErrorText(sent),
      );
    }
    // Emptied only once the reply is stored, and before the reload and the change of address, so
    // that the text just sent no longer counts as unsent.
    setReply('');
    await load.reload();
    // Drops sent=1 from the address, which takes the notice of thanks away. The id stays the same,
    // so the key in HelpRouter doesn't change.
    if (wasSent) await leadOn(`/help?t=${id}`);
  };
  return (
    <Form onSubmit={send} className="flex flex-col items-start gap-3">
      <Field label={isClosed ? "Still need help? Reply and we'll reopen it." : 'Your reply'} className="w-full">
        {(box) => (
          <textarea
            {...box}
            rows={3}
            maxLength={LONGEST_TEXT}
            className="field-box"
            value={reply}
            onChange={({ target }) => setReply(target.value)}
          />
        )}
      </Field>
      {failure.text && <Notice tone="error">{failure.text}</Notice>}
      <Button type="submit" tone="primary" busyText="Sending…" disabled={reply.trim() === ''}>
        <Send className="size-4" aria-hidden /> Send reply
      </Button>
    </Form>
  );
}
