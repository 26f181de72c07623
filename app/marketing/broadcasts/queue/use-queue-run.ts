/*
 * Starts a run of the queue or a single test message, and tells how it went. The run is kept under
 * a key, the outcome in a lasting notice, and the marketing records are loaded again at the end.
 */
import { request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { actionFailure } from '#app/marketing/broadcasts/action-failure.ts';
import type { BroadcastRunResult } from '#app/marketing/broadcasts/records.ts';
import { reloadMarketing } from '#app/marketing/broadcasts/use-marketing.ts';
import { lastingOutcome } from '#app/marketing/outcome.tsx';

/**
 * Both modes share this key, so either one makes the other busy too.
 */
const QUEUE = 'queue';

/**
 * A key here is also the last part of the requested path, so renaming one changes what is called.
 * The text is the title of a failure.
 */
const RUNS = { process: 'Run of the message queue', 'test-one': 'Test message' };

const IF_LOST =
  'The messages may be going out all the same: "Today used" counts them. Look there before you run the queue again.';

const useQueueOutcome = lastingOutcome({ at: 'title' });

/** Sends what waits in the queue, or one message of it as a test. */
export function useQueueRun() {
  const outcome = useQueueOutcome();
  const { run, isBusy } = useLongRuns('broadcasts');
  return {
    notice: outcome.notice,
    isRunning: isBusy(QUEUE),
    start: (mode: keyof typeof RUNS) =>
      run(QUEUE, async () => {
        outcome.clear();
        const answer = await request<BroadcastRunResult | null>(`/marketing/broadcasts/${mode}`, {
          method: 'POST',
          on401: 'refuse',
          toMany: true,
        });
        // An answer that arrived well can still report failures: 10 processed with 1 failed is
        // told as a failure, with all counts. A failed count of 0, or none, is a success.
        if (!answer.ok) outcome.fail(actionFailure(answer, 'Queue run', IF_LOST), RUNS[mode]);
        else if (answer.body?.failed) outcome.fail(resultText(answer.body), RUNS[mode]);
        else outcome.succeed(resultText(answer.body));
        // Also after a failure, as messages may have gone out and changed the counts.
        await reloadMarketing();
      }),
  };
}

export type QueueRun = ReturnType<typeof useQueueRun>;

function resultText(result: BroadcastRunResult | null): string {
  const [processed, sent, failed, skipped] = [result?.processed, result?.sent, result?.failed, result?.skipped].map(
    (count) => formatNumber(count),
  );
  return `Processed ${processed}. Sent ${sent}, failed ${failed}, skipped ${skipped}. Auto-run is daily at 10:00 AM IST.`;
}
