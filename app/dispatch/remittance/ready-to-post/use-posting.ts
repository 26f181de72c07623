import { useEffect, useEffectEvent, useState } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { refusalText } from '#app/dispatch/remittance/remittance-request.ts';
import { decideRemittance, restsOn } from '#app/dispatch/remittance/rows/decide-remittance.ts';
import { readRowsAnew } from '#app/dispatch/remittance/rows/read-all-rows.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/decide-row.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
import { postReceipt, postWaitingRows, type ReceiptRows, runWith, useWaitingRows } from './posting-run.ts';
import type { RowSelection } from './use-selection.ts';

const FAILED = 'Failed to post receipt';

/** Makes receipts of rows, one after another, and holds the amounts that are typed for them while the page is open. */
export function usePosting(rows: Rows, overview: Overview) {
  const [typed, setTyped] = useState<ReadonlyMap<string, string>>(new Map());
  const waiting = useWaitingRows();
  const isPosting = waiting.size > 0;
  // A run goes on with its amounts when the page is left.
  const isUnsent = [...typed.keys()].some((id) => !waiting.has(id));
  useLeaveGuard(isUnsent, "The receipt amounts that you typed haven't been posted yet.");
  const forget = (id: string) => setTyped((before) => new Map([...before].filter(([other]) => other !== id)));

  // The run of an earlier visit ends here.
  const [isFollowing, setIsFollowing] = useState(isPosting);
  const showWhatIsLeft = useEffectEvent(() => Promise.all([rows.showFirst(), overview.reload()]));
  useEffect(() => {
    if (!isFollowing || isPosting) return;
    setIsFollowing(false);
    showWhatIsLeft();
  }, [isFollowing, isPosting]);

  const receiptsFor = (chosen: Iterable<RemittanceRecord>): ReceiptRows =>
    new Map([...chosen].map((row) => [row.id, { row, amount: typed.get(row.id) }]));

  const postRemittanceRecord = (row: RemittanceRecord, { remove }: RowSelection) =>
    runWith(receiptsFor([row]), async () => {
      const hasLeft = await decideRemittance(row, rows, FAILED, () => postReceipt(row, typed.get(row.id)));
      if (hasLeft) {
        forget(row.id);
        remove([row.id]);
      }
      await overview.reload();
    });

  const postSelectedRecords = ({ selected, remove, follow }: RowSelection) => {
    const chosen = [...selected.values()];
    return runWith(receiptsFor(chosen), async () => {
      const reloadIfOld = async () => {
        const read = await readRowsAnew(rows, chosen);
        // Whatever has changed is known from now on.
        if (read.data) follow(read.data);
        return read;
      };
      const { stand } = await checkRows(chosen, { reloadIfOld }, restsOn, ({ awbNumber }) => awbNumber);
      // Where nothing was sent, the rows to look at stay on the screen.
      if (!stand) await Promise.all([rows.reload(), overview.reload()]);
      else if (await postChosen(remove)) await Promise.all([rows.showFirst(), overview.reload()]);
    });
  };

  /** Tells at the end which were refused. False when the person has to sign in. */
  const postChosen = async (remove: RowSelection['remove']): Promise<boolean> => {
    const posted: string[] = [];
    const failures: string[] = [];
    let isSignedOut = false;
    for await (const { row, answer } of postWaitingRows()) {
      isSignedOut = !answer.ok && answer.status === 401;
      if (isSignedOut) break;
      if (answer.ok) {
        forget(row.id);
        posted.push(row.id);
      } else failures.push(`${row.awbNumber}: ${refusalText(answer, FAILED)}`);
      // One after another, so that a long run shows how far it is.
      remove([row.id]);
    }
    rows.remove(...posted);
    if (!isSignedOut && failures.length > 0) showMessage(failureReport(posted.length, failures));
    return !isSignedOut;
  };

  return {
    /** What stands in the amount box of a row, if anything was typed. */
    amountOf: (id: string) => waiting.get(id)?.amount ?? typed.get(id),
    type: ({ id, collectableAmount }: RemittanceRecord, text: string) =>
      text === String(collectableAmount) ? forget(id) : setTyped((before) => new Map(before).set(id, text)),
    postRemittanceRecord,
    postSelectedRecords,
    isPosting,
    /** Whether a row is on its way, with the amount that stands there. */
    isSent: (id: string) => waiting.has(id),
  };
}

export type Posting = ReturnType<typeof usePosting>;

function failureReport(posted: number, failures: string[]): string {
  return `${formatNumber(posted)} posted, ${formatNumber(failures.length)} failed:\n${failures.join('\n')}`;
}
