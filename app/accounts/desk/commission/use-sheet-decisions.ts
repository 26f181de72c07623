import { useEffect, useRef, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import type { CommissionSheet } from './records.ts';
import { type Commission, commissionPath, readStored, type SheetChoice } from './use-commission.ts';
import type { Corrections } from './use-corrections.ts';

/** What is to be found in the bank statement. */
export type Payout = SheetChoice & { amount: number };

export type SheetDecisions = ReturnType<typeof useSheetDecisions>;

/** Verifies sheets and records what was paid for them. */
export function useSheetDecisions(commission: Commission, corrections: Corrections) {
  const { sheet, loadAnew, markVerified, markPaid } = commission;
  const { run, isBusy } = useLongRuns('commission sheets');
  const [payout, setPayout] = useState<Payout | null>(null);
  const openChoice = useRef(commission.choice);
  useEffect(() => {
    openChoice.current = commission.choice;
  });
  const verifying = (choice: SheetChoice) => commissionPath(choice, '/verify');
  const paying = (choice: SheetChoice) => commissionPath(choice, '/mark-paid');
  /** Whether a sheet stands so by now: how a write finds out after a lost answer. */
  const isNow = async (
    choice: SheetChoice,
    holds: (verification: CommissionSheet['verification']) => boolean | undefined,
  ) => {
    const stored = await readStored(choice);
    return stored && holds(stored.verification);
  };
  /**
   * Whether a sheet still says what was decided on: once a colleague has paid it, it isn't paid again. Another one may be
   * open by then.
   */
  const check = async (choice: SheetChoice, seen: SeenSheet) => {
    const reloadIfOld = async () => {
      const stored = await readStored(choice);
      return { data: stored && [seenOf(stored)], isSuccess: stored !== undefined };
    };
    const checked = await checkRows([seen], { reloadIfOld }, restsOn, () => titleOf(choice));
    if (!checked.stand) sheet.reload();
    return checked;
  };

  return {
    isVerifying: (choice: SheetChoice) => isBusy(verifying(choice)),
    isPaying: (choice: SheetChoice) => isBusy(paying(choice)),

    /** `seen` is the sheet on the screen. A refusal is left to it, once it is read anew. */
    verify: (choice: SheetChoice, seen: CommissionSheet) =>
      run(verifying(choice), async () => {
        const tellIfGone = watchPage(titleOf(choice));
        if (!(await check(choice, seenOf(seen))).stand) return;
        const isWanted = !seen.verification;
        const answer = await request(verifying(choice), {
          method: isWanted ? 'POST' : 'DELETE',
          on401: 'refuse',
          wasDone: () => isNow(choice, (verification) => Boolean(verification) === isWanted),
        });
        if (!answer.ok) {
          tellIfGone(answer);
          await sheet.reload();
          return;
        }
        markVerified(choice, isWanted);
        loadAnew(choice);
      }),

    /** What the open dialog looks for; null without one. */
    payout,
    /** Looks for what the sheet comes to now, with the corrections that are still being saved and those of others. */
    lookForPayout: (choice: SheetChoice) =>
      run(paying(choice), async () => {
        if (!(await corrections.settle())) return;
        const { data, error } = await sheet.reload();
        const { current } = openChoice;
        if (current?.agent.id !== choice.agent.id || current.month !== choice.month) return;
        if (error) showMessage(failureText(error, "Couldn't load the commission sheet."));
        else if (data?.verification?.paid === false) setPayout({ ...choice, amount: data.totalPayable });
      }),
    closePayout: () => setPayout(null),

    markPaid: (target: Payout, transactionId: string) =>
      run(paying(target), async () => {
        const title = titleOf(target);
        const tellIfGone = watchPage(title);
        const { stand, isRead } = await check(target, { isVerified: true, paid: false, payable: target.amount });
        if (!stand) return setPayout((open) => (open === target && isRead ? null : open));
        const answer = await request(paying(target), {
          json: { transactionId },
          on401: 'refuse',
          wasDone: () =>
            isNow(target, (verification) => verification?.paidTransactions.some(({ id }) => id === transactionId)),
        });
        if (!answer.ok) {
          // Out of reach, which the problem bar tells.
          if (answer.status === null) tellIfGone(answer);
          else showMessage(`Could not mark as paid: ${answer.message || answer.statusText}`, { title });
          const { data } = await sheet.reload();
          // Someone else did it a moment before.
          if (data?.verification?.paid) setPayout((open) => (open === target ? null : open));
          return;
        }
        setPayout((open) => (open === target ? null : open));
        markPaid(target, true);
        await sheet.reload();
      }),

    /** `seen` is the sheet on the screen. A refusal is left to it, once it is read anew. */
    markUnpaid: (choice: SheetChoice, seen: CommissionSheet) =>
      run(paying(choice), async () => {
        const tellIfGone = watchPage(titleOf(choice));
        if (!(await check(choice, seenOf(seen))).stand) return;
        const answer = await request(paying(choice), {
          method: 'DELETE',
          on401: 'refuse',
          wasDone: () => isNow(choice, (verification) => !verification?.paid),
        });
        if (answer.ok) markPaid(choice, false);
        else tellIfGone(answer);
        await sheet.reload();
      }),
  };
}

function titleOf({ agent, month }: SheetChoice): string {
  return `Commission of ${agent.name}, ${month}`;
}

type SeenSheet = {
  payable: number;
  isVerified: boolean;
  /** What the bank calls the payment. */
  paid: string | boolean;
};

function seenOf({ totalPayable, verification }: CommissionSheet): SeenSheet {
  const payments = verification?.paidTransactions.map(({ description }) => description).join(', ');
  return {
    payable: totalPayable,
    isVerified: verification !== null,
    paid: verification?.paid === true && (payments || true),
  };
}

function restsOn({ payable, isVerified, paid }: SeenSheet) {
  return { 'Total payable': formatMoney(payable), Verified: isVerified, Paid: paid };
}
