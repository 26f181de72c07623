/*
 * Sends a delivered orders report to the service, tells the outcome in a message and then has the
 * caller load its data again. The target, a session id or `ALL_IMPORTS`, is both the key of the
 * run, by which buttons ask whether they are busy, and what decides the address.
 */
import type { DeliveredAttachResult } from '#app/dispatch/remittance/records.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useEarlierRun, useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/** Stands for all imports where one could be named. */
export const ALL_IMPORTS = 'all imports';

/** Hands in a report of delivered orders later, for one import or for all, so that more rows find their orders. */
export function useAttach(onAttached: () => Promise<unknown>) {
  const { run, isBusy } = useLongRuns('delivered orders');
  useEarlierRun(isBusy(), onAttached);

  const attachDeliveredReport = (target: string, file: File) =>
    run(target, async () => {
      const form = new FormData();
      form.append('deliveredOrdersFile', file);
      // Id "s1" gives /remittance/sessions/s1/attach-delivered, and `ALL_IMPORTS` gives
      // /remittance/attach-delivered.
      const place = target === ALL_IMPORTS ? '' : `/sessions/${encodeURIComponent(target)}`;
      const answer = await request<DeliveredAttachResult | null>(`/remittance${place}/attach-delivered`, {
        form,
        on401: 'refuse',
      });
      await showMessage(answer.ok ? attachText(answer.body) : failureText(answer, 'Attach failed'), {
        title: file.name,
      });
      // A lost answer may hide an attach that went through, so the data is loaded again then too.
      // After any other failure it stays as it is.
      if (answer.ok || answer.isLost) await onAttached();
    });

  return { attachDeliveredReport, isAttaching: isBusy };
}

export type Attach = ReturnType<typeof useAttach>;

export function attachText(result: DeliveredAttachResult | null): string {
  // The default of 0 keeps the comparison below sound when the answer is null or lacks this count.
  const { deliveredRowsParsed, newlyMatched, stillNeedsReview, notInDeliveredFile = 0 } = result ?? {};
  return [
    `Parsed ${formatNumber(deliveredRowsParsed)} rows from that file.`,
    `Newly matched: ${formatNumber(newlyMatched)}`,
    `Still needs review: ${formatNumber(stillNeedsReview)}`,
    ...(notInDeliveredFile > 0 ? [`AWB not found in that file: ${formatNumber(notInDeliveredFile)}`] : []),
  ].join('\n');
}
