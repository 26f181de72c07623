import { useRef, useState } from 'react';
import { openPromise } from '#app/foundation/service/open-promise.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { mayReplace } from '#app/foundation/ui/may-replace.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';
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
  /** What was sent for each line, in words: the sheet may not show it, as after a failed reload. */
  const lastSent = useRef(new Map<string, string>());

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
      const latest = await readCorrection(choice, seen);
      if (latest === undefined) {
        resolve(false);
        await showMessage("Not saved: the sheet couldn't be read anew. Please try again.", { title });
        return;
      }
      const own = inWords(amount);
      const shown = [inWords(correctionOf(seen)), lastSent.current.get(orderItemId) ?? own];
      const what = `the commission for ${itemName} (${invoiceNo})`;
      // After "Cancel" the colleague's stands there.
      isDone = !(await mayReplace({ shown, latest: inWords(latest), own, what }));
      if (!isDone) {
        lastSent.current.set(orderItemId, own);
        const answer = await sendCorrection(choice, seen, amount);
        if (!answer.ok) {
          // What waits for it is given up at once.
          resolve(false);
          await showFailure(answer, 'Could not correct the commission.', title);
          if (!answer.isLost) return;
        }
        isDone = answer.ok;
      }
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

function sendCorrection(choice: SheetChoice, line: CommissionRow, amount: number | null) {
  const { orderItemId } = line;
  const path = `/cost-table/sales-agents/${encodeURIComponent(choice.agent.id)}/commission/override`;
  const wasDone = async () => (await readCorrection(choice, line)) === amount;
  return amount === null
    ? request(`${path}/${encodeURIComponent(orderItemId)}`, { method: 'DELETE', on401: 'refuse', wasDone })
    : request(path, { json: { orderItemId, amount }, on401: 'refuse', wasDone });
}

/** What a line is corrected to by now, null for nothing; undefined where its sheet can't be read. */
async function readCorrection(choice: SheetChoice, line: CommissionRow): Promise<number | null | undefined> {
  const stored = await readStored(choice);
  return stored && correctionOf(stored.rows.find(({ orderItemId }) => orderItemId === line.orderItemId) ?? line);
}

function correctionOf({ isOverridden, commissionAmt }: CommissionRow): number | null {
  return isOverridden ? commissionAmt : null;
}

function inWords(amount: number | null): string {
  return amount === null ? 'the calculated commission' : money(amount);
}
