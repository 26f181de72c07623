/*
 * Builds the bank lines that go with the sample orders. Payments on the orders become credits; the
 * fixed PAID_OUT rows and those the caller adds become debits. All are sorted by day, given a
 * running balance per account and turned newest first. Older lines of the current account then
 * follow, as many as are needed to reach fixed counts of debits and of lines awaiting review. Days
 * count back from today in India, so the set moves with the calendar.
 */
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { sampleUser } from '#sandbox/users.ts';
import { round } from './amounts.ts';
import type { DebitExplanation, StoredBankLine, StoredOrder, StoredPayment } from './records.ts';
import { CURRENT_ACCOUNT_NUMBER, UPI_ACCOUNT_NUMBER } from './samples-of-accounts.ts';

type Entry = Partial<StoredBankLine> & Pick<StoredBankLine, 'txnDate' | 'description' | 'amount' | 'crDr'>;

const ACCOUNT_NUMBERS: Record<string, string> = {
  'account-bank': CURRENT_ACCOUNT_NUMBER,
  'account-upi': UPI_ACCOUNT_NUMBER,
};

/** Of the current account, before the latest statement, which covers so many days. */
const OPENING_BALANCE = 400_000;
const STATEMENT_DAYS = 30;

/** The states of a line that nobody has explained. */
export const NEEDS_REVIEW: readonly string[] = ['MANUAL_REVIEW', 'UNMATCHED'];

/**
 * Has to stand above PAID_OUT: its rows call paidToVendor while the module loads, and that reads
 * this constant.
 */
export const NOT_EXPLAINED: DebitExplanation = { month: null, note: '', checked: null, verified: null };

/** What the current account paid: days ago, narration, amount, and what the import made of it. */
export type PaidOut = [daysAgo: number, description: string, amount: number, details?: Partial<StoredBankLine>];

/**
 * The three vendor transfers repeat the first three PAYMENTS of samples-of-bills.ts in day and
 * amount (1 and 18,400, 5 and 62,750, 11 and 7,316), so change both together. Rows without details
 * end up UNMATCHED.
 */
const PAID_OUT: PaidOut[] = [
  [1, 'NEFT DR-OM OFFSET-JOB WORK', 18_400, paidToVendor('vendor-1', { note: 'New plates', checked: joseph() })],
  [2, 'ACH DR-ELECTRICITY BOARD', 9_240.5, { reconcileStatus: 'MANUAL_REVIEW' }],
  [3, 'CHQ PAID-SHOP RENT', 45_000, { chequeNo: '000412' }],
  [5, 'IMPS DR-NATIONAL PAPER MART', 62_750, paidToVendor('vendor-4')],
  [6, 'ATM WDL-BANDRA WEST', 20_000, payFor(sampleUser('ivander').id, addDays(indiaToday(), -6).slice(0, 7))],
  [8, 'ATM WDL-ANDHERI EAST', 10_000],
  [9, 'BANK CHARGES-SMS', 17.7, { reconcileStatus: 'IGNORED' }],
  [
    11,
    'NEFT DR-BALAJI CUTTING',
    7_316,
    paidToVendor('vendor-2', {
      checked: joseph(),
      verified: { by: sampleUser('ivander').fullName, at: addDays(indiaToday(), -9) },
    }),
  ],
];

/**
 * Whatever the explanation leaves out comes from NOT_EXPLAINED; without one, the line gets no
 * explanation field at all.
 */
function paidToVendor(matchedVendorId: string, explanation?: Partial<DebitExplanation>): Partial<StoredBankLine> {
  return {
    reconcileStatus: 'MATCHED_VENDOR',
    matchedVendorId,
    ...(explanation && { explanation: { ...NOT_EXPLAINED, ...explanation } }),
  };
}

function joseph() {
  return { by: 'Joseph Dsouza', at: indiaToday() };
}

export function payFor(payeeId: string, month: string): Partial<StoredBankLine> {
  return { reconcileStatus: 'MATCHED_SALARY', salaryOf: { payeeId, month } };
}

/**
 * The lines of both accounts, the newest first. Yesterday's statement was the last to be imported, so that today's money
 * isn't found yet.
 */
