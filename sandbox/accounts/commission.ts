/*
 * Serves the monthly commission sheets of sales agents and takes them through their steps:
 * corrected, verified, paid. A sheet is known by a key made of agent and month. Verifying stores a
 * record under that key, and paying writes the key on a bank line, so the payment is found through
 * the bank lines and not in the sheet. Paying needs a verified sheet, and a paid one has to be
 * released from its bank line before its verification can be withdrawn.
 */
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { commissionSheet, monthsOf, sheetKey } from '#sandbox/business/commission-sheets.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { ACCOUNTS_STAFF } from './order-approvals.ts';

const ADMINS = { roles: ['ADMIN'] };
const SHEET = '/cost-table/sales-agents/:id/commission';

/** What sales agents have earned in a month, and whether they have it. */
export const commission: Family = (on, store) => {
  const books = commissionBooks(store);
  const { business, agents, commissions } = books;
  // The bank line that paid a sheet, or `undefined` while it is unpaid. This is the one test of
  // payment here, so the summary and the withdrawal of a verification agree.
  const payoutOf = (key: string) => business.bankLines.find(({ commissionOf }) => commissionOf === key);

  // Reading passes no list of roles to `on`, since agents may read too: `mayRead` narrows the list
  // to what the caller may see.
  on('GET', '/cost-table/commission-summary', ({ user }) => ({
    agents: agents
      .filter(({ id }) => mayRead(user, id))
      .map(({ id, fullName, salesAgentCategory }) => {
        const months = monthsOf(books, id);
        // Keeps the months that have a verification record. Paid months are picked from these in
        // turn, so each paid month is also among the verified ones.
        const decided = months.filter((month) => commissions.sheets[sheetKey(id, month)]);
        return {
          id,
          name: fullName,
          category: salesAgentCategory,
          monthsWithData: months,
          verifiedMonths: decided,
          paidMonths: decided.filter((month) => payoutOf(sheetKey(id, month))),
        };
      }),
  }));

  on('GET', SHEET, ({ user, params, query }) => {
    // Comes before the search for the agent, so a caller without the right gets 403 whether or not
    // that agent exists.
    if (!mayRead(user, params.id)) throw new Refusal(403, 'You do not have permission to do this.');
    return commissionSheet(books, findAgent(params.id), readMonth(query));
  });

  on(
    'POST',
    `${SHEET}/override`,
    ({ user, body }) => {
      const amount = readAmount(body?.amount);
      // 0 is a valid correction and means no commission for the item, so only `null` and negative
      // amounts are refused.
      if (amount === null || amount < 0) throw new Refusal(400, 'A commission is 0 or more.');
      const item = business.orders.flatMap(({ items }) => items).find(({ id }) => id === body?.orderItemId);
      if (!item) throw new Refusal(404, 'This order item no longer exists.');
      // Kept by order item, so a second correction of the same item replaces the first, with its
      // name and time.
      commissions.corrections[item.id] = { amount, by: user.fullName, at: new Date().toISOString() };
    },
    ADMINS,
  );

  on(
    'DELETE',
    `${SHEET}/override/:itemId`,
    ({ params }) => {
      delete commissions.corrections[String(params.itemId)];
    },
    ADMINS,
  );

  on(
    'POST',
    `${SHEET}/verify`,
    ({ user, params, query }) => {
      // `??=` lets the first verification stand: verifying again neither fails nor changes who did
      // it and when.
      commissions.sheets[sheetKey(findAgent(params.id).id, readMonth(query))] ??= {
        verifiedBy: user.fullName,
        verifiedAt: new Date().toISOString(),
      };
    },
    ADMINS,
  );

  on(
    'DELETE',
    `${SHEET}/verify`,
    ({ params, query }) => {
      const key = findVerified(params.id, query);
      // Without this the bank line would keep the key of a sheet that is no longer verified, and
      // `findVerified` would then refuse to release it.
      if (payoutOf(key)) throw new Refusal(409, 'This commission has been paid.');
      delete commissions.sheets[key];
    },
    ADMINS,
  );

  on(
    'POST',
    `${SHEET}/mark-paid`,
    ({ user, params, query, body }) => {
      const commissionOf = findVerified(params.id, query);
      // Only a debit can pay a commission, so a credit with the right id counts as not found.
      const line = business.bankLines.find(({ id, crDr }) => id === body?.transactionId && crDr === 'DR');
      if (!line) throw new Refusal(404, 'This bank line no longer exists.');
      // Tests the start of the text, which covers each kind of match, `MATCHED_COMMISSION`
      // included, but not `UNMATCHED`.
      if (line.reconcileStatus.startsWith('MATCHED')) {
        throw new Refusal(409, 'This bank line already belongs to something else.');
      }
      Object.assign(line, { commissionOf, reconcileStatus: 'MATCHED_COMMISSION', reconciledBy: user.fullName });
    },
    ADMINS,
  );

  on(
    'DELETE',
    `${SHEET}/mark-paid`,
    ({ params, query }) => {
      const line = payoutOf(findVerified(params.id, query));
      // Undoes the three fields that `mark-paid` sets, which frees the line for another match. A
      // verified sheet without a payment is left as it is, without an error.
      if (line) Object.assign(line, { commissionOf: undefined, reconcileStatus: 'UNMATCHED', reconciledBy: null });
    },
    ADMINS,
  );

  function findAgent(id: unknown) {
    const agent = agents.find((candidate) => candidate.id === id);
    if (!agent) throw new Refusal(404, 'This sales agent no longer exists.');
    return agent;
  }

  /** The key of a verified sheet. */
  function findVerified(agentId: unknown, query: URLSearchParams): string {
    // Goes through `findAgent` and `readMonth` first, so an unknown agent gives 404 and a bad
    // month 400 before the missing verification gives 409.
    const key = sheetKey(findAgent(agentId).id, readMonth(query));
    if (!commissions.sheets[key]) throw new Refusal(409, 'Verify this commission sheet first.');
    return key;
  }
};

/** Agents see what they have earned themselves. */
function mayRead({ id, role }: Call['user'], agentId: unknown): boolean {
  return ACCOUNTS_STAFF.roles.includes(role) || id === agentId;
}

/**
 * A missing value becomes 0 and unreadable text becomes `NaN`; the negated condition refuses both,
 * as comparisons with `NaN` are false. Year 2025 and month 4 give `2025-04`, padded so that `4`
 * and `04` lead to the same sheet.
 */
function readMonth(query: URLSearchParams): string {
  const [year, month] = [Number(query.get('year')), Number(query.get('month'))];
  if (!(year > 2000 && month >= 1 && month <= 12)) throw new Refusal(400, 'Name a year and a month.');
  return `${year}-${String(month).padStart(2, '0')}`;
}
