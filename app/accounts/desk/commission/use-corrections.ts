import { useRef, useState } from 'react';
import { openPromise } from '#app/foundation/service/open-promise.ts';
import { type RequestOptions, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import type { CorrectionMode } from './correction.ts';
import { money } from './line-looks.tsx';
import type { CommissionRow } from './records.ts';
import { type Commission, readStored, type SheetChoice } from './use-commission.ts';

export type Corrections = ReturnType<typeof useCorrections>;

/** Corrects the commission of single lines. A line is busy until the sheet shows what came of it. */
export function useCorrections({ sheet }: Commission, isAllowed: boolean) {
  const { run, isBusy } = useBusy();
  const [mode, setMode] = useState<CorrectionMode>('amount');
  const newestReload = useRef<Promise<unknown> | null>(null);
  const onTheirWay = useRef(new Set<Promise<boolean>>());
  /** What was sent for each line: the sheet may not show it, as after a failed reload. */
  const lastSent = useRef(new Map<string, readonly (number | null)[]>());

  /**
   * Gives a line another commission, or with null the calculated one again. `seen` is the line as the person knows it.
   * Tells whether that is settled, after the sheet shows it or the person has read why it isn't.
   */
  const correct = async (choice: SheetChoice, seen: CommissionRow, amount: number | null): Promise<boolean> => {
    const { orderItemId, itemName, invoiceNo } = seen;
    const { promise, resolve } = openPromise<boolean>();
    onTheirWay.current.add(promise);
    let isDone = false;
    const title = `Commission for ${itemName} (${invoiceNo})`;
    await run(orderItemId, async () => {
      const answer = await sendValue({
        load: { reload: async () => ({ data: await readStored(choice) }) },
        find: ({ rows }) => {
          const line = rows.find((row) => row.orderItemId === orderItemId);
          return line && correctionOf(line);
        },
        seen: [correctionOf(seen), ...(lastSent.current.get(orderItemId) ?? [])],
        own: amount,
        inWords: (sum) => (sum === null ? 'the calculated commission' : money(sum)),
        what: `the commission for ${itemName} (${invoiceNo})`,
        send: (options) => {
          lastSent.current.set(orderItemId, [amount]);
          return sendCorrection(choice, orderItemId, amount, options);
        },
      });
      if (answer && !answer.ok) {
        // What waits for it is given up at once.
        resolve(false);
        await showFailure(answer, 'Could not correct the commission.', title);
        if (!answer.isLost) return;
      }
      // Where it isn't sent, the colleague's stands there.
      isDone = answer?.ok !== false;
      newestReload.current = sheet.reload();
      // The reload after another correction takes the place of this one, which then ends too early.
      let awaited: unknown;
      do {
        awaited = newestReload.current;
        await awaited;
      } while (awaited !== newestReload.current);
    });
    onTheirWay.current.delete(promise);
    resolve(isDone);
    return isDone;
  };

  return {
    isAllowed,
    /** Ends with the corrections that are on their way now. False when one of them failed. */
    settle: async () => (await Promise.all(onTheirWay.current)).every(Boolean),
    isBusy: ({ orderItemId }: CommissionRow) => isBusy(orderItemId),
    /** How the next one is typed. */
    mode,
    setMode,
    correct,
  };
}

function sendCorrection(
  choice: SheetChoice,
  orderItemId: string,
  amount: number | null,
  options: Pick<RequestOptions, 'wasDone'>,
) {
  const path = `/cost-table/sales-agents/${encodeURIComponent(choice.agent.id)}/commission/override`;
  return amount === null
    ? request(`${path}/${encodeURIComponent(orderItemId)}`, { method: 'DELETE', on401: 'refuse', ...options })
    : request(path, { json: { orderItemId, amount }, on401: 'refuse', ...options });
}

/** What a line is corrected to; null for nothing. */
function correctionOf({ isOverridden, commissionAmt }: CommissionRow): number | null {
  return isOverridden ? commissionAmt : null;
}
