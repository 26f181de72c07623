/*
 * Builds a daily list of tasks from the sample orders and tracks whether each user has gone
 * through it in time. A review goes from required to pending when the popup is shown, and from
 * there to OK when the tasks are marked, or to locked when the deadline passes. Every reading of a
 * review goes through one function, which applies the deadline, so no timer is needed. Admins see
 * where all users stand, unlock them and choose who must review.
 */
import type { CeoPriority, CeoReport, CeoReportItem, ReviewStatus } from '#app/dashboards/ceo-report/records.ts';
import { mandatoryItems, reviewItems } from '#app/dashboards/ceo-report/review/review.ts';
import type { CeoLockStatus, CeoReviewHistory } from '#app/dashboards/ceo-report/settings/records.ts';
import { addDays, daysBetween, formatDate, indiaDay, indiaToday, weekdayOf } from '#app/foundation/text/dates.ts';
import { isWaiting } from '#sandbox/accounts/order-approvals.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, liveItems } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { approvedItems } from '#sandbox/business/shipping.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { LOCKED_REVIEWER_EMAIL, REVIEWER_EMAIL, sampleUsers } from '#sandbox/users.ts';

/**
 * Two hours, counted from the first showing of the popup to the lock.
 */
const WINDOW_MS = 2 * 60 * 60_000;

/** How each user's daily review stands, by the e-mail address. Who isn't named has none to do. */
export const sampleReviews = (): Map<string, ReviewStatus> =>
  new Map([
    [REVIEWER_EMAIL, { status: 'REVIEW_REQUIRED', reason: null }],
    [
      LOCKED_REVIEWER_EMAIL,
      {
        status: 'LOCKED',
        reason: 'The review of the day was not completed in time.',
        lockedAt: instant(1, 19),
      },
    ],
  ]);

