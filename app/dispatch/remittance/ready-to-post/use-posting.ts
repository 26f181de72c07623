import { useEffect, useEffectEvent } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { refusalText } from '#app/dispatch/remittance/remittance-request.ts';
import { decideRemittance, restsOn } from '#app/dispatch/remittance/rows/decide-remittance.ts';
import { readAllRows, readRowsAnew } from '#app/dispatch/remittance/rows/read-all-rows.ts';
import { listOf, type Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { useEarlierRun } from '#app/foundation/service/use-long-runs.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { DecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import {
  amounts,
  forgetReceipt,
  postReceipt,
  postWaitingRows,
  runWith,
  useIsPosting,
  useReceipts,
} from './posting-run.ts';
import type { RowSelection } from './use-selection.ts';

const FAILED = 'Failed to post receipt';

/** Makes receipts of rows, one after another, with the amounts that are typed for them. */
export function usePosting(rows: Rows, overview: Overview) {
  const receipts = useReceipts();
  const typed = amounts.useLatest();
  const isPosting = useIsPosting();

  useEarlierRun(isPosting, () => Promise.all([rows.showFirst(), overview.reload()]));

  // That a list lacks a row may only mean that another page, search or import is shown.
  const forgetWhatHasLeft = useEffectEvent(async (listed: readonly RemittanceRecord[]) => {
    const isMissing = (id: string) => !listed.some((row) => row.id === id);
    for (const [id, { step }] of receipts) if (step === 'posted' && isMissing(id)) forgetReceipt(id);
    const missing = Object.keys(typed).filter(isMissing);
    if (missing.length === 0) return;
    const ready = await readAllRows(listOf({ status: 'MATCHED', sessionId: '', search: '' }));
    if (!ready.ok) return;
    for (const id of missing) if (!ready.rows.some((row) => row.id === id)) forgetReceipt(id);
  });
  useEffect(() => {
    if (rows.data && !isPosting) forgetWhatHasLeft(rows.data);
  }, [rows.data, isPosting]);

  const postRemittanceRecord = (
    row: RemittanceRecord,
    { remove }: RowSelection,
    keep: DecidedRows<RemittanceRecord>['keep'],
  ) =>
    runWith([row], async () => {
      const hasLeft = await decideRemittance(row, 'MATCHED', rows, {
        send: () => postReceipt(row),
        // With the amount that was posted.
        keep: () => keep({ ...row, collectableAmount: typed[row.id] || row.collectableAmount }, 'Posted'),
        otherwise: FAILED,
      });
      if (hasLeft) {
        forgetReceipt(row.id);
        remove([row.id]);
      }
      // Who leaves before it ends is asked about the amount that wasn't sent.
      overview.reload();
    });

  const postSelectedRecords = ({ selected, remove, follow }: RowSelection) => {
    const chosen = [...selected.values()];
    return runWith(chosen, async () => {
      const reloadIfOld = async () => {
        const read = await readRowsAnew(rows, chosen);
        // Whatever has changed is known from now on.
        if (read.data) follow(read.data);
        return read;
      };
      const { stand } = await checkRows(chosen, { reloadIfOld }, restsOn, ({ awbNumber }) => awbNumber);
      // Where nothing was sent, the rows to look at stay on the screen.
      if (!stand) {
        rows.reload();
        overview.reload();
      } else if (await postChosen(remove)) await Promise.all([rows.showFirst(), overview.reload()]);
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
      if (answer.ok) posted.push(row.id);
      else failures.push(`${row.awbNumber}: ${refusalText(answer, FAILED)}`);
      // One after another, so that a long run shows how far it is.
      remove([row.id]);
    }
    rows.remove(...posted);
    if (!isSignedOut && failures.length > 0)
      showMessage(failureReport(posted.length, failures), { title: 'Ready to Post' });
    return !isSignedOut;
  };

  return {
    /** What stands in the amount box of a row, if anything was typed. */
    amountOf: (id: string) => receipts.get(id)?.amount ?? typed[id],
    type: (row: RemittanceRecord, text: string) =>
      amounts.write(row.id, text === String(row.collectableAmount) ? undefined : text),
    postRemittanceRecord,
    postSelectedRecords,
    isPosting,
    /** Whether a row is on its way, with the amount that stands there. */
    isSent: (id: string) => receipts.get(id)?.step === 'waiting',
    /** Its receipt is made. The row keeps its place until the run ends. */
    isPosted: (id: string) => receipts.get(id)?.step === 'posted',
  };
}

export type Posting = ReturnType<typeof usePosting>;

function failureReport(posted: number, failures: string[]): string {
  return `${formatNumber(posted)} posted, ${formatNumber(failures.length)} failed:\n${failures.join('\n')}`;
}
