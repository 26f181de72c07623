/*
 * Lets a customer send a complaint or question about an order, and lists the earlier ones. The
 * answers are held as state; once they are complete, submit sends them through sendNew, which is
 * also given a way to read the earlier requests anew and so can tell of a try that has arrived.
 * The outcome is either a ticket number, which swaps the form for a thank-you, or a failure text
 * above the button.
 */
import { CircleCheck } from 'lucide-react';
import { useState } from 'react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, LOST_WRITE_WARNING, request } from '#app/foundation/service/request.ts';
import { type Reading, readingOf } from '#app/foundation/service/send-once.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { ComplaintStatus } from '#app/marketing/complaints/records.ts';
import {
  COMPLAINT_FORM_STATUS_LABELS,
  type ComplaintFormContext,
  FEWEST_CHARACTERS,
  MOST_CHARACTERS,
  REQUEST_TYPES,
} from './records.ts';

type RequestFormProps = {
  path: string;
  context: ComplaintFormContext;
  /** Reads the earlier requests anew. */
  reload: () => Promise<Reading<ComplaintFormContext>>;
};

const OUT_OF_REACH = 'Could not submit. Check your internet connection and try again.';

/**
 * Ticket numbers serve as ids, since the earlier requests carry no other. That is why the id of a
 * sent or arrived row can be shown to the customer as it is.
 */
const asRow = ({ ticketNumber: id }: ComplaintFormContext['tickets'][number]) => ({ id });

const TYPES = REQUEST_TYPES.map((type) => ({ ...type, chosenLook: 'border-brand bg-brand text-white' }));

export function RequestForm({ path, context, reload }: RequestFormProps) {
  const { customerName, orderNumber, products, categories, tickets } = context;
  // Empty until the customer picks, so neither answer is taken for granted.
  const [type, setType] = useState<(typeof REQUEST_TYPES)[number]['value'] | ''>('');
  const [category, setCategory] = useState('');
  const [details, setDetails] = useState('');
  const failure = useFailure();
  // Null means not submitted yet, while an empty text means submitted without a number to show.
  // Compare with null, as a plain truth test would mix up the two.
  const [ticketNumber, setTicketNumber] = useState<string | null>(null);
  // Spaces around the text don't count: abc with two spaces on either side is seven characters
  // typed but three counted, short of the five needed.
  const isComplete = type !== '' && category !== '' && details.trim().length >= FEWEST_CHARACTERS;
  // Guards from the first character that isn't a space until the request is registered; a chosen
  // type or category alone doesn't count as work to lose.
  useLeaveGuard(details.trim() !== '' && ticketNumber === null, "Your request hasn't been submitted yet.");
  const sendNew = useSendNew<{ id: string }, object>({
    list: { reload: async () => readingOf(await reload(), ({ tickets }) => tickets.map(asRow)) },
    // The list tells nothing but numbers, and an agent may have made one for the customer meanwhile.
    isSent: ({ id }) => `Request ${id} has just come in for this order. Is it yours?`,
    isBegun: isComplete,
  });

  const submit = async () => {
    // The rule that disables the button is checked again, so an incomplete request doesn't go out
    // whichever way the form is submitted.
    if (!isComplete) return;
    const fail = (text: string) => failure.tell(`Order ${orderNumber}`, text);
    // Takes the last failure away before the new try, so that its text isn't read as the outcome
    // of this one.
    failure.clear();
    // Sends the details trimmed, the same text that isComplete has measured.
    const json = { type, category, description: details.trim() };
    // One json serves both as the argument of sendNew and as the body of the request, so the two
    // can't differ.
    const sent = await sendNew(json, () =>
      request<{ ticketNumber?: string } | null>(path, { json, anonymous: true, on401: 'refuse' }),
    );
    // A row from the list wins over the answer's body. An empty number still counts as submitted
    // and replaces the form. The order of the cases matters: arrived and isLost are failures with
    // a story of their own, and have to be looked at before the general text of the last branch.
    if (sent.ok) setTicketNumber(sent.row?.id ?? readText(sent.body?.ticketNumber));
    else if (sent.arrived) {
      // The form stays open with the changed text, so that the customer can send it on its own
      // without typing it again.
      fail(
        `Your first try has arrived as ${sent.arrived.id}. What you have changed since hasn't been sent: submit it as another request.`,
      );
    } else if (sent.isLost) {
      fail(`The server gave no answer. ${LOST_WRITE_WARNING} What has arrived is listed below.`);
    } else fail(failureText(sent, 'Could not submit. Please try again.', OUT_OF_REACH));
  };

  // Has to come after the hooks above: React needs the same hooks in every render, and this return
  // starts to apply halfway through the component's life.
  if (ticketNumber !== null) return <Registered ticketNumber={ticketNumber} />;
  return (
    <>
      <p className="break-words">
        Hi {customerName}, tell us about any problem or question with order <strong>#{orderNumber}</strong>
        {products.length > 0 && ` (${products.join(', ')})`}.
      </p>
      <Form onSubmit={submit} className="flex flex-col gap-4">
        <ChoiceButtons
          label="Is this a complaint or a question?"
          className="grid-cols-2"
          choices={TYPES}
          value={type}
          onChange={setType}
        />
        <Field label="What is it about?">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="What is it about?"
              value={category}
              onChange={setCategory}
              options={[{ value: '', label: 'Select…' }, ...categories]}
            />
          )}
        </Field>
        <Field label="Details">
          {(box) => (
            <textarea
              {...box}
              rows={4}
              maxLength={MOST_CHARACTERS}
              className="field-box"
              placeholder="Describe the issue or your question"
              value={details}
              onChange={({ target }) => setDetails(target.value)}
            />
          )}
        </Field>
        {failure.text && <Notice tone="error">{failure.text}</Notice>}
        <Button type="submit" tone="primary" disabled={!isComplete}>
          Submit
        </Button>
        {!isComplete && (
          <p className="text-slate-500 text-sm">
            Choose complaint or question, pick what it's about, and write a few words.
          </p>
        )}
      </Form>
      {tickets.length > 0 && (
        <section className="border-slate-100 border-t pt-3">
          <h2 className="mb-2 font-medium text-sm">Your earlier requests for this order</h2>
          <ul className="flex flex-col gap-1 text-sm">
            {tickets.map((ticket) => (
              <li key={ticket.ticketNumber} className="flex justify-between gap-3">
                <span>{ticket.ticketNumber}</span>
                <span className="text-slate-600">
                  {COMPLAINT_FORM_STATUS_LABELS[ticket.status as ComplaintStatus] ?? readText(ticket.status)}
                </span>
              </li>
            ))}
          </ul>
        </section>
      )}
    </>
  );
}

/** Takes the place of the form for good. */
function Registered({ ticketNumber }: { ticketNumber: string }) {
  // The status role lets screen readers tell the news without moving the focus. An empty number
  // leaves out its line, and the thanks still stand.
  return (
    <div role="status" className="flex gap-2 rounded-lg border border-emerald-200 bg-emerald-50 p-4 text-emerald-900">
      <CircleCheck className="mt-0.5 size-5 shrink-0" aria-hidden />
      <div>
        <p>Thank you. Your request has been registered.</p>
        {ticketNumber && (
          <p>
            Ticket number: <strong>{ticketNumber}</strong>
          </p>
        )}
        <p>Our team will get in touch with you soon.</p>
      </div>
    </div>
  );
}
