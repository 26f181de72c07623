/*
 * Keeps the keywords that explain bank debits and applies them to bank lines. The routes edit
 * three sets: vendor rules, user rules, and the keywords held inside the expense categories.
 * bankMatcher takes the same sets from the store and returns a function that looks for a verified
 * payment behind a credit and for a keyword in a debit, then writes what it found into the line.
 * The editing routes share the helpers at the end, which throw a Refusal before they change a
 * list.
 */
import { randomUUID } from 'node:crypto';
import { addMonths } from '#app/foundation/text/dates.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredBankLine } from '#sandbox/business/records.ts';
import { payFor } from '#sandbox/business/samples-of-bank-lines.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { monthPay } from '#sandbox/people/month-pay.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { sampleUser, sampleUsers } from '#sandbox/users.ts';

type StoredRule = { id: string; keyword: string; targetId: string };

export const sampleVendorRules = (): StoredRule[] => [
  { id: 'vendor-rule-1', keyword: 'OM OFFSET', targetId: 'vendor-1' },
];
const sampleUserRules = (): StoredRule[] => [
  { id: 'user-rule-1', keyword: 'GURPREET', targetId: sampleUser('gurpreet').id },
];

/** The words by which bank debits are explained. */
export const bankRules: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  // Narrowed to id and name, because the users route and the user rules send these objects out as
  // they are.
  const users = store.use(sampleUsers).map(({ id, fullName }) => ({ id, fullName }));
  const vendorRules = store.use(sampleVendorRules);
  const userRules = store.use(sampleUserRules);
  // This is the array inside business, not a copy, so a category added here is also there for
  // whoever reads business.expenseCategories.
  const categories = business.expenseCategories;

  on('GET', '/bank-statement/users', () => users, ACCOUNTS_STAFF);
  on('GET', '/bank-statement/expense-categories', () => categories, ACCOUNTS_STAFF);

  on(
    'GET',
    '/bank-statement/vendor-keywords',
    () =>
      vendorRules.map(({ id, keyword, targetId }) => {
        // A rule may outlast its vendor. It is still listed then, with an undefined name, and can
        // be deleted.
        const vendor = business.vendors.find((candidate) => candidate.id === targetId);
        return { id, keyword, vendor: { name: vendor?.name } };
      }),
    ACCOUNTS_STAFF,
  );
  on(
    'GET',
    '/bank-statement/user-keywords',
    () =>
      userRules.map(({ id, keyword, targetId }) => ({
        id,
        keyword,
        userId: targetId,
        user: users.find((user) => user.id === targetId),
      })),
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/bank-statement/vendor-keywords',
    ({ body }) => addRule(vendorRules, body?.keyword, body?.vendorId, business.vendors),
    ACCOUNTS_STAFF,
  );
  on(
    'POST',
    '/bank-statement/user-keywords',
    ({ body }) => addRule(userRules, body?.keyword, body?.userId, users),
    ACCOUNTS_STAFF,
  );
  on(
    'POST',
    '/bank-statement/expense-keywords',
    ({ body }) => {
      const category = categories.find(({ id }) => id === body?.categoryId);
      if (!category) throw new Refusal(404, 'This category no longer exists.');
      // A keyword must be new among the keywords of all categories, not just the chosen one, or
      // one debit could belong to two of them.
      const all = categories.flatMap(({ keywords }) => keywords ?? []);
      // newKeyword may throw, and it runs before the assignment, so a refused keyword leaves the
      // category as it was. A category without a list gets its first one here.
      category.keywords = [...(category.keywords ?? []), { id: randomUUID(), keyword: newKeyword(all, body?.keyword) }];
    },
    ACCOUNTS_STAFF,
  );
  on(
    'POST',
    '/bank-statement/expense-categories',
    ({ body }) => {
      const name = String(body?.name ?? '').trim();
      if (!name) throw new Refusal(400, 'A category needs a name.');
      if (categories.some((category) => isSame(category.name, name))) {
        throw new Refusal(409, `There is a category ${name} already.`);
      }
      categories.push({ id: randomUUID(), name, keywords: [] });
    },
    ACCOUNTS_STAFF,
  );

  on(
    'DELETE',
    '/bank-statement/vendor-keywords/:id',
    ({ params }) => removeRule(vendorRules, params.id),
    ACCOUNTS_STAFF,
  );
  on('DELETE', '/bank-statement/user-keywords/:id', ({ params }) => removeRule(userRules, params.id), ACCOUNTS_STAFF);
  on(
    'DELETE',
    '/bank-statement/expense-keywords/:id',
    ({ params }) => {
      // The request names only the keyword, so its category is looked up first. If none has it,
      // removeRule gets an empty list and answers with 404.
      const category = categories.find(({ keywords }) => keywords?.some(({ id }) => id === params.id));
      removeRule(category?.keywords ?? [], params.id);
    },
    ACCOUNTS_STAFF,
  );
};