/** What each department should do today, and who has confirmed it. */
export const virtualCeo: Family = (on, store) => {
  const reviews = store.use(sampleReviews);
  const users = store.use(sampleUsers);
  const business = store.use(sampleBusiness);
  const adminsOnly = { roles: ['ADMIN'] };

  // Gives the stored object itself, which the handlers then change in place. A deadline takes
  // effect at the next reading: with one of 12:00 first read at 15:00, the review becomes locked
  // with lockedAt 12:00, not 15:00.
  const reviewOf = ({ email }: Pick<Call['user'], 'email'>): ReviewStatus => {
    const review = reviews.get(email) ?? { status: 'OK', reason: null };
    // Stores the default too. Without this, marks set on it by task-action would be lost with the
    // request.
    reviews.set(email, review);
    if (review.status === 'REVIEW_PENDING' && Date.parse(review.deadlineAt ?? '') <= Date.now()) {
      Object.assign(review, { status: 'LOCKED', lockedAt: review.deadlineAt, reason: 'The review was not completed.' });
    }
    return review;
  };

  /** The three that have waited longest, and how many more there are. */
  const itemsOf = (
    department: CeoReportItem['department'],
    category: string,
    priority: CeoPriority,
    orders: readonly StoredOrder[],
    actionUrl: string,
  ): CeoReportItem[] => {
    const action = { department, priority, category, actionUrl };
    // Takes the first three as the oldest, so the orders must come in with the longest waiting
    // first, as report arranges them.
    const oldest = orders.slice(0, 3).map((order) => ({
      ...action,
      id: `${department}-${category}-${order.id}`,
      title: `${category}: ${customerOf(business, order).businessName}`,
      detail: `${liveItems(order).length} item(s) of ${formatDate(order.orderDate, 'short day month')}`,
      orderNo: order.orderNo,
      ageDays: daysBetween(indiaDay(order.orderDate), indiaToday()),
    }));
    const others = orders.length - oldest.length;
    // With three orders or fewer there is no closing line. Five orders give three items and one
    // that says "2 more".
    if (others === 0) return oldest;
    const more = {
      ...action,
      id: `${department}-${category}-more`,
      title: `${category}: ${others} more`,
      detail: `${orders.length} orders wait in all`,
    };
    return [...oldest, more];
  };

  const report = (): CeoReport => {
    // Who has waited longest comes first.
    const orders = business.orders.filter(({ isTest }) => !isTest).reverse();
    const making = orders.filter(({ status }) => ['APPROVED', 'IN_PRODUCTION'].includes(status));
    // One live item of the category is enough, so an order with an unassigned and an inhouse item
    // stands in both lists. Null asks for items with no category yet.
    const made = (category: string | null) =>
      making.filter((order) => liveItems(order).some(({ productionCategory }) => productionCategory === category));
    const accounts = itemsOf('ACCOUNTS', 'Order Approval', 'HIGH', orders.filter(isWaiting), '/accounts');
    const production = [
      ...itemsOf('PRODUCTION', 'Unassigned Jobs', 'HIGH', made(null), '/production'),
      ...itemsOf('PRODUCTION', 'Inhouse Printing', 'MEDIUM', made('INHOUSE'), '/production'),
      ...itemsOf('PRODUCTION', 'Clubbing — Vendor Follow-up', 'LOW', made('CLUBBING'), '/production'),
      {
        id: 'STOCK-paper',
        department: 'STOCK' as const,
        priority: 'LOW' as const,
        category: 'Paper Stock',
        title: 'Count the 300 gsm art card',
        detail: 'The last count is a week old.',
        ageHours: 168,
      },
    ];
    const approved = orders.filter((order) => approvedItems(order).length > 0);
    const dispatch = itemsOf('DISPATCH', 'Book Shipment', 'MEDIUM', approved, '/dispatch');
    const all = [...accounts, ...production, ...dispatch];
    // Counts lines of the report, not orders. Five orders waiting for approval add four to the
    // high ones, as the "more" line has the same priority.
    const count = (priority: CeoPriority) => all.filter((item) => item.priority === priority).length;
    return {
      generatedAt: new Date().toISOString(),
      summary: {
        totalActions: all.length,
        highPriority: count('HIGH'),
        mediumPriority: count('MEDIUM'),
        accounts: accounts.length,
        production: production.length,
        dispatch: dispatch.length,
      },
      accounts,
      production,
      dispatch,
    };
  };

  on('GET', '/virtual-ceo/report', report);
  on('GET', '/virtual-ceo/review-status', ({ user }) => reviewOf(user));

  on('POST', '/virtual-ceo/popup-shown', ({ user }) => {
    const review = reviewOf(user);
    // Only the first showing starts the clock. Showing the popup again finds the review pending
    // and returns the same deadline, so reloading the page wins no time.
    if (review.status === 'REVIEW_REQUIRED') {
      Object.assign(review, {
        status: 'REVIEW_PENDING',
        deadlineAt: new Date(Date.now() + WINDOW_MS).toISOString(),
      });
    }
    return { deadlineAt: review.deadlineAt };
  });

  on('POST', '/virtual-ceo/task-action', ({ user, body }) => {
    const { itemId, action } = body ?? {};
    // Null takes a mark back. A missing action is undefined, which isn't in the list, and is
    // refused.
    if (typeof itemId !== 'string' || !['updated', null].includes(action))
      throw new Refusal(400, 'There is no such mark.');
    const review = reviewOf(user);
    // Leaves out the item's earlier mark, so that null ends with none and "updated" with just one.
    const { [itemId]: _, ...others } = review.taskActions ?? {};
    review.taskActions = action ? { ...others, [itemId]: action } : others;
  });

  on('POST', '/virtual-ceo/complete-review', ({ user }) => {
    const review = reviewOf(user);
    // Since reviewOf has just applied the deadline, a review finished too late is refused here
    // even if nobody had read its state before.
    if (review.status === 'LOCKED') throw new Refusal(403, 'Your account is locked.');
    // The report is built afresh, so the marks must fit the orders as they are now. An order that
    // has moved up into the first three since then has an id without a mark and may hold the
    // review open.
    const isOpen = mandatoryItems(reviewItems(report())).some(({ id }) => !review.taskActions?.[id]);
    if (isOpen) throw new Refusal(400, 'Some tasks are not marked as seen yet.');
    Object.assign(review, { status: 'OK', completedAt: new Date().toISOString() });
  });

  on('GET', '/virtual-ceo/trigger-whatsapp', () => ({ sent: true }));

  const isRequired = ({ email }: Pick<Call['user'], 'email'>) => required.has(email);
  // This set belongs to one run of virtualCeo and starts with both reviewers, while the reviews
  // come from the store. It is declared below isRequired, which is fine as that function first
  // runs when a request comes.
  const required = new Set([REVIEWER_EMAIL, LOCKED_REVIEWER_EMAIL]);

  on(
    'GET',
    '/virtual-ceo/admin/lock-status',
    (): CeoLockStatus => ({
      users: users.map((user) => {
        // Reading goes through reviewOf here too, so opening this list locks every user whose
        // deadline has passed.
        const { status, lockedAt, reason, deadlineAt } = reviewOf(user);
        return {
          id: user.id,
          fullName: user.fullName,
          email: user.email,
          lockData: status === 'LOCKED' ? { lockedAt: lockedAt ?? '', reason: reason ?? '' } : null,
          pendingData: status === 'REVIEW_PENDING' ? { deadlineAt: deadlineAt ?? '' } : null,
          isRequiredReviewer: isRequired(user),
        };
      }),
      requiredReviewers: users.filter(isRequired).map(({ id }) => id),
    }),
    adminsOnly,
  );

  on(
    'POST',
    '/virtual-ceo/admin/unlock/:id',
    ({ params }) => {
      const user = users.find(({ id }) => id === params.id);
      if (!user) throw new Refusal(404, 'This user no longer exists.');
      // Puts a new record in place of the old one, so the marks and the deadline go along with the
      // lock.
      reviews.set(user.email, { status: 'OK', reason: null });
    },
    adminsOnly,
  );

  on(
    'PUT',
    '/virtual-ceo/admin/required-reviewers',
    ({ body }) => {
      // Checked before the set is cleared, so a bad request leaves the reviewers as they were. A
      // good one replaces them all, and ids that belong to no user are passed over.
      if (!Array.isArray(body?.userIds)) throw new Refusal(400, 'Say who must review.');
      required.clear();
      for (const { id, email } of users) if (body.userIds.includes(id)) required.add(email);
    },
    adminsOnly,
  );

  // The history is made up from the six days before today, newest first, without days of weekday
  // 0, which leaves five or six. The second reviewer has not completed the newest day listed. The
  // day's number after the filter sets the minute, from 06:10 on.
  on(
    'GET',
    '/virtual-ceo/admin/review-history',
    (): CeoReviewHistory[] =>
      users.filter(isRequired).map((user, index) => ({
        userId: user.id,
        user: { fullName: user.fullName, email: user.email, role: user.role },
        history: [1, 2, 3, 4, 5, 6]
          .map((daysAgo) => addDays(indiaToday(), -daysAgo))
          .filter((day) => weekdayOf(day) !== 0)
          .map((date, day) => ({
            date,
            completedAt: index === 1 && day === 0 ? null : `${date}T06:${10 + day}:00.000Z`,
          })),
      })),
    adminsOnly,
  );

  // Taking the password out by name keeps it from the answer; the user's other fields are all
  // sent.
  on('GET', '/users', () => users.map(({ password: _, ...user }) => ({ ...user, isActive: true })), adminsOnly);
};
