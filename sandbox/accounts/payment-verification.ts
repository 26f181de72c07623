/*
 * Lists the bank's debits as open or verified, and offers the steps that take a debit from one
 * list to the other. It can be given a note, a month and a vendor or expense; accounts then checks
 * it, and the owner's recheck verifies it. The handlers write straight into the stored bank lines,
 * and lists and changes alike answer with the same view of a line. A check locks note, month and
 * label until it is undone, and a verified debit takes no further change here.
 */
import type { PaymentVerificationEntry } from '#app/accounts/desk/payment-verification/records.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { DebitExplanation, StoredBankLine } from '#sandbox/business/records.ts';
import { NOT_EXPLAINED } from '#sandbox/business/samples-of-bank-lines.ts';
import { hasOwnerRights } from '#sandbox/frame/owner-powers.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { ACCOUNTS_STAFF } from './order-approvals.ts';

/** What the bank has paid, explained by accounts and verified by the owner. */
export const paymentVerification: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  // Filtering anew on each request picks up lines added or changed since. It yields the stored
  // objects themselves, so what a handler writes to one lasts.
  const debits = () => business.bankLines.filter(({ crDr }) => crDr === 'DR');

  on(
    'GET',
    '/accounts/payment-verification',
    () =>
      debits()
        .filter(({ explanation }) => !explanation?.verified)
        .map(show),
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/accounts/payment-verification-history',
    ({ query }) => {
      // A missing or empty id sets no limit. Labelling a debit below leaves at most one of the two
      // ids on it, so asking for both finds none labelled that way.
      const [vendorId, categoryId] = [query.get('vendorId'), query.get('expenseCategoryId')];
      return debits()
        .filter(({ explanation }) => explanation?.verified)
        .filter((line) => !vendorId || line.matchedVendorId === vendorId)
        .filter((line) => !categoryId || line.expenseCategoryId === categoryId)
        .map(show);
    },
    ACCOUNTS_STAFF,
  );

  /** Changes a debit that isn't verified yet. */
  const onChange = (action: string, change: (line: StoredBankLine, call: Call) => Partial<DebitExplanation>) =>
    on(
      'PATCH',
      `/accounts/payment-verification/:id/${action}`,
      (call) => {
        const line = debits().find(({ id }) => id === call.params.id);
        if (!line) throw new Refusal(404, 'This bank line no longer exists.');
        if (line.explanation?.verified) throw new Refusal(409, 'This entry has been verified.');
        // Later spreads win: the defaults fill a debit that has no explanation, what it already
        // holds comes next, and only the fields returned by the step are replaced. A step that
        // throws leaves the explanation as it was.
        line.explanation = { ...NOT_EXPLAINED, ...line.explanation, ...change(line, call) };
        return show(line);
      },
      ACCOUNTS_STAFF,
    );

  const refuseChecked = ({ explanation }: StoredBankLine) => {
    if (explanation?.checked) throw new Refusal(409, 'This entry has been checked. Undo that first.');
  };

  onChange('note', (line, { body }) => {
    refuseChecked(line);
    return { note: String(body?.note ?? '') };
  });

  onChange('expense-month', (line, { body }) => {
    refuseChecked(line);
    const period = body?.period ?? null;
    // Null clears the month. 2025-04 passes, while 2025-13 and 2025-4 are refused, because the
    // view appends a day to form a date.
    if (period !== null && !/^2\d{3}-(0[1-9]|1[0-2])$/.test(period)) throw new Refusal(400, 'Name a month.');
    return { month: period };
  });

  onChange('vendor-expense', (line, { body, user }) => {
    refuseChecked(line);
    if (payeeOutsideTheList(line)) throw new Refusal(409, 'This debit is tied to a salary or commission.');
    const label = String(body?.label ?? '');
    const vendor = business.vendors.find(({ name }) => name === label);
    const category = vendor ? undefined : business.expenseCategories.find(({ name }) => name === label);
    // An empty label passes, which is how a match is taken off: with no vendor or expense found,
    // both ids become null and the status UNMATCHED.
    if (label && !vendor && !category) throw new Refusal(400, `${label} is neither a vendor nor an expense.`);
    Object.assign(line, {
      matchedVendorId: vendor?.id ?? null,
      expenseCategoryId: category?.id ?? null,
      reconcileStatus: vendor ? 'MATCHED_VENDOR' : category ? 'MATCHED_EXPENSE' : 'UNMATCHED',
      reconciledBy: label ? user.fullName : null,
    });
    // The match is kept on the line itself, so the explanation has nothing to merge.
    return {};
  });

  onChange('check', (line, { user }) => {
    refuseUnexplained(line);
    return { checked: { by: user.fullName, at: new Date().toISOString() } };
  });

  onChange('uncheck', () => ({ checked: null }));

  onChange('recheck', (line, { user }) => {
    if (!hasOwnerRights(user, store)) throw new Refusal(403, 'Only the owner verifies payments.');
    refuseUnexplained(line);
    const signature = { by: user.fullName, at: new Date().toISOString() };
    // The owner may verify without a check beforehand, and one signature then serves for both. An
    // earlier check keeps its own name and time.
    return { checked: line.explanation?.checked ?? signature, verified: signature };
  });

  // Asks the finished view, so a salary or commission counts as explained although no vendor or
  // expense is set.
  function refuseUnexplained(line: StoredBankLine): void {
    if (!show(line).vendorOrExpenseName) throw new Refusal(409, 'Add a vendor or an expense first.');
  }

  function show(line: StoredBankLine): PaymentVerificationEntry {
    const { id, txnDate, description, amount, matchedVendorId, expenseCategoryId } = line;
    const { month, note, checked, verified } = line.explanation ?? NOT_EXPLAINED;
    const vendor = business.vendors.find((candidate) => candidate.id === matchedVendorId);
    const category = business.expenseCategories.find((candidate) => candidate.id === expenseCategoryId);
    const outside = payeeOutsideTheList(line);
    return {
      id,
      txnDate,
      description,
      amount,
      vendorOrExpenseName: vendor?.name ?? category?.name ?? outside?.name ?? null,
      commissionInfo: outside?.label ? { label: outside.label } : null,
      expensePeriod: month && `${month}-01`,
      expensePeriodLabel: month ? monthName(month) : '',
      accountantNote: note || null,
      checkedAt: checked?.at ?? null,
      checkedByName: checked?.by ?? '',
      recheckedAt: verified?.at ?? null,
      recheckedByName: verified?.by ?? '',
    };
  }

  /** Salaries and commissions are tied to their debits elsewhere. */
  function payeeOutsideTheList(line: StoredBankLine): { name: string; label?: string } | undefined {
    if (line.salaryOf) return { name: 'Salary' };
    if (!line.commissionOf) return undefined;
    // Agent and month are stored as one text with a space between: "a7 2025-04" gives agent a7 and
    // month 2025-04.
    const [agentId, month = ''] = line.commissionOf.split(' ');
    const agent = users.find((user) => user.id === agentId);
    return { name: 'Commission', label: `${agent?.fullName ?? ''}, ${monthName(month)}` };
  }
};

function monthName(month: string): string {
  return formatDate(`${month}-01`, 'month year');
}
