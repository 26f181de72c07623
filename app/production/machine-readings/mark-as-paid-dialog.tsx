/*
 * Takes the amount and a note for the operator's payment and sends them to the service under the
 * latest reading. The summary handed in supplies both the wording and the default amount. On
 * submit, checkRows first gets that summary with a way to reload it if it is old, and the payment
 * is sent only if it still stands. The outcome leaves through onPaid or onFail, and a failed
 * request also leaves a notice in the dialog.
 */
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import type { ReadingsSummary } from './records.ts';

type MarkAsPaidDialogProps = {
  summary: ReadingsSummary;
  /** Where it comes from. */
  load: Pick<ServiceLoad<ReadingsSummary>, 'reload' | 'reloadIfOld'>;
  onClose: () => void;
  onPaid: () => void;
  /** It didn't work, or nobody knows: the summary may be an old one. */
  onFail: () => void;
};

const TITLE = 'Payment for machine readings';

/** The operator has paid for all up to the latest reading. */
export function MarkAsPaidDialog({ summary, load, onClose, onPaid, onFail }: MarkAsPaidDialogProps) {
  const { unitsProduced, amountDue, latestReading, lastPaidReading } = summary;
  const [typedAmount, setTypedAmount] = useState<string | null>(null);
  // Null means nothing has been typed, so the box follows the summary: an amount due of 125.5
  // shows as "125.50". An empty string is kept by ??, so a box that has been cleared doesn't fill
  // itself again.
  const paidAmount = typedAmount ?? amountDue.toFixed(2);
  const [paidNote, setPaidNote] = useState('');
  const failure = useFailure();
  const { run, isBusy } = useLongRuns('machine readings');
  const units = formatNumber(unitsProduced);

  const pay = async () => {
    failure.clear();
    // checkRows takes rows with an id, so the single summary is wrapped as a list of one. The id
    // must be the same here and in the call below for the two to be matched. Without data, nothing
    // is wrapped.
    const reloadIfOld = async () => {
      const { data, isSuccess } = await load.reloadIfOld();
      return { data: data && [{ ...data, id: 'summary' }], isSuccess };
    };
    const { stand } = await checkRows([{ ...summary, id: 'summary' }], { reloadIfOld }, paidFacts, () => TITLE);
    // Nothing has been sent yet at this point, so leaving here records no payment.
    if (!stand) return onFail();
    const answer = await request(`/machine-readings/${encodeURIComponent(latestReading?.id ?? '')}/mark-paid`, {
      json: { paidAmount: readNumber(paidAmount) ?? undefined, paidNote: paidNote || undefined },
      on401: 'refuse',
      // Tells whether the payment went through after all: the summary is loaded again, and its
      // last paid reading must be the one this dialog paid for.
      wasDone: async () => (await load.reload()).data?.lastPaidReading?.id === latestReading?.id,
    });
    if (answer.ok) return onPaid();
    failure.tell(TITLE, failureText(answer, 'Could not mark as paid', 'Network error'));
    // A lost answer may hide a payment that was made, and an answer with a status may mean that
    // the summary has moved on. Any other failure leaves the summary alone.
    if (answer.isLost || answer.status !== null) onFail();
  };

  return (
    <Dialog
      title="Mark as Paid"
      onClose={onClose}
      busy={isBusy('pay')}
      onSubmit={() => run('pay', pay)}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            Confirm Paid
          </Button>
        </>
      }
    >
      <p className="text-slate-600">
        {units} units since{' '}
        {lastPaidReading ? `reading ${formatNumber(lastPaidReading.readingValue)}` : 'the first reading'}, up to{' '}
        <b className="font-semibold text-slate-900">{formatNumber(latestReading?.readingValue)}</b>.
      </p>
      <Field
        label="Amount Received (₹)"
        hint={`Defaults to ${units} units ÷ 1000 × ₹50 — edit if the actual amount received differs.`}
      >
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            step={0.01}
            value={paidAmount}
            onChange={(_, text) => setTypedAmount(text)}
          />
        )}
      </Field>
      <Field label="Payment Description / Bill Number">
        {(box) => (
          <textarea
            {...box}
            rows={2}
            className="field-box"
            placeholder="e.g. Cash received, bill #1234, UPI ref…"
            value={paidNote}
            onChange={({ target }) => setPaidNote(target.value)}
          />
        )}
      </Field>
      {failure.text && <Notice tone="error">{failure.text}</Notice>}
    </Dialog>
  );
}

/**
 * The facts that must still hold when the payment is sent, each under the words that name it.
 */
function paidFacts({ amountDue, latestReading }: ReadingsSummary) {
  return {
    'the amount due': formatMoney(amountDue, 'up-to-two'),
    'the latest reading': formatNumber(latestReading?.readingValue),
  };
}
