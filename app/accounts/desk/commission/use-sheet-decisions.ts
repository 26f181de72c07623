import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { type Commission, commissionPath, type SheetChoice } from './use-commission.ts';

/** What is to be found in the bank statement. */
export type Payout = SheetChoice & { amount: number };

export type SheetDecisions = ReturnType<typeof useSheetDecisions>;

/** Verifies sheets and records what was paid for them. */
export function useSheetDecisions({ sheet, loadAnew, markVerified, markPaid }: Commission) {
  const { run, isBusy } = useBusy();
  const [payout, setPayout] = useState<Payout | null>(null);
  const verifying = (choice: SheetChoice) => commissionPath(choice, '/verify');
  const paying = (choice: SheetChoice) => commissionPath(choice, '/mark-paid');

  return {
    isVerifying: (choice: SheetChoice) => isBusy(verifying(choice)),
    isPaying: (choice: SheetChoice) => isBusy(paying(choice)),

    /** Nothing is said of a refusal: the sheet stays as it was. */
    verify: (choice: SheetChoice, isWanted: boolean) =>
      run(verifying(choice), async () => {
        const method = isWanted ? 'POST' : 'DELETE';
        const answer = await request(verifying(choice), { method, on401: 'refuse' });
        if (!answer.ok) return;
        markVerified(choice, isWanted);
        loadAnew(choice);
      }),

    /** What the open dialog looks for; null without one. */
    payout,
    lookForPayout: setPayout,
    closePayout: () => setPayout(null),

    markPaid: (target: Payout, transactionId: string) =>
      run(paying(target), async () => {
        const answer = await request(paying(target), { json: { transactionId }, on401: 'refuse' });
        if (!answer.ok) {
          // Out of reach, which the problem bar tells.
          if (answer.status !== null) showMessage(`Could not mark as paid: ${answer.message || answer.statusText}`);
          return;
        }
        setPayout((open) => (open === target ? null : open));
        markPaid(target, true);
        await sheet.reload();
      }),

    /** Nothing is said of a refusal: the sheet stays as it was. */
    markUnpaid: (choice: SheetChoice) =>
      run(paying(choice), async () => {
        const answer = await request(paying(choice), { method: 'DELETE', on401: 'refuse' });
        if (!answer.ok) return;
        markPaid(choice, false);
        await sheet.reload();
      }),
  };
}
