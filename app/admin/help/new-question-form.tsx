/*
 * Draws the form for a new support question and sends it. A press on send checks the two texts,
 * builds one trimmed question and hands it to sendNew together with the request that posts it.
 * sendNew also gets readTickets, which reads the stored questions, and holdsAll, which tells
 * whether one of them is the question being sent. Success leads on to the new question, or to the
 * list where its id isn't known. Any failure keeps the form as it is, with a notice above the
 * buttons.
 */
import { Send } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { Link } from 'react-router';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import type { Reading } from '#app/foundation/service/send-once.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { useNextPage } from '#app/foundation/ui/forms/use-next-page.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { BACK } from '#app/foundation/ui/page/visits.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { BackToQuestions } from './help-pieces.tsx';
import { LONGEST_SUBJECT, LONGEST_TEXT, SUPPORT_TOPICS, type SupportMessage, type SupportTicket } from './records.ts';
import { supportErrorText, supportRequest } from './support-request.ts';

/**
 * What is posted. SupportTicket has no field for the text itself, so holdsAll has to read a
 * ticket's messages to compare `body`.
 */
type Question = Pick<SupportTicket, 'category' | 'subject' | 'priority'> & { body: string };

/**
 * A missing key means that the box is fine.
 */
type Problems = { subject?: string; details?: string };

export function NewQuestionForm() {
  const leadOn = useNextPage();
  // A topic is chosen from the start, so send has only the subject and the details to check.
  const [category, setCategory] = useState<string>(SUPPORT_TOPICS[0].value);
  const [subject, setSubject] = useState('');
  const [details, setDetails] = useState('');
  const [isUrgent, setIsUrgent] = useState(false);
  const [problems, setProblems] = useState<Problems>({});
  const failure = useFailure();
  // A single typed character counts as unsent, even a space. A changed topic or urgency alone
  // doesn't.
  useLeaveGuard(`${subject}${details}` !== '', "Your question hasn't been sent yet.", { isOfView: true });
  const sendNew = useSendNew<SupportTicket, Question>({ list: { reload: readTickets }, isSent: holdsAll });
  const subjectBox = useRef<HTMLInputElement>(null);
  const detailsBox = useRef<HTMLTextAreaElement>(null);
  useEffect(() => beginAt('subject'), []);

  const send = async () => {
    // Spreading false adds nothing, so only a blank box leaves a key: a subject of three spaces
    // with filled details gives just the subject's problem.
    const found: Problems = {
      ...(subject.trim() === '' && { subject: 'Add a short subject.' }),
      ...(details.trim() === '' && { details: 'Describe what you need help with.' }),
    };
    // Set on every press, also when nothing was found, so that the marks of an earlier press go
    // away.
    setProblems(found);
    failure.clear();
    // When both are missing, the focus goes to the subject, the upper of the two boxes.
    if (found.subject || found.details) {
      // The form rests until this ends, and would keep the focus away.
      setTimeout(() => (found.subject ? subjectBox : detailsBox).current?.focus());
      return;
    }
    // Trimmed once, here, because the same object is posted and later compared strictly in
    // holdsAll. Comparing with the raw boxes would miss a stored question over a trailing space.
    const question: Question = {
      category,
      subject: subject.trim(),
      body: details.trim(),
      priority: isUrgent ? 'urgent' : 'normal',
    };
    const fail = (text: string) => failure.tell(`Question "${question.subject}"`, text);
    const sent = await sendNew(question, () => supportRequest<{ id: number }>('/tickets', question));
    if (sent.ok) {
      // The id comes from the row where there is one, otherwise from the answer's body. With
      // neither there is no question to open, so the list is shown instead.
      const id = sent.row?.id ?? sent.body?.id;
      await leadOn(id ? `/help?t=${id}&sent=1` : '/help');
    } else if (sent.arrived) {
      // An earlier sending was stored, but the boxes may hold something else by now. Leading on
      // would lose those changes, so the form stays and names the question where they can be
      // added.
      const { id } = sent.arrived;
      fail(`Your question has arrived as #${id}, as you first sent it. Add what you changed as a reply there.`);
    } else fail(supportErrorText(sent));
  };

  return (
    <>
      <BackToQuestions />
      <Form
        noValidate
        onSubmit={send}
        className="flex flex-col gap-4 rounded-xl border border-slate-200 bg-white p-5 phone:p-3"
      >
        <h1 className="font-semibold text-xl">New question</h1>
        <Field label="Topic">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Topic"
              options={SUPPORT_TOPICS}
              value={category}
              onChange={setCategory}
            />
          )}
        </Field>
        <Field label="Subject" error={problems.subject}>
          {(box) => (
            <input
              {...box}
              ref={subjectBox}
              data-entry="subject"
              autoComplete="off"
              maxLength={LONGEST_SUBJECT}
              className="field-box aria-invalid:border-red-500"
              placeholder="e.g. Invoice PDF shows the old address"
              value={subject}
              onChange={({ target }) => setSubject(target.value)}
            />
          )}
        </Field>
        <Field
          label="Details"
          error={problems.details}
          hint="Say which page you were on and any order or invoice number. It helps us answer faster."
        >
          {(box) => (
            <textarea
              {...box}
              ref={detailsBox}
              rows={6}
              maxLength={LONGEST_TEXT}
              className="field-box aria-invalid:border-red-500"
              value={details}
              onChange={({ target }) => setDetails(target.value)}
            />
          )}
        </Field>
        <label className="flex items-center gap-2 phone:min-h-11 touch:min-h-11">
          <input
            type="checkbox"
            className="size-4 accent-brand"
            checked={isUrgent}
            onChange={({ target }) => setIsUrgent(target.checked)}
          />
          Urgent: it's stopping our work
        </label>
        {failure.text && <Notice tone="error">{failure.text}</Notice>}
        <div className="flex gap-2">
          <Button type="submit" tone="primary" busyText="Sending…">
            <Send className="size-4" aria-hidden /> Send question
          </Button>
          <Link to="/help" state={BACK} className={buttonLook()}>
            Cancel
          </Link>
        </div>
      </Form>
    </>
  );
}

/**
 * A failed request is returned as an error and not as an empty list, which would look as if no
 * question had been stored.
 */
async function readTickets(): Promise<Reading<readonly SupportTicket[]>> {
  const answer = await supportRequest<{ tickets: SupportTicket[] }>('/tickets');
  return answer.ok ? { data: readRecords(answer.body?.tickets) } : { error: answer };
}

/** The list doesn't tell what was asked: the first message of the question does. */
async function holdsAll({ id, subject, category, priority }: SupportTicket, question: Question) {
  // Compares what the list already holds first, so that a ticket with another subject, topic or
  // priority costs no further request.
  if (subject !== question.subject || category !== question.category || priority !== question.priority) return false;
  const answer = await supportRequest<{ messages: SupportMessage[] }>(`/tickets/${id}`);
  // There are three outcomes: true or false once the messages were read, and undefined when they
  // couldn't be, because then nothing is known. A ticket without messages gives false. The first
  // message must be the question's own text for this to work.
  return answer.ok ? readRecords(answer.body?.messages)[0]?.body === question.body : undefined;
}
