import { Send } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { Link, useNavigate } from 'react-router';
import { wasJustSent } from '#app/foundation/service/just-sent.ts';
import { settleLostWrite } from '#app/foundation/service/request.ts';
import { Button, buttonLook } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { beginAt } from '#app/foundation/ui/use-go-on.ts';
import { forgetUnsaved, useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
import { BackToQuestions } from './help-pieces.tsx';
import { LONGEST_SUBJECT, LONGEST_TEXT, SUPPORT_TOPICS, type SupportTicket } from './records.ts';
import { supportRequest } from './support-request.ts';

type Problems = { subject?: string; details?: string; form?: string };

export function NewQuestionForm() {
  const navigate = useNavigate();
  const [category, setCategory] = useState<string>(SUPPORT_TOPICS[0].value);
  const [subject, setSubject] = useState('');
  const [details, setDetails] = useState('');
  const [isUrgent, setIsUrgent] = useState(false);
  const [problems, setProblems] = useState<Problems>({});
  useLeaveGuard(`${subject}${details}` !== '', "Your question hasn't been sent yet.");
  const subjectBox = useRef<HTMLInputElement>(null);
  const detailsBox = useRef<HTMLTextAreaElement>(null);
  useEffect(() => beginAt('subject'), []);

  const send = async () => {
    const found: Problems = {
      ...(subject.trim() === '' && { subject: 'Add a short subject.' }),
      ...(details.trim() === '' && { details: 'Describe what you need help with.' }),
    };
    setProblems(found);
    if (found.subject || found.details) {
      // The form rests until this ends, and would keep the focus away.
      setTimeout(() => (found.subject ? subjectBox : detailsBox).current?.focus());
      return;
    }
    const question = {
      category,
      subject: subject.trim(),
      body: details.trim(),
      priority: isUrgent ? 'urgent' : 'normal',
    };
    const answer = await supportRequest<{ id: number }>('/tickets', question);
    const id = answer.ok ? answer.body.id : answer.isLost ? await findSent(question.subject) : undefined;
    if (id && !answer.ok) settleLostWrite();
    if (answer.ok || id) forgetUnsaved();
    if (id) await navigate(`/help?t=${id}&sent=1`, { replace: true });
    else if (answer.ok) await navigate('/help', { replace: true });
    else setProblems({ form: answer.text });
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
        {problems.form && <Notice tone="error">{problems.form}</Notice>}
        <div className="flex gap-2">
          <Button type="submit" tone="primary" busyText="Sending…">
            <Send className="size-4" aria-hidden /> Send question
          </Button>
          <Link to="/help" className={buttonLook()}>
            Cancel
          </Link>
        </div>
      </Form>
    </>
  );
}

/** A question whose answer got lost, if it has arrived. */
async function findSent(subject: string): Promise<number | undefined> {
  const answer = await supportRequest<{ tickets: SupportTicket[] }>('/tickets');
  const tickets = answer.ok ? (answer.body.tickets ?? []) : [];
  return tickets.find((ticket) => ticket.subject === subject && wasJustSent(ticket.created_at))?.id;
}
