import { useState } from 'react';
import { refusalText, remittanceRequest, tellRefusal } from '#app/dispatch/remittance/remittance-request.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { postBody } from './receipt-amount.ts';
import type { Selection } from './select-all.ts';

const FAILED = 'Failed to post receipt';
const NOBODY: ReadonlySet<string> = new Set();

/** Makes receipts of rows, one after another, and holds the amounts that are typed for them while the page is open. */
export function usePosting(rows: Rows, overview: Overview) {
  const [typed, setTyped] = useState<ReadonlyMap<string, string>>(new Map());
  const [sent, setSent] = useState(NOBODY);
  const { run, isBusy } = useBusy();

  const post = (id: string) =>
    remittanceRequest(`/remittance/records/${encodeURIComponent(id)}/post`, { json: postBody(typed.get(id)) });

  /** `onPosted` hears of the rows that are done with. */
  const postRemittanceRecord = (id: string, onPosted: (ids: string[]) => void) =>
    run('post', async () => {
      setSent(new Set([id]));
      const answer = await post(id);
      setSent(NOBODY);
      if (!answer.ok) return tellRefusal(answer, FAILED);
      onPosted([id]);
      rows.remove(id);
      await Promise.all([rows.reload(), overview.reload()]);
    });

  const postSelectedRecords = (selection: Selection, onPosted: (ids: string[]) => void) =>
    run('post', async () => {
      setSent(new Set(selection.keys()));
      const posted: string[] = [];
      const failures: string[] = [];
      let isSignedOut = false;
      for (const [id, awbNumber] of selection) {
        const answer = await post(id);
        if (answer.ok) {
          posted.push(id);
          // One after another, so that a long run shows how far it is.
          onPosted([id]);
        } else if (answer.status !== 401) failures.push(`${awbNumber}: ${refusalText(answer, FAILED)}`);
        else {
          isSignedOut = true;
          break;
        }
      }
      setSent(NOBODY);
      rows.remove(...posted);
      if (isSignedOut) return;
      onPosted([...selection.keys()]);
      if (failures.length > 0) showMessage(failureReport(posted.length, failures));
      await Promise.all([rows.showFirst(), overview.reload()]);
    });

  return {
    typed,
    type: (id: string, text: string) => setTyped((before) => new Map(before).set(id, text)),
    postRemittanceRecord,
    postSelectedRecords,
    isPosting: isBusy(),
    /** Whether a row is on its way, with the amount that stands there. */
    isSent: (id: string) => sent.has(id),
  };
}

export type Posting = ReturnType<typeof usePosting>;

function failureReport(posted: number, failures: string[]): string {
  return `${formatNumber(posted)} posted, ${formatNumber(failures.length)} failed:\n${failures.join('\n')}`;
}
