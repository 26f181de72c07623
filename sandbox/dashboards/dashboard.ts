/*
 * Works out the dashboard's figures on request from orders, payments, bank lines, complaints and
 * the commission books. Revenue figures start from the sales helper, which takes a day, a month or
 * no period, and revenueOf adds up what it returns. The summary joins these with the helpers for
 * cash and complaints, and adds profit, cash flow and open tasks for the owner's login alone. The
 * agent report sets gross profit against commission, bonus and fixed salary, month by month.
 */
import { PRODUCTION_CATEGORIES } from '#app/business/production/vocabularies.ts';
import type {
  AgentEarnings,
  AgentProfitReport,
  AgentSales,
  DashboardSummary,
  WhatsAppStatus,
} from '#app/dashboards/dashboard/records.ts';
import { addDays, addMonths, formatDate, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { isOverdue } from '#app/marketing/complaints/records.ts';
import { unpaidOrders } from '#sandbox/accounts/customer-outstanding.ts';
import { asksForDispatch } from '#sandbox/accounts/dispatch-approvals.ts';
import { isWaiting } from '#sandbox/accounts/order-approvals.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { commissionSheet } from '#sandbox/business/commission-sheets.ts';
import { earningsIn, grossProfit, revenueOf, soldIn } from '#sandbox/business/earnings.ts';
import { liveItems, owedFor } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { itemCost } from '#sandbox/catalog/cost-table-samples.ts';
import { adMonths } from '#sandbox/marketing/ad-returns.ts';
import { isOpen, ticketsOf } from '#sandbox/marketing/complaints.ts';
import { fixedSalaries } from '#sandbox/people/salaries.ts';
import type { Family } from '#sandbox/service.ts';
import { OWNER_EMAIL } from '#sandbox/users.ts';

/** The figures of the day, counted from what the business has in hand. */
export const dashboard: Family = (on, store) => {
  const books = commissionBooks(store);
  // Taken from the books, so that ranking, costs and commission work on the same products and
  // agents.
  const { products, agents } = books;
  const business = store.use(sampleBusiness);
  const ads = adMonths(store);
  const fixedSalary = fixedSalaries(store);

  const sales = (period?: string) => soldIn(business, period);
  const thisMonth = () => indiaToday().slice(0, 7);
  // Counts back from the first of the month, since stepping back from a 31st could name a day that
  // the earlier month doesn't have.
  const monthsAgo = (count: number) => addMonths(`${thisMonth()}-01`, -count).slice(0, 7);

  // Agents without orders stay in the list with a count of 0. The period is the caller's choice:
  // the month fields hold whatever orders are handed in.
  const rank = (orders: readonly StoredOrder[]): AgentSales[] =>
    agents.map(({ id, fullName }) => {
      const own = orders.filter(({ salesAgentId }) => salesAgentId === id);
      return { id, name: fullName, monthOrders: own.length, monthRevenue: revenueOf(own) };
    });

  // Joins two sources: bank lines of either direction and payments made in cash. A bank credit of
  // 1000 and 200 received in cash give a cashIn of 1200. Payments by another method are not added,
  // as they would count twice wherever they also stand in a bank line.
  const cash = (month: string) => {
    const lines = business.bankLines.filter(({ txnDate }) => indiaDay(txnDate).startsWith(month));
    const total = (crDr: string) => round(sum(lines.filter((line) => line.crDr === crDr).map(({ amount }) => amount)));
    const inCash = (payments: readonly { method: string; amount: number }[]) =>
      round(sum(payments.filter(({ method }) => method === 'CASH').map(({ amount }) => amount)));
    // Also for orders that were cancelled since.
    const received = business.orders.filter(({ isTest }) => !isTest).flatMap(({ payments }) => payments);
    // Payment days are matched as they stand, so they must already begin with the calendar day,
    // whereas txnDate goes through indiaDay first.
    const cashModeIn = inCash(received.filter(({ paymentDate }) => paymentDate.startsWith(month)));
    const cashModeOut = inCash(business.vendorPayments.filter(({ paidOn }) => paidOn.startsWith(month)));
    // CR lines are money coming in and DR lines money going out. The cash parts are contained in
    // these sums and are also returned on their own, so they must not be added again.
    const [cashIn, cashOut] = [round(total('CR') + cashModeIn), round(total('DR') + cashModeOut)];
    return { net: round(cashIn - cashOut), cashIn, cashOut, cashModeIn, cashModeOut };
  };

  // The counts and the recent entries come from one list of open tickets, so they fit together.
  // Recent holds the two newest, found by comparing createdAt as text, and the subtitle turns a
  // priority such as HIGH into High.
  const complaints = () => {
    const open = ticketsOf(store).filter(isOpen);
    const withPriority = (code: string) => open.filter(({ priority }) => priority === code).length;
    return {
      openCount: open.length,
      overdueCount: open.filter((ticket) => isOverdue(ticket)).length,
      escalatedCount: 0,
      byPriority: { HIGH: withPriority('HIGH'), URGENT: withPriority('URGENT') },
      recent: open
        .toSorted((one, other) => other.createdAt.localeCompare(one.createdAt))
        .slice(0, 2)
        .map(({ id, subject, customer, priority }) => ({
          id,
          title: subject,
          subtitle: `${customer.businessName} · ${priority[0]}${priority.slice(1).toLowerCase()}`,
          link: `/complaints/${id}`,
        })),
    };
  };

  on('GET', '/dashboard/summary', ({ user }): DashboardSummary => {
    const orders = sales();
    const [today, month] = [indiaToday(), thisMonth()];
    // Today counts as a full day, so the divisor is at least 1. Revenue of 50000 by the 10th gives
    // 5000 a day, and in a month of 30 days a run rate of 150000.
    const daysElapsed = Number(today.slice(8));
    // The day before the first of next month is the last of this one, which gives 28 to 31 without
    // a special case for leap years.
    const daysInMonth = Number(addDays(`${addMonths(`${month}-01`, 1)}`, -1).slice(8));
    const averagePerDay = round(revenueOf(sales(month)) / daysElapsed);
    const withStatus = (...statuses: string[]) => orders.filter(({ status }) => statuses.includes(status));
    // Counted from all orders of the business and not from the sales, so an order that soldIn
    // leaves out still shows up while it waits.
    const waiting = business.orders.filter(isWaiting).length;
    const requests = orders.filter(asksForDispatch).length;
    // The production table counts items, not orders: an order with two items in printing adds two.
    // Orders in other statuses don't feed it.
    const items = withStatus('APPROVED', 'IN_PRODUCTION', 'READY_FOR_DISPATCH').flatMap(liveItems);
    const byStatus: Record<string, number> = {};
    // A status that no order has gets no key here, so readers must expect gaps and not zeros.
    for (const { status } of orders) byStatus[status] = (byStatus[status] ?? 0) + 1;
    // One entry for each lead source with sales this month; a source without any is missing. The
    // list is new, so it can be sorted in place further down.
    const sources = [...new Set(sales(month).map(({ leadSource }) => leadSource))].map((source) => ({
      source,
      revenue: revenueOf(sales(month).filter(({ leadSource }) => leadSource === source)),
    }));
    const [cashNow, cashBefore] = [cash(month), cash(monthsAgo(1))];
    return {
      stats: {
        revenue: {
          today: revenueOf(sales(today)),
          thisMonth: revenueOf(sales(month)),
          averagePerDay,
          daysElapsed,
          lastMonth: revenueOf(sales(monthsAgo(1))),
          monthlyRunRate: round(averagePerDay * daysInMonth),
          daysInMonth,
        },
        orders: {
          thisMonth: sales(month).length,
          last7Days: [6, 5, 4, 3, 2, 1, 0].map((ago) => {
            // Runs from six days ago to today, oldest first. A day without sales keeps its entry,
            // so there are seven in any case.
            const day = addDays(today, -ago);
            return { date: formatDate(day, 'short day month'), revenue: revenueOf(sales(day)) };
          }),
          byStatus,
        },
        finance: {
          totalOutstanding: round(sum(unpaidOrders(business).map(owedFor))),
          totalOrderValue: revenueOf(orders),
        },
        pending: {
          approval: waiting,
          dispatchApproval: requests,
          inProduction: withStatus('IN_PRODUCTION').length,
          readyForDispatch: withStatus('READY_FOR_DISPATCH').length,
        },
      },
      agents: rank(sales(month)).map((agent) => {
        // The ranking covers this month, while these totals take the agent's orders of all time,
        // hence the second pass over the orders.
        const own = orders.filter(({ salesAgentId }) => salesAgentId === agent.id);
        return { ...agent, totalOrders: own.length, totalRevenue: revenueOf(own) };
      }),
      catStages: Object.entries(PRODUCTION_CATEGORIES).map(([code, { label }]) => {
        // Category and stage must both match, so an item in a stage other than the three below
        // appears in none of the columns.
        const inStage = (stage: string) =>
          items.filter((item) => item.productionCategory === code && item.itemProductionStage === stage).length;
        return {
          category: label,
          printing: inStage('PRINTING'),
          processing: inStage('PROCESSING'),
          readyForDispatch: inStage('READY_FOR_DISPATCH'),
        };
      }),
      avgProd: [
        { category: 'Inhouse', avgDays: 2.1 },
        { category: 'Clubbing', avgDays: 4.6 },
      ],
      leadData: { thisMonth: sources.sort((one, other) => other.revenue - one.revenue) },
      productionKpis: {
        metrics: PRODUCTION_TIMES.map(([key, label, avgHours]) => ({
          key,
          label,
          avgHours,
          avgDaysMonth: avgHours && round(avgHours / 24),
          avgDaysWeek: avgHours && round(avgHours / 30),
        })),
        categoryCycleTimes: [
          { category: 'Visiting cards', avgDays: 3.2, avgDaysMonth: 2.9, avgDaysWeek: 2.4 },
          { category: 'Stickers', avgDays: 4.1, avgDaysMonth: 4.4, avgDaysWeek: null },
        ],
      },
      salesByMonth: [5, 4, 3, 2, 1, 0].map((ago) => ({
        month: formatDate(`${monthsAgo(ago)}-01`, 'month year').slice(0, 3),
        total: revenueOf(sales(monthsAgo(ago))),
      })),
      ...(user.email === OWNER_EMAIL && {
        profit: {
          today: earningsIn(books, today),
          thisMonth: earningsIn(books, month),
          lastMonth: earningsIn(books, monthsAgo(1)),
        },
        cashflow: {
          thisMonth: cashNow,
          lastMonth: cashBefore,
          deltaVsLastMonth: round(cashNow.net - cashBefore.net),
        },
        superAdminTasks: {
          totalPending: waiting + requests,
          groups: [
            { key: 'orders', label: 'Order approvals', status: 'active', link: '/accounts', count: waiting },
            { key: 'dispatch', label: 'Dispatch approvals', status: 'active', link: '/accounts', count: requests },
            { key: 'payroll', label: 'Payroll', status: 'coming_soon', link: '', count: 0 },
          ],
        },
      }),
      complaintsOverview: complaints(),
    };
  });

  on('GET', '/dashboard/agent-leaderboard', ({ query }) => rank(sales(query.get('month') ?? '')));

  on('GET', '/dashboard/agent-profit', ({ query }): AgentProfitReport => {
    // No month means the current one, and the word all stands for the months found in the sales.
    const chosen = query.get('month') ?? thisMonth();
    // Commission, bonus and salary exist per month, so the whole time has to be spelled out as a
    // list of months. The set keeps each month once; a repeated one would count sales and salary
    // twice. A month without any sale is not in it and adds no salary.
    const soldMonths = new Set(sales().map(({ orderDate }) => indiaDay(orderDate).slice(0, 7)));
    const months = chosen === 'all' ? [...soldMonths] : [chosen];
    const rows = agents.map((agent) => {
      const { id, fullName } = agent;
      const own = months.flatMap((month) => sales(month)).filter(({ salesAgentId }) => salesAgentId === id);
      // One sheet for each month, added up afterwards, because a sheet covers a single month of
      // one agent.
      const sheets = months.map((month) => commissionSheet(books, agent, month));
      const saleTotal = revenueOf(own);
      const gross = grossProfit(own, products);
      const commissionTotal = round(sum(sheets.map((sheet) => sheet.commissionTotal)));
      const bonus = sum(sheets.map((sheet) => sheet.bonus));
      const baseSalary = sum(months.map((month) => fixedSalary(id, month)));
      // An item lacks a cost on null alone; a cost of 0 is a known one. The last figure can fall
      // below zero: a gross profit of 10000 less 1500 commission, 500 bonus and 9000 salary leaves
      // -1000.
      return {
        id,
        name: fullName,
        missingCostItems: own.flatMap(liveItems).filter((item) => itemCost(item, products) === null).length,
        saleTotal,
        grossProfit: gross,
        commissionTotal,
        bonus,
        baseSalary,
        profitAfterDeductions: round(gross - commissionTotal - bonus - baseSalary),
      };
    });
    // Adds up the finished rows instead of computing anew, so the totals match the rows they stand
    // with.
    const total = (key: keyof AgentEarnings) => round(sum(rows.map((row) => row[key])));
    return {
      agents: rows,
      totals: {
        saleTotal: total('saleTotal'),
        grossProfit: total('grossProfit'),
        commissionTotal: total('commissionTotal'),
        bonus: total('bonus'),
        baseSalary: total('baseSalary'),
        profitAfterDeductions: total('profitAfterDeductions'),
      },
    };
  });

  on('GET', '/dashboard/marketing-roi', () => ({ months: ads.months(2) }));

  on(
    'GET',
    '/whatsapp/status',
    (): WhatsAppStatus => ({
      alert: false,
      failuresSinceLastSuccess: 0,
      firstFailureAt: null,
      lastFailureReason: null,
      lastFailureCode: null,
      lastFailureCampaign: null,
    }),
    { roles: ['ADMIN'] },
  );
};

/**
 * Sample averages in hours. A null stays null in the day figures too, because && hands it on
 * before any division, and so a step without a figure doesn't look like one that takes no time.
 * The handler reads the list on request, after the module has loaded, which is why it may stand
 * below.
 */
const PRODUCTION_TIMES: [key: string, label: string, avgHours: number | null][] = [
  ['approval', 'Order to approval', 3.4],
  ['assign', 'Approval to production', 9.96],
  ['print', 'Printing', 26],
  ['process', 'Processing', 40.5],
  ['dispatch', 'Ready to dispatch', null],
];
