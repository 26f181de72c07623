/*
 * Keeps a points wallet per phone number and works out what customers earn, spend and get back.
 * Each change of points goes through write, which moves the balance and records a transaction
 * together. The test routes work on numbers that belong to no customer, while redeemForOrder and
 * returnPoints are exported for orders and reach the same wallets through the store. Rates changed
 * through the config route apply to the next calculation, because the rules object is updated in
 * place.
 */
import { randomUUID } from 'node:crypto';
import { formatMoney } from '#app/foundation/text/money.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import type {
  LoyaltyCustomer,
  LoyaltyRules,
  LoyaltyTransaction,
  LoyaltyWallet,
  ReminderResult,
} from '#app/marketing/loyalty/customers/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { soldIn } from '#sandbox/business/earnings.ts';
import { customerOf, orderTotal, pointsDiscount } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { sampleCustomers } from '#sandbox/business/samples-of-customers.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';

type StoredWallet = LoyaltyWallet & { transactions: LoyaltyTransaction[] };

type Loyalty = { rules: Required<{ [Name in keyof LoyaltyRules]: number }>; wallets: StoredWallet[] };

/** Points that customers collect and pay with. Every third customer has none yet. */
export const sampleLoyalty = (): Loyalty => ({
  rules: { earnRatePct: 5, gpRatePct: 10, pointCap: 2000, redemptionCapPct: 40 },
  wallets: sampleCustomers().flatMap(({ phone }, index) => {
    // Customers 0 and 1 get a wallet, 2 gets none, 3 and 4 get one, and so on. The first ends with
    // 1400 - 200 + 50 = 1250 points, the second with 1385 - 200 + 50 = 1235.
    if (index % 3 === 2) return [];
    const wallet: StoredWallet = { phone: lastTenDigits(phone), points: 0, transactions: [] };
    write(wallet, 'EARN', 1400 - index * 15, { reason: 'Order invoiced', createdAt: instant(51, 12) });
    write(wallet, 'REDEEM', -200, { reason: 'Paid part of a bill', createdAt: instant(30, 15.5) });
    write(wallet, 'ADJUST', 50, { reason: 'For the long wait', createdAt: instant(13, 13.5) });
    return [wallet];
  }),
});

export const loyalty: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const { customers } = business;
  const agents = store.use(sampleSalesAgents);
  const records = store.use(sampleLoyalty);
  const { rules, wallets } = records;

  on('GET', '/loyalty/config', () => rules);

  on(
    'PATCH',
    '/loyalty/config',
    ({ body }) => {
      const { earnRatePct, gpRatePct, pointCap, redemptionCapPct } = body ?? {};
      const values = [earnRatePct, gpRatePct, pointCap, redemptionCapPct];
      // A missing value fails the comparison with 0, so all four have to be sent even to change
      // one. The cap on redemption is the one value with an upper limit here, as a share of the
      // bill.
      if (!values.every((value) => value >= 0) || redemptionCapPct > 100) throw new Refusal(400, 'Check the rates.');
      return Object.assign(rules, { earnRatePct, gpRatePct, pointCap, redemptionCapPct });
    },
    { roles: ['ADMIN', 'ACCOUNTS'] },
  );

  on('GET', '/loyalty/customers', () => {
    const sold = soldIn(business);
    return customers.map((customer): LoyaltyCustomer => {
      // Takes the first match as the latest order, so this depends on the order in which soldIn
      // lists sales.
      const last = sold.find(({ customerId }) => customerId === customer.id);
      const wallet = walletOf(records, customer.phone);
      return {
        customerId: customer.id,
        customerName: customer.businessName,
        phone: customer.phone,
        points: wallet?.points ?? 0,
        salesAgentName: agents.find(({ id }) => id === last?.salesAgentId)?.fullName,
        lastOrderNumber: last?.orderNo,
        lastOrderValue: last && orderTotal(last),
        lastActivityAt: wallet?.transactions[0]?.createdAt,
      };
    });
  });

  on('GET', '/loyalty/wallet/:phone', ({ params }) => walletOf(records, params.phone) ?? null);

  on(
    'POST',
    '/loyalty/bulk-send-reminder',
    (): ReminderResult => {
      const total = wallets.length;
      // Nothing is sent. The counts derive from the number of wallets and add up to it: ten
      // wallets give 7 sent, 2 opted out and 1 without a phone.
      return { total, sent: total - 3, optedOut: 2, noPhone: 1, failed: 0 };
    },
    { roles: ['ADMIN'] },
  );

  /** Only for numbers that nobody has. */
  const testWallet = (phone: unknown): StoredWallet => {
    const digits = lastTenDigits(String(phone ?? ''));
    if (digits.length !== 10) throw new Refusal(400, 'A test phone number has ten digits.');
    // Keeps the test routes, clearing included, away from the points of customers. Both sides are
    // cut to ten digits, so the way a number is written makes no difference.
    if (customers.some((customer) => lastTenDigits(customer.phone) === digits)) {
      throw new Refusal(400, 'This is the number of a customer.');
    }
    // Creates the wallet on first use, so the test routes can count on one being in the list.
    return walletOf(records, digits) ?? addWallet(records, digits);
  };

  on('POST', '/loyalty/test/earn', ({ body }) => {
    const { phone, subtotal = 0, discount = 0, grossProfit, hasMissingCost } = body ?? {};
    const wallet = testWallet(phone);
    // The flat share is taken after the discount. With the sample rates, a subtotal of 10,000 less
    // 1,000 gives 5% of 9,000, which is 450.
    const flat = ((subtotal - discount) * rules.earnRatePct) / 100;
    // Above 5% discount, the smaller of the flat share and the profit share counts. In the same
    // example a gross profit of 3,000 gives 10%, or 300, so 300 points are earned instead of 450.
    // A missing cost makes the profit share 0, and a discounted order then earns nothing.
    const isDiscounted = discount > subtotal * 0.05;
    const profit = hasMissingCost ? 0 : (grossProfit * rules.gpRatePct) / 100;
    const earned = Math.max(0, Math.min(rules.pointCap, Math.floor(isDiscounted ? Math.min(flat, profit) : flat)));
    write(wallet, 'EARN', earned, { reason: 'Test' });
    return { earned, balance: wallet.points };
  });

  on('POST', '/loyalty/test/redeem', ({ body }) => {
    const { phone, billValue = 0, requestedPoints } = body ?? {};
    const redeemed = redeem(records, testWallet(phone).phone, billValue, requestedPoints, { reason: 'Test' });
    return { redeemed, toPay: billValue - redeemed };
  });

  on('POST', '/loyalty/test/reverse', ({ body }) => {
    const wallet = testWallet(body?.phone);
    // Transactions are newest first, so this finds the latest earning.
    const last = wallet.transactions.find(({ type }) => type === 'EARN');
    if (!last) throw new Refusal(404, 'This number has earned nothing yet.');
    write(wallet, 'REVERSE', -last.points, { reason: 'Test' });
    return { reversed: last.points, balance: wallet.points };
  });

  on('POST', '/loyalty/test/clear', ({ body }) => {
    wallets.splice(wallets.indexOf(testWallet(body?.phone)), 1);
    return { cleared: true };
  });
};

