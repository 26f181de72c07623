import { useRef, useState } from 'react';
import { type RequestOptions, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { CorrectionMode } from './correction.ts';
import type { CommissionRow } from './records.ts';
import type { Commission, SheetChoice } from './use-commission.ts';

export type Corrections = ReturnType<typeof useCorrections>;

/** Corrects the commission of single lines. A line is busy until the sheet shows what came of it. */
export function useCorrections({ sheet, tellRefusal }: Commission, isAllowed: boolean) {
  const { run, isBusy } = useBusy();
  const [mode, setMode] = useState<CorrectionMode>('amount');
  const newestReload = useRef<Promise<unknown> | null>(null);

  const send = ({ agent }: SheetChoice, { orderItemId }: CommissionRow, action: string, options: RequestOptions) =>
    run(orderItemId, async () => {
      tellRefusal(null);
      const path = `/cost-table/sales-agents/${encodeURIComponent(agent.id)}/commission/override${action}`;
      const answer = await request(path, { on401: 'refuse', ...options });
      if (!answer.ok) {
        tellRefusal(new Error(answer.message));
        return;
      }
      newestReload.current = sheet.reload();
      // The reload after another correction takes the place of this one, which then ends too early.
      let awaited: unknown;
      do {
        awaited = newestReload.current;
        await awaited;
      } while (awaited !== newestReload.current);
    });

  return {
    isAllowed,
    isBusy: ({ orderItemId }: CommissionRow) => isBusy(orderItemId),
    /** How the next one is typed. */
    mode,
    setMode,
    correct: (choice: SheetChoice, row: CommissionRow, amount: number) =>
      send(choice, row, '', { json: { orderItemId: row.orderItemId, amount } }),
    revert: (choice: SheetChoice, row: CommissionRow) =>
      send(choice, row, `/${encodeURIComponent(row.orderItemId)}`, { method: 'DELETE' }),
  };
}
