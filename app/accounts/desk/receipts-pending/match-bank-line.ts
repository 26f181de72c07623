/*
 * Reads the bank lines, the decided receipts and the waiting ones anew, and asks before it takes a
 * credit that has verified another receipt. Then `verifyReceipt` verifies the receipt, and only
 * after its success is the credit marked, so a refusal leaves the credit as it was. A mark that
 * fails is offered again, since the receipt is verified by then. At the end the decided receipts
 * may be read once more, to find one that was verified with the same credit meanwhile.
 */
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { type Answer, settleLostWrite } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { offerAgain } from '#app/foundation/ui/messages/offer-again.ts';
import { hasVerified, readDecided } from './decided-receipts.ts';
import { bankReference, isOfSameMoney, otherReceiptOf } from './find-money.ts';
import { IN_ORDER, NOT_TOLD } from './tied-payments.ts';
import { notRead, type Reread, verifyReceipt } from './verify-receipt.ts';

export type BankMatch = {
  receipt: ReceiptRow;
  /**
   * As it stood on the screen; only its id is used, to find the line in the new reading.
   */
  chosen: BankLine;
  /** All lines that can be chosen. */
  found: Record<'reload' | 'reloadIfOld', Reread<BankLine[]>>;
  onDone: () => void;
};

/** Verifies a receipt with a credit of the bank statement, which is marked with it then, so that it verifies no other. */
export async function matchBankLine({ receipt, chosen, found, onDone }: BankMatch, desk: Desk): Promise<void> {
  // Side by side with the receipt, which `verifyReceipt` then finds new.
  const [{ data: lines }, decided, { data: waiting }] = await Promise.all([
    found.reloadIfOld(),
    readDecided(),
    desk.receipts.reloadIfOld(),
  ]);
  const line = lines?.find(({ id }) => id === chosen.id);
  if (!lines || !line) return showMessage(notRead('this bank entry'));
  if (!decided) return showMessage(notRead('the receipt history'));
  const known = { lines, decided, waiting: waiting ?? [], accounts: desk.accounts.data ?? [] };
  // Empty for a free credit, and then no question is asked.
  const other = otherReceiptOf(line, receipt, known);
  const question = `This credit has already verified ${other}, which would lose it. Match it with this one all the same?`;
  if (other && !(await askQuestion(question, { yes: 'Match', danger: true }))) return;

  // Can be sent more than once, as it sets the same values each time.
  const mark = () =>
    sendChoice(`/bank-statement/transactions/${encodeURIComponent(line.id)}/reconcile`, {
      json: {
        reconcileStatus: 'MATCHED_PAYMENT',
        matchedPaymentId: receipt.id,
        reviewNote: `Matched from receipt checking for ${receipt.orderNo}`,
      },
      on401: 'refuse',
      // Tells whether a mark without an answer has arrived: the line must bear this receipt's id
      // in a new reading. Where that can't be read, the result is undefined rather than false.
      wasDone: async () => {
        const { data: latest } = await found.reload();
        return latest?.some(({ id, matchedPaymentId }) => id === line.id && matchedPaymentId === receipt.id);
      },
    });
  const reference = bankReference(line);
  // Stays null when no mark was tried. The cast is needed because TypeScript doesn't see the
  // assignment inside the callback, and would take it for null below.
  let marked = null as Answer<unknown> | null;
  const hasLeft = await verifyReceipt({
    receipt,
    reference,
    desk,
    last: async ({ ok }) => {
      if (ok) marked = await mark();
    },
    onDone,
  });

  /** A try without an answer may have verified it, and marked nothing. */
  const markIfVerified = async () => {
    // Undefined means that it couldn't be found out, which is not the same as "not verified": the
    // first can be tried again, the second leaves nothing to mark.
    const isVerified = await hasVerified(receipt, reference);
    if (isVerified === undefined) return NOT_TOLD;
    if (!isVerified) return IN_ORDER;
    settleLostWrite();
    return mark();
  };
  if (!marked && !hasLeft) return;
  // Once a mark was tried the receipt is known to be verified, and the mark alone is repeated.
  // Otherwise each try has to ask for the receipt first.
  const again = marked ? mark : markIfVerified;
  const told = `${receipt.orderNo} is verified, but its credit in the bank statement couldn't be marked as used`;
  await offerAgain(marked ?? (await again()), again, (why) => `${told}: ${why}`);

  // A colleague may have matched it at the same moment, which nobody could be asked about.
  const mayHave = marked && known.waiting.some((row) => isOfSameMoney(row, receipt));
  const latest = mayHave && (await readDecided());
  // `line` is still the reading from before the mark. A new one would bear this receipt's id, and
  // `otherReceiptOf` would answer with an empty text at once.
  const rival = latest && otherReceiptOf(line, receipt, { ...known, decided: latest });
  // The one that was already asked about is not told a second time.
  if (rival && rival !== other) showMessage(bothVerified(rival), { title: `Receipt of ${receipt.orderNo}` });
}

function bothVerified(rival: string): string {
  return `A colleague has just verified ${rival} with the same credit. It has paid only one of them: look for the other's money before its order goes on.`;
}