export function sampleBankLines(orders: readonly StoredOrder[], pay: readonly PaidOut[]): StoredBankLine[] {
  const today = indiaToday();
  const isInStatement = ({ paymentDate }: StoredPayment) =>
    paymentDate < today && paymentDate >= addDays(today, -STATEMENT_DAYS);
  const entries: Entry[] = [
    ...orders.flatMap(({ payments }) => payments.filter(isInStatement).flatMap(creditOf)),
    ...[...PAID_OUT, ...pay].map(
      ([daysAgo, description, amount, details]): Entry => ({
        txnDate: addDays(today, -daysAgo),
        description,
        amount,
        crDr: 'DR',
        ...details,
      }),
    ),
  ];
  const balances: Record<string, number> = { [CURRENT_ACCOUNT_NUMBER]: OPENING_BALANCE, [UPI_ACCOUNT_NUMBER]: 12_000 };
  // The balance is carried from one line to the next, so the sort to oldest first must come before
  // the map, and the reversal after it. From 400,000, a first debit of 10,000 leaves 390,000.
  const latest = entries
    .sort((a, b) => a.txnDate.localeCompare(b.txnDate))
    .map((entry, index): StoredBankLine => {
      const { accountNumber = CURRENT_ACCOUNT_NUMBER, crDr, amount } = entry;
      const balance = round((balances[accountNumber] ?? 0) + (crDr === 'CR' ? amount : -amount));
      balances[accountNumber] = balance;
      return {
        id: `bank-line-${index + 1}`,
        accountNumber,
        chequeNo: '',
        reconcileStatus: 'UNMATCHED',
        reviewNote: '',
        matchedPaymentId: null,
        matchedVendorId: null,
        reconciledBy: null,
        ...entry,
        balance,
      };
    })
    .reverse();
  return [...latest, ...earlierLines(latest.filter(({ accountNumber }) => accountNumber === CURRENT_ACCOUNT_NUMBER))];
}

/**
 * What the current account's statement before that brought: with it, 60 debits and 51 lines to review, each more than a
 * page shows. Their amounts are like none that another desk looks for, and the debits have been verified.
 */
function earlierLines(latest: readonly StoredBankLine[]): StoredBankLine[] {
  const debits = latest.filter(({ crDr }) => crDr === 'DR');
  const waiting = latest.filter(({ reconcileStatus }) => NEEDS_REVIEW.includes(reconcileStatus));
  const lastDay = latest.at(-1)?.txnDate ?? indiaToday();
  // The two fillers don't disturb each other's count: bank charges are matched, so they never wait
  // for review, and the unknown credits are no debits. With 10 debits in the latest lines, 50
  // charges are added; with more than 60, the negative length gives an empty array.
  const entries = [
    ...Array.from({ length: 60 - debits.length }, (_, index) => bankCharge(index)),
    ...Array.from({ length: 51 - waiting.length }, (_, index) => unknownCredit(index)),
  ];
  // These lines run from newest to oldest, so each balance is found by undoing the newer line. The
  // newest ends at 400,000, where the latest statement opens; it is a charge of 11.03, so the line
  // before it ended at 400,011.03.
  let balance = OPENING_BALANCE;
  return entries.map((entry, index): StoredBankLine => {
    const line = {
      id: `earlier-bank-line-${index + 1}`,
      accountNumber: CURRENT_ACCOUNT_NUMBER,
      txnDate: addDays(lastDay, -1 - Math.floor(index / 2)),
      chequeNo: '',
      reviewNote: '',
      matchedPaymentId: null,
      matchedVendorId: null,
      reconciledBy: null,
      balance,
      ...entry,
    };
    balance = round(balance - (line.crDr === 'CR' ? line.amount : -line.amount));
    return line;
  });
}

function bankCharge(index: number) {
  return {
    description: 'BANK CHARGES-CASH HANDLING',
    amount: round(11.03 + index),
    crDr: 'DR',
    reconcileStatus: 'MATCHED_EXPENSE',
    expenseCategoryId: 'expense-1',
    explanation: {
      ...NOT_EXPLAINED,
      checked: joseph(),
      verified: { by: sampleUser('ivander').fullName, at: indiaToday() },
    },
  } as const;
}

function unknownCredit(index: number) {
  return {
    description: `UPI/CR/${510_200_300 + index}/NO REMARKS`,
    amount: round(151.07 + index),
    crDr: 'CR',
    reconcileStatus: index % 3 === 0 ? 'MANUAL_REVIEW' : 'UNMATCHED',
  } as const;
}

/** Cash goes through no bank. */
function creditOf(payment: StoredPayment): Entry[] {
  // An account without an entry in ACCOUNT_NUMBERS, such as account-cod, yields an empty list,
  // which flatMap drops. Only a VERIFIED payment brings its own match; the others take the
  // UNMATCHED default in sampleBankLines.
  const { id, amount, method, paymentAccountId, paymentDate, referenceNumber, verificationStatus } = payment;
  const accountNumber = ACCOUNT_NUMBERS[paymentAccountId];
  if (!accountNumber) return [];
  const isTransfer = method === 'BANK_TRANSFER';
  return [
    {
      accountNumber,
      txnDate: paymentDate,
      description: isTransfer ? 'NEFT CR-UTIB0000373-ADVANCE FOR PRINTING WORK' : `UPI/CR/${referenceNumber}/PRINTING`,
      chequeNo: isTransfer ? (referenceNumber ?? '') : '',
      amount,
      crDr: 'CR',
      ...(verificationStatus === 'VERIFIED' && { reconcileStatus: 'MATCHED_PAYMENT', matchedPaymentId: id }),
    },
  ];
}
