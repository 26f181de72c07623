/*
 * Imports bank statements from CSV files and lets the accounts staff list, sum up and reconcile
 * their lines. An import reads the rows, brings them into newest-first order, drops those already
 * stored, lets the matcher from the bank rules explain the rest and records a session. The lines
 * live in business.bankLines, which must stay sorted by date with the newest first, because the
 * listing and the last balance rely on that order. Lines left without an explanation can be
 * matched again later or settled by hand.
 */
import { randomUUID } from 'node:crypto';
import type { StatementAccount } from '#app/billing/bank-statement/accounts.ts';
import type { ImportSession, StatementImportResult, StatementSummary } from '#app/billing/bank-statement/records.ts';
import { type BankTransaction, RECONCILE_STATUSES } from '#app/business/money/bank-transactions.ts';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { Business, StoredBankLine } from '#sandbox/business/records.ts';
import { CURRENT_ACCOUNT_NUMBER, UPI_ACCOUNT_NUMBER } from '#sandbox/business/samples-of-accounts.ts';
import { NEEDS_REVIEW } from '#sandbox/business/samples-of-bank-lines.ts';
import { findPayment } from '#sandbox/orders/payments.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { bankMatcher } from './bank-rules.ts';

/** The imported bank statements, which every desk finds its money in. */
export const bankStatement: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const sessions = store.use(sampleSessions);
  const match = bankMatcher(store);

  on(
    'GET',
    '/bank-statement/transactions',
    ({ query }) => {
      // The filter comes before the paging, so total counts every wanted line and not just those
      // of the page.
      const lines = business.bankLines.filter((line) => isWanted(line, query));
      const page = Number(query.get('page') ?? 1);
      const limit = Number(query.get('limit') ?? 50);
      // Pages count from 1: page 2 with a limit of 50 takes the lines at 50 to 99.
      return {
        data: lines.slice((page - 1) * limit, page * limit).map((line) => showLine(business, line)),
        total: lines.length,
      };
    },
    ACCOUNTS_STAFF,
  );

  // The accounts are gathered from the lines themselves, so one without lines isn't listed. A
  // number that ACCOUNT_LABELS doesn't know is shown by its last four characters.
  on(
    'GET',
    '/bank-statement/accounts',
    (): StatementAccount[] =>
      [...new Set(business.bankLines.map(({ accountNumber }) => accountNumber))].map((accountNumber) => ({
        accountNumber,
        label: ACCOUNT_LABELS[accountNumber] ?? `Account ${accountNumber.slice(-4)}`,
        count: business.bankLines.filter((line) => line.accountNumber === accountNumber).length,
        isDefault: accountNumber === CURRENT_ACCOUNT_NUMBER,
      })),
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/bank-statement/summary',
    ({ query }) => summaryOf(business.bankLines.filter((line) => isWanted(line, query))),
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/bank-statement/sessions',
    ({ query }) => {
      const accountNumber = query.get('accountNumber');
      return sessions.filter((session) => !accountNumber || session.accountNumber === accountNumber);
    },
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/bank-statement/import',
    async ({ form, user }): Promise<StatementImportResult> => {
      const file = form?.get('file');
      if (!(file instanceof File)) throw new Refusal(400, 'Choose a statement file.');
      const [heading, ...rows] = parseCsv(await file.text());
      // The columns are read by position later on, so the heading must agree exactly in names and
      // order. A file without any heading fails here as well.
      if (heading?.join() !== STATEMENT_HEADING) {
        throw new Refusal(400, `This is no bank statement. Its first row must be ${STATEMENT_HEADING}`);
      }
      // One unreadable row throws and refuses the whole file. Nothing has been stored by then, so
      // the corrected file can simply be imported again.
      const lines = newestFirst(rows.map(readStatementRow));
      const known = new Set(business.bankLines.map(lineKey));
      // Statements may overlap. If 4 of 35 rows are stored already, 31 are imported and 4 are
      // reported as skipped.
      const fresh = lines.filter((line) => !known.has(lineKey(line)));
      for (const line of fresh) match(line);
      business.bankLines.unshift(...fresh);
      // Sorting is stable and looks at the date alone, so lines of one day keep the order they
      // had. That order matters, as their balances build on each other.
      business.bankLines.sort((a, b) => b.txnDate.localeCompare(a.txnDate));
      // The newest line's account stands for the whole session. A file with a heading and no rows
      // leaves it empty.
      const accountNumber = lines[0]?.accountNumber ?? '';
      sessions.unshift({
        id: randomUUID(),
        accountNumber,
        fileName: file.name,
        createdAt: new Date().toISOString(),
        importedBy: { fullName: user.fullName },
        rowsImported: fresh.length,
        rowsSkipped: lines.length - fresh.length,
        status: 'COMPLETED',
      });
      // Counts only the fresh lines, after the matcher has set their states. Skipped rows aren't
      // in the summary.
      const count = (...states: string[]) =>
        fresh.filter(({ reconcileStatus }) => states.includes(reconcileStatus)).length;
      return {
        imported: fresh.length,
        skipped: lines.length - fresh.length,
        accountNumber,
        summary: {
          matched_payment: count('MATCHED_PAYMENT'),
          matched_vendor: count('MATCHED_VENDOR'),
          matched_expense: count('MATCHED_EXPENSE'),
          manual_review: count(...NEEDS_REVIEW),
        },
      };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/bank-statement/rematch',
    ({ query }) => {
      const accountNumber = query.get('accountNumber');
      // The lines to try are collected before matching starts, so changing their states doesn't
      // disturb the selection. Lines that are already settled stay as they are.
      const lines = business.bankLines.filter(
        (line) =>
          NEEDS_REVIEW.includes(line.reconcileStatus) && (!accountNumber || line.accountNumber === accountNumber),
      );
      // filter is used for its side effect too: match writes into each stored line and returns
      // true for those it could explain, which gives the count.
      return { updated: lines.filter(match).length, processed: lines.length };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/bank-statement/transactions/:id/reconcile',
    ({ params, body, user }) => {
      const line = business.bankLines.find(({ id }) => id === params.id);
      if (!line) throw new Refusal(404, 'This bank line no longer exists.');
      const { reconcileStatus, matchedPaymentId, matchedVendorId, expenseCategoryId, reviewNote } = body ?? {};
      if (!RECONCILE_STATUSES.includes(reconcileStatus)) throw new Refusal(400, 'Unknown state of a bank line.');
      if (matchedPaymentId) findPayment(business, matchedPaymentId);
      const isVendor = reconcileStatus === 'MATCHED_VENDOR';
      const isExpense = reconcileStatus === 'MATCHED_EXPENSE';
      // The vendor and the category are checked before anything is written, so a refused request
      // leaves the line unchanged.
      if (isVendor && !business.vendors.some(({ id }) => id === matchedVendorId)) {
        throw new Refusal(400, 'Choose the vendor who was paid.');
      }
      if (isExpense && !business.expenseCategories.some(({ id }) => id === expenseCategoryId)) {
        throw new Refusal(400, 'Choose the expense category.');
      }
      // All links are written together with the state, so none of an earlier match remains. A line
      // that goes from MATCHED_VENDOR to MATCHED_EXPENSE loses its vendor. The salary and
      // commission details can't be entered here; they survive only if the state stays the one
      // they belong to.
      Object.assign(line, {
        reconcileStatus,
        matchedPaymentId: matchedPaymentId ?? null,
        matchedVendorId: isVendor ? matchedVendorId : null,
        expenseCategoryId: isExpense ? expenseCategoryId : null,
        salaryOf: reconcileStatus === 'MATCHED_SALARY' ? line.salaryOf : undefined,
        commissionOf: reconcileStatus === 'MATCHED_COMMISSION' ? line.commissionOf : undefined,
        reviewNote: String(reviewNote ?? ''),
        reconciledBy: user.fullName,
      });
    },
    ACCOUNTS_STAFF,
  );
};

function isWanted(line: StoredBankLine, query: URLSearchParams): boolean {
  // A parameter that is missing or empty lets every line through.
  const is = (key: string, value: string | null) => !query.get(key) || query.get(key) === value;
  // Dates compare as texts, which works because they are written year first, and "9999" comes
  // after all of them. The upper bounds use || so that an empty field means no bound: as it
  // stands, an empty toDate or a maximum of 0 made from an empty text would shut out the lines.
  return (
    is('accountNumber', line.accountNumber) &&
    is('reconcileStatus', line.reconcileStatus) &&
    is('crDr', line.crDr) &&
    is('vendorId', line.matchedVendorId) &&
    is('expenseCategoryId', line.expenseCategoryId ?? null) &&
    (query.get('needsReview') !== 'true' || NEEDS_REVIEW.includes(line.reconcileStatus)) &&
    line.txnDate >= (query.get('fromDate') ?? '') &&
    line.txnDate <= (query.get('toDate') || '9999') &&
    line.amount >= Number(query.get('amountMin') ?? 0) &&
    line.amount <= Number(query.get('amountMax') || Number.POSITIVE_INFINITY)
  );
}

/** Amounts are decimal texts here, as the database writes them. */
function showLine({ orders, vendors, expenseCategories }: Business, line: StoredBankLine): BankTransaction {
  // Fields named here are replaced below: the numbers by texts, the ids by small objects with
  // names.
  const { amount, balance, matchedPaymentId, matchedVendorId, expenseCategoryId, reconciledBy, ...others } = line;
  // These three are held back from the answer. Whatever else a stored line has is passed on
  // through details, so a new field that should stay inside has to be named here too.
  const { salaryOf: _, commissionOf: __, explanation: ___, ...details } = others;
  // Payments are stored inside their orders, so the order is found first and the payment within
  // it. An unmatched line finds neither and shows null.
  const order = orders.find(({ payments }) => payments.some(({ id }) => id === matchedPaymentId));
  const payment = order?.payments.find(({ id }) => id === matchedPaymentId);
  const vendor = vendors.find(({ id }) => id === matchedVendorId);
  const category = expenseCategories.find(({ id }) => id === expenseCategoryId);
  return {
    ...details,
    amount: String(amount),
    balance: String(balance),
    matchedPayment:
      order && payment ? { id: payment.id, referenceNumber: payment.referenceNumber, order: { id: order.id } } : null,
    matchedVendor: vendor ? { id: vendor.id, name: vendor.name } : null,
    expenseCategory: category ? { id: category.id, name: category.name } : null,
    reconciledBy: reconciledBy ? { fullName: reconciledBy } : null,
  };
}

const ACCOUNT_LABELS: Record<string, string> = {
  [CURRENT_ACCOUNT_NUMBER]: 'GST Bank',
  [UPI_ACCOUNT_NUMBER]: 'Shop UPI',
};

/**
 * Expects the lines newest first, since the first one supplies the last balance. With filters set,
 * that is the balance of the newest line that passed them. A side without lines has no entry in
 * byCrDr, and states without lines are left out of byStatus.
 */
function summaryOf(lines: readonly StoredBankLine[]): StatementSummary {
  const [last] = lines;
  return {
    lastBalance: last ? { balance: last.balance.toFixed(2), txnDate: last.txnDate } : null,
    byCrDr: Object.entries(Object.groupBy(lines, ({ crDr }) => crDr)).map(([crDr, group]) => ({
      crDr: crDr as 'CR' | 'DR',
      _sum: { amount: round(sum(group.map(({ amount }) => amount))).toFixed(2) },
      _count: group.length,
    })),
    byStatus: RECONCILE_STATUSES.map((reconcileStatus) => ({
      reconcileStatus,
      _count: lines.filter((line) => line.reconcileStatus === reconcileStatus).length,
    })).filter(({ _count }) => _count > 0),
    total: lines.length,
  };
}

/** A statement file, here: debits and credits are amounts, of which each line has one. */
const STATEMENT_HEADING = 'Account,Date,Description,Reference,Debit,Credit,Balance';

function readStatementRow(row: string[], index: number): StoredBankLine {
  const [accountNumber = '', txnDate = '', description = '', chequeNo = '', debit, credit, balance] = row;
  // An empty debit falls through to the credit. The unused column has to be empty: with "0.00" as
  // debit and 500 as credit the amount becomes 0, and the row is refused.
  const amount = Number(debit || credit);
  // The form of the date is checked because sorting and filtering compare dates as texts. The
  // negated comparison also catches an amount that is no number, such as "1,200.00", which becomes
  // NaN.
  if (!accountNumber || !/^\d{4}-\d\d-\d\d$/.test(txnDate) || !(amount > 0)) {
    // The index starts at 0 and the heading is row 1, so the first line of data is called row 2.
    throw new Refusal(400, `Row ${index + 2} of the statement can't be read.`);
  }
  // Each line starts out unexplained. The matcher overwrites the state and the link if it finds
  // something.
  return {
    id: randomUUID(),
    accountNumber,
    txnDate,
    description,
    amount,
    crDr: debit ? 'DR' : 'CR',
    balance: Number(balance),
    chequeNo,
    reconcileStatus: 'MANUAL_REVIEW',
    reviewNote: '',
    matchedPaymentId: null,
    matchedVendorId: null,
    reconciledBy: null,
  };
}

/** Banks write their statements either way. Each balance follows from the one before, also within a day. */
function newestFirst(lines: StoredBankLine[]): StoredBankLine[] {
  // In newest-first order the next line is the older one, and its balance plus this line's
  // movement must give this line's balance: 1000 and a credit of 250 make 1250. Rounding keeps
  // fractions of floating-point sums from spoiling the comparison. The last line has nothing to be
  // compared with, so a single line counts as sorted.
  const isSorted = lines.every(({ crDr, amount, balance }, index) => {
    const before = lines[index + 1];
    return !before || round(before.balance + (crDr === 'CR' ? amount : -amount)) === round(balance);
  });
  return isSorted ? lines : lines.toReversed();
}

/** What makes a line the same one in two files. */
function lineKey({ accountNumber, txnDate, description, crDr, amount, balance }: StoredBankLine): string {
  // The balance tells apart two equal payments on one day. The id can't be used, as each reading
  // gives a new one. As a JSON list the fields keep their borders, so different lines don't run
  // together into the same text.
  return JSON.stringify([accountNumber, txnDate, description, crDr, amount, balance]);
}

/**
 * The account number is added to the session's type because the sessions route filters by it.
 */
const sampleSessions = (): (ImportSession & { accountNumber: string })[] => [
  {
    id: 'import-2',
    accountNumber: CURRENT_ACCOUNT_NUMBER,
    fileName: 'current-account.csv',
    createdAt: instant(1, 16.8),
    importedBy: { fullName: 'Joseph Dsouza' },
    rowsImported: 31,
    rowsSkipped: 4,
    status: 'COMPLETED',
  },
  {
    id: 'import-1',
    accountNumber: CURRENT_ACCOUNT_NUMBER,
    fileName: 'current-account.pdf.xls',
    createdAt: instant(2, 16.5),
    importedBy: { fullName: 'Joseph Dsouza' },
    rowsImported: 0,
    rowsSkipped: 0,
    status: 'FAILED',
  },
];