/** Pays part of a new order with the points of its customer, as far as the rules allow. */
export function redeemForOrder(store: Store, order: StoredOrder, wanted: number): void {
  const { phone } = customerOf(store.use(sampleBusiness), order);
  const details = { orderId: order.orderNo, reason: 'Paid part of an order' };
  // Without enough points or allowance this comes back as 0, and the order is then left untouched.
  const points = redeem(store.use(sampleLoyalty), phone, orderTotal(order), wanted, details);
  if (points === 0) return;
  order.redeemedPoints = points;
  // Whoever adds up the items sees why they come to more.
  order.notes = [order.notes, pointsNote(points)].filter(Boolean).join('\n');
}

function pointsNote(points: number): string {
  // returnPoints finds the note in an order by building this text again, so both functions must
  // use the same wording and format.
  return `Loyalty points: ${formatMoney(points, 'up-to-two')} off`;
}

/** Points that an order no longer needs go back: all of them when it was called off, the rest when it got smaller. */
export function returnPoints(store: Store, order: StoredOrder, needed = pointsDiscount(order)): void {
  const wallet = walletOf(store.use(sampleLoyalty), customerOf(store.use(sampleBusiness), order).phone);
  const { orderNo, redeemedPoints = 0, notes } = order;
  // Nothing goes back when the order still needs all its points. This also makes a repeated call
  // harmless, since the order's redeemedPoints has been lowered to what it needs by then.
  if (!wallet || redeemedPoints <= needed) return;
  // An order that took 300 points and now needs 200 returns 100.
  write(wallet, 'ADJUST', redeemedPoints - needed, { orderId: orderNo, reason: 'The order needs them no longer' });
  Object.assign(order, {
    redeemedPoints: needed,
    notes: notes.replace(pointsNote(redeemedPoints), pointsNote(needed)),
  });
}

/**
 * The limit is the smaller of the balance and the allowed share of the bill, rounded down. With
 * 1,250 points, a bill of 2,000 and a cap of 40%, it is 800: asking for 500 takes 500, and asking
 * for no amount takes all 800. A missing wallet or a negative balance gives 0, and nothing is
 * recorded.
 */
function redeem(
  loyalty: Loyalty,
  phone: string,
  billValue: number,
  wanted: number | undefined,
  details: Partial<LoyaltyTransaction>,
): number {
  const wallet = walletOf(loyalty, phone);
  const most = Math.min(wallet?.points ?? 0, Math.floor((billValue * loyalty.rules.redemptionCapPct) / 100));
  const points = Math.max(0, Math.min(wanted ?? most, most));
  if (wallet && points > 0) write(wallet, 'REDEEM', -points, details);
  return points;
}

/**
 * Cuts the given number to its last ten digits but compares the stored one as it is, so wallets
 * must be stored with ten digits.
 */
function walletOf({ wallets }: Loyalty, phone: string | undefined): StoredWallet | undefined {
  return wallets.find((wallet) => wallet.phone === lastTenDigits(phone));
}

function addWallet({ wallets }: Loyalty, phone: string): StoredWallet {
  const wallet = { phone, points: 0, transactions: [] };
  wallets.push(wallet);
  return wallet;
}

/**
 * The one place where a balance changes, which keeps it equal to the sum of the transactions. New
 * entries go to the front, and other code relies on that to find the latest. The details are
 * spread last, so they can replace the time, as the samples do.
 */
function write(wallet: StoredWallet, type: string, points: number, details: Partial<LoyaltyTransaction>): void {
  wallet.points += points;
  wallet.transactions.unshift({ id: randomUUID(), type, points, createdAt: new Date().toISOString(), ...details });
}
