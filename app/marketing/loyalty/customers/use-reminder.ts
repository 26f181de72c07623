/*
 * Sends the bulk reminder and keeps what came of it. `ask` puts the question and, after a yes,
 * starts `send`, which posts the request and ends in either a failure or a line of counts from
 * countsText. `send` clears both before it posts, so that an old outcome doesn't stand beside a
 * new sending.
 */
import { useState } from 'react';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { lostText } from '#app/marketing/lost-text.ts';
import type { ReminderResult } from './records.ts';

const QUESTION =
  'This sends a real WhatsApp message (via AiSensy) to every customer who has ever earned loyalty points. This cannot be undone. Continue?';

const IF_LOST = 'The reminders may be going out all the same. Ask a customer before you send them again.';

/** The reminder that goes to every customer with points. */
export function useReminder() {
  const { run, isBusy } = useLongRuns('loyalty');
  const [result, setResult] = useState<string | null>(null);
  const failure = useFailure();
  const isGone = useIsGone();

  const send = async () => {
    failure.clear();
    setResult(null);
    const answer = await request<Partial<ReminderResult> | null>('/loyalty/bulk-send-reminder', {
      method: 'POST',
      on401: 'refuse',
      toMany: true,
    });
    if (!answer.ok) {
      // A lost answer doesn't prove that nothing went out, so its text warns against sending
      // again; the fallback for other failures names the status.
      const text = answer.isLost ? lostText(IF_LOST) : failureText(answer, `Bulk send failed (${answer.status})`);
      return failure.tell('Reminder of loyalty points', text);
    }
    const counts = countsText(answer.body);
    // It takes minutes, and whom it didn't reach is told wherever its person is by then.
    if (isGone()) showMessage(`Bulk reminder finished. ${counts}`);
    else setResult(counts);
  };

  return {
    /** Whom it reached, once it has ended; empty when the service didn't say. */
    result,
    failure: failure.text,
    closeFailure: () => failure.clear(),
    isSending: isBusy('send'),
    /** Asks first. Tells whether it is being sent. */
    ask: async (): Promise<boolean> => {
      let isSure = false;
      await run('ask', async () => {
        isSure = await askQuestion(QUESTION, { yes: 'Continue' });
      });
      // Not awaited, so that `ask` resolves once the sending has begun and not when it ends. The
      // page needs this to change its tab at once.
      if (isSure) run('send', send);
      return isSure;
    },
  };
}

export type Reminder = ReturnType<typeof useReminder>;

function countsText(body: Partial<ReminderResult> | null): string {
  if (readAmount(body?.total) === null) return '';
  // The body is laid over the zeros, so a count that it lacks reads as 0: { total: 120, sent: 118
  // } gives 120 found, 118 sent and 0 for the other three.
  const { total, sent, optedOut, noPhone, failed } = { sent: 0, optedOut: 0, noPhone: 0, failed: 0, ...body };
  return `${total} customers found · ${sent} sent · ${optedOut} opted-out (skipped) · ${noPhone} no valid phone · ${failed} failed`;
}