/** Explains a line by its words, and tells whether that worked. A vendor goes before an expense, and that before pay. */
export function bankMatcher(store: Store): (line: StoredBankLine) => boolean {
  const business = store.use(sampleBusiness);
  const vendorRules = store.use(sampleVendorRules);
  const userRules = store.use(sampleUserRules);
  const employees = store.use(sampleEmployees);
  const payOf = monthPay(store);
  return (line) => {
    const found = line.crDr === 'CR' ? findPayment(line) : findDebit(line);
    // When nothing was found, found is null and Object.assign leaves the line untouched. Otherwise
    // the state and its link are written into the line that was passed in.
    Object.assign(line, found);
    return found !== null;
  };

  // A credit needs the exact amount and the payment's reference, either within the description or
  // as the whole cheque number. An empty reference is shut out first, because every description
  // includes the empty text. A payment that a stored bank line already holds can't be matched
  // again.
  function findPayment({ amount, description, chequeNo }: StoredBankLine): Partial<StoredBankLine> | null {
    const payment = business.orders
      .flatMap(({ payments }) => payments)
      .find(
        ({ id, amount: paid, referenceNumber, verificationStatus }) =>
          paid === amount &&
          referenceNumber &&
          verificationStatus === 'VERIFIED' &&
          (description.includes(referenceNumber) || chequeNo === referenceNumber) &&
          !business.bankLines.some(({ matchedPaymentId }) => matchedPaymentId === id),
      );
    return payment ? { reconcileStatus: 'MATCHED_PAYMENT', matchedPaymentId: payment.id } : null;
  }

  // The first rule that fits wins, in the order vendor, expense, user, and within a set the one
  // that stands first. A description with both "Om Offset" and "Gurpreet" therefore goes to
  // vendor-1. Case doesn't matter.
  function findDebit({ description, txnDate }: StoredBankLine): Partial<StoredBankLine> | null {
    const isIn = ({ keyword }: { keyword: string }) => description.toLowerCase().includes(keyword.toLowerCase());
    const vendorRule = vendorRules.find(isIn);
    if (vendorRule) return { reconcileStatus: 'MATCHED_VENDOR', matchedVendorId: vendorRule.targetId };
    const category = business.expenseCategories.find(({ keywords }) => keywords?.some(isIn));
    if (category) return { reconcileStatus: 'MATCHED_EXPENSE', expenseCategoryId: category.id };
    const userRule = userRules.find(isIn);
    if (!userRule) return null;
    const employee = employees.find(({ userId }) => userId === userRule.targetId);
    // The first seven characters of the date are its month: 2026-03-05 gives 2026-03.
    const month = txnDate.slice(0, 7);
    // A month is paid once its attendance is known, which mostly is in the next one.
    const isOfLast = employee && !payOf(employee, month);
    // If the employee has no pay for 2026-03 yet, a debit of 2026-03-05 counts for 2026-02. A user
    // who is no employee is entered under the user's own id, with the month of the debit.
    return payFor(employee?.id ?? userRule.targetId, isOfLast ? addMonths(txnDate, -1).slice(0, 7) : month);
  }
}

/**
 * The target is checked before the keyword, and both before the push. The keyword has to be new
 * only within the list passed in, so a vendor rule and a user rule may share one.
 */
function addRule(rules: StoredRule[], keyword: unknown, targetId: unknown, targets: readonly { id: string }[]): void {
  const target = targets.find(({ id }) => id === targetId);
  if (!target) throw new Refusal(404, 'Choose to whom the keyword leads.');
  rules.push({ id: randomUUID(), keyword: newKeyword(rules, keyword), targetId: target.id });
}

/**
 * Returns the trimmed keyword to store. An empty one has to be refused, as it would be found in
 * every description and catch every debit that reaches it.
 */
function newKeyword(rules: readonly { keyword: string }[], typed: unknown): string {
  const keyword = String(typed ?? '').trim();
  if (!keyword) throw new Refusal(400, 'A rule needs a keyword.');
  if (rules.some((rule) => isSame(rule.keyword, keyword))) {
    throw new Refusal(409, `There is a rule for ${keyword} already.`);
  }
  return keyword;
}

/**
 * Changes the list in place, since the caller and the store hold the same array. The check keeps
 * splice from taking -1, which would remove the last rule.
 */
function removeRule(rules: { id: string }[], id: unknown): void {
  const index = rules.findIndex((rule) => rule.id === id);
  if (index < 0) throw new Refusal(404, 'This rule no longer exists.');
  rules.splice(index, 1);
}

function isSame(one: string, other: string): boolean {
  return one.toLowerCase() === other.toLowerCase();
}
