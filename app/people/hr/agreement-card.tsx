/*
 * Draws the agreement part of an employee's record: its state, a link to the uploaded ID proof,
 * the send button and the reasons why sending is held back. The stored email and the loaded terms
 * decide whether the button works, while the email being typed only brings up a warning. A click
 * hands onSend to a run keyed by the employee's id, which also gives the button its busy state.
 * The sending itself, and what follows a lost answer, is left to the caller.
 */
import { CircleCheck, Send, Signature, TriangleAlert } from 'lucide-react';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { isWebAddress } from '#app/foundation/text/web-address.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Employee, TermsVersion } from '#app/people/employees/records.ts';
import { RecordCard } from './record-card.tsx';
import { currentTerms } from './terms-section.tsx';

type AgreementCardProps = {
  employee: Employee;
  /** Nobody is mailed there before it is saved. */
  typedEmail: string;
  terms: ServiceLoad<TermsVersion[]>;
  onSend: () => Promise<unknown>;
};

/** Whether the employee has signed, and the way to send the link. */
export function AgreementCard({ employee, typedEmail, terms, onSend }: AgreementCardProps) {
  const { run, isBusy } = useLongRuns('HR agreements');
  const { email, agreementSentAt, idProofDocUrl } = employee;
  // False while the terms are still loading too, so the button waits for them without a message.
  const hasTerms = currentTerms(terms.data) !== undefined;
  // Loaded terms with no current version are told apart from terms that aren't there yet: only the
  // former ask for a set-up, and a failed load has its own message below.
  const isMissing = terms.data !== undefined && !hasTerms;
  return (
    <RecordCard glyph={Signature} title="Digital HR Agreement">
      <State employee={employee} />
      {idProofDocUrl && isWebAddress(idProofDocUrl) && (
        <a href={idProofDocUrl} target="_blank" rel="noopener noreferrer" className="self-start text-sky-800 underline">
          View uploaded ID proof
        </a>
      )}
      <Button
        className="self-start"
        busy={isBusy(employee.id)}
        disabled={!email || !hasTerms}
        onClick={() => run(employee.id, onSend)}
      >
        <Send className="size-4" aria-hidden />
        {agreementSentAt ? 'Re-send Agreement' : 'Send Agreement'}
      </Button>
      {!email && (
        <p className="text-red-700 text-xs">
          Add an email above first — the agreement link is emailed, no login needed on the employee's end.
        </p>
      )}
      {email && typedEmail !== email && (
        <p className="text-amber-800 text-xs">The link goes to {email} until you save the email above.</p>
      )}
      {isMissing && <p className="text-red-700 text-xs">Set up Terms &amp; Conditions above first.</p>}
      {terms.error && !terms.data && (
        <p className="text-red-700 text-xs">The Terms &amp; Conditions couldn't be loaded. Try again above.</p>
      )}
    </RecordCard>
  );
}

function State({ employee }: { employee: Employee }) {
  const { agreementAcceptedAt, agreementSentAt, agreementSignatureName } = employee;
  const writeTime = (instant: string) => formatDate(instant, 'day month year time');
  // Acceptance is looked at first, because a record can hold both times and would otherwise read
  // as still awaiting acceptance.
  if (agreementAcceptedAt) {
    return (
      <p className="flex items-start gap-2 text-green-800">
        <CircleCheck className="mt-0.5 size-4 shrink-0" aria-hidden />
        Accepted {writeTime(agreementAcceptedAt)} — signed "{agreementSignatureName}"
      </p>
    );
  }
  if (agreementSentAt) {
    return (
      <p className="flex items-start gap-2 text-amber-800">
        <TriangleAlert className="mt-0.5 size-4 shrink-0" aria-hidden />
        Sent {writeTime(agreementSentAt)} — awaiting acceptance
      </p>
    );
  }
  return <p className="text-slate-600">Not sent yet.</p>;
}
