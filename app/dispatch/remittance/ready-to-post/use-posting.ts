import { useEffect, useEffectEvent, useState } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { refusalText } from '#app/dispatch/remittance/remittance-request.ts';
import { settleRemittanceRow } from '#app/dispatch/remittance/rows/settle-remittance-row.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { postReceipts, type ReceiptRows, useWaitingRows } from './posting-run.ts';
import type { Selection } from './select-all.ts';

const FAILED = 'Failed to post receipt';

/** Makes receipts of rows, one after another, and holds the amounts that are typed for them while the page is open. */
export function usePosting(rows: Rows, overview: Overview) {
  const [typed, setTyped] = useState<ReadonlyMap<string, string>>(new Map());
  const waiting = useWaitingRows();
  const isPosting = waiting.size > 0;

  // The run of an earlier visit ends here.
  const [isFollowing, setIsFollowing] = useState(isPosting);
  const showWhatIsLeft = useEffectEvent(() => Promise.all([rows.showFirst(), overview.reload()]));
  useEffect(() => {
    if (!isFollowing || isPosting) return;
    setIsFollowing(false);
    showWhatIsLeft();
  }, [isFollowing, isPosting]);

  /** `onPosted` hears of the rows that are done with. */
  const postRemittanceRecord = async ({ id, awbNumber }: RemittanceRecord, onPosted: (ids: string[]) => void) => {
    for await (const { answer } of postReceipts(new Map([[id, { awbNumber, amount: typed.get(id) }]]))) {
      if (await settleRemittanceRow(answer, id, rows, FAILED)) onPosted([id]);
      await overview.reload();
    }
  };

  /** Gives `onPosted` each row once it is posted, and at the end those that were refused. */
  const postSelectedRecords = async (selection: Selection, onPosted: (ids: string[]) => void) => {
    const chosen: ReceiptRows = new Map(
      [...selection].map(([id, awbNumber]) => [id, { awbNumber, amount: typed.get(id) }]),
    );
    const posted: string[] = [];
    const failures: string[] = [];
    let isSignedOut = false;
    for await (const { id, awbNumber, answer } of postReceipts(chosen)) {
      isSignedOut = !answer.ok && answer.status === 401;
      if (isSignedOut) break;
      if (answer.ok) posted.push(id);
      else failures.push(`${awbNumber}: ${refusalText(answer, FAILED)}`);
      // One after another, so that a long run shows how far it is.
      onPosted([id]);
    }
    rows.remove(...posted);
    if (isSignedOut) return;
    if (failures.length > 0) showMessage(failureReport(posted.length, failures));
    await Promise.all([rows.showFirst(), overview.reload()]);
  };

  return {
    /** What stands in the amount box of a row, if anything was typed. */
    amountOf: (id: string) => waiting.get(id)?.amount ?? typed.get(id),
    type: (id: string, text: string) => setTyped((before) => new Map(before).set(id, text)),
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
