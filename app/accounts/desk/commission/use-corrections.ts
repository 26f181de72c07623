import { useRef, useState } from 'react';
import { type RequestOptions, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';
import type { CorrectionMode } from './correction.ts';
import type { CommissionRow } from './records.ts';
import type { Commission, SheetChoice } from './use-commission.ts';

export type Corrections = ReturnType<typeof useCorrections>;

/** Corrects the commission of single lines. A line is busy until the sheet shows what came of it. */
export function useCorrections({ sheet }: Commission, isAllowed: boolean) {
  const { run, isBusy } = useBusy();
  const [mode, setMode] = useState<CorrectionMode>('amount');
  const newestReload = useRef<Promise<unknown> | null>(null);
  const onTheirWay = useRef(new Set<Promise<boolean>>());

  /** Whether the sheet, read anew, has the line so: how a write finds out after a lost answer. */
  const isNow = async ({ orderItemId }: CommissionRow, holds: (line: CommissionRow) => boolean) =>
    (await sheet.reload()).data?.rows.some((line) => line.orderItemId === orderItemId && holds(line));

  /** Tells whether it was done, after the sheet shows it or the person has read why it wasn't. */
  const send = async (
    { agent }: SheetChoice,
    { orderItemId }: CommissionRow,
    action: string,
    options: RequestOptions,
  ): Promise<boolean> => {
    const { promise, resolve } = Promise.withResolvers<boolean>();
    onTheirWay.current.add(promise);
    let isDone = false;
    await run(orderItemId, async () => {
      const path = `/cost-table/sales-agents/${encodeURIComponent(agent.id)}/commission/override${action}`;
      const answer = await request(path, { on401: 'refuse', ...options });
      isDone = answer.ok;
      if (!answer.ok) {
        // What waits for it is given up at once.
        resolve(false);
        await showFailure(answer, 'Could not correct the commission.');
        if (!answer.isLost) return;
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
    correct: (choice: SheetChoice, row: CommissionRow, amount: number) =>
      send(choice, row, '', {
        json: { orderItemId: row.orderItemId, amount },
        wasDone: () => isNow(row, ({ isOverridden, commissionAmt }) => isOverridden && commissionAmt === amount),
      }),
    revert: (choice: SheetChoice, row: CommissionRow) =>
      send(choice, row, `/${encodeURIComponent(row.orderItemId)}`, {
        method: 'DELETE',
        wasDone: () => isNow(row, ({ isOverridden }) => !isOverridden),
      }),
  };
}
