/*
 * Describes the answers that the dashboard draws from, and brings the summary into a shape that
 * its cards can rely on. The types say what the service is expected to send, but nothing checks
 * them at run time; `readSummary` is where gaps in the summary are filled. It builds a new object
 * in which the lists are there even if the service left them out. Most single numbers pass through
 * as they came, so a card must still reckon with a missing one.
 */
import { readAmount, readPlain, readPlainList, readText } from '#app/foundation/service/read-fields.ts';

/** An amount or count as the service sends it; any of them can be missing. */
export type Count = number | null | undefined;

/**
 * The sales of a single month come in this form. The agents of the summary have two totals more.
 */
export type AgentSales = { id: string; name: string; monthOrders: number; monthRevenue: number };

export type ComplaintsOverview = {
  openCount: number;
  overdueCount: number;
  escalatedCount: number;
  byPriority: { HIGH: number; URGENT: number };
  recent: { id: string; title: string; subtitle: string; link: string }[];
};

export type CashflowMonth = {
  net: number;
  cashIn: number;
  cashOut: number;
  cashModeIn: number;
  cashModeOut: number;
};

type TaskGroup = { key: string; label: string; status: string; link: string; count: number };

type Profit = { net: number; gross: number };

/** What the dashboard knows of the business, in rupees and pieces. What is missing has no card, or an empty one. */
export type DashboardSummary = {
  stats: {
    revenue: {
      today?: number;
      thisMonth: number;
      averagePerDay?: number;
      /** What the average is based on. */
      daysElapsed?: number;
      lastMonth: number;
      monthlyRunRate?: number;
      daysInMonth?: number;
    };
    orders: {
      thisMonth: number;
      /**
       * The service may leave this out, and so it stays optional in the type, although
       * `readSummary` puts a list here in any case.
       */
      last7Days?: { date: string; revenue: number }[];
      /**
       * The keys are the service's own names of the states, such as `DISPATCHED`. Looking up a
       * state that isn't among them gives `undefined`, though the type promises a number.
       */
      byStatus?: Record<string, number>;
    };
    finance: { totalOutstanding: number; totalOrderValue: number };
    pending: { approval: number; dispatchApproval: number; inProduction: number; readyForDispatch: number };
  };
  agents: (AgentSales & { totalOrders: number; totalRevenue: number })[];
  catStages: { category: string; printing: number; processing: number; readyForDispatch: number }[];
  avgProd: { category: string; avgDays: number }[];
  leadData?: { thisMonth?: { source: string; revenue: number }[] };
  productionKpis?: {
    metrics?: {
      key: string;
      label: string;
      /**
       * Each of the three averages can be `null` by itself: a step may have a figure for all time
       * and none for this week.
       */
      avgHours: number | null;
      avgDaysMonth: number | null;
      avgDaysWeek: number | null;
    }[];
    categoryCycleTimes?: {
      category: string;
      avgDays: number | null;
      avgDaysMonth: number | null;
      avgDaysWeek: number | null;
    }[];
  };
  salesByMonth: { month: string; total: number }[];
  /** These three are sent to the owner alone. */
  profit?: { today: Profit; thisMonth: Profit; lastMonth: Profit };
  cashflow?: { thisMonth: CashflowMonth; lastMonth: CashflowMonth; deltaVsLastMonth: number };
  superAdminTasks?: { totalPending: number; groups: TaskGroup[] };
  complaintsOverview?: ComplaintsOverview;
};

/** The summary with its lists, whichever of them are missing. Without `stats` there is nothing to show. */
export function readSummary(body: Partial<DashboardSummary> | null): DashboardSummary | null {
  // Only a missing `stats` makes the whole summary `null`. An empty `stats: {}` passes and gets
  // its four groups below.
  const stats = body?.stats;
  if (!body || !stats) return null;
  // The spread has to come first: the fields after it replace those of the body, while the rest,
  // such as `profit` and `cashflow`, go through untouched. Spreading a missing group gives `{}`,
  // so with `stats: {}` a card that reads `stats.pending.approval` gets `undefined` and doesn't
  // throw. `leadData` is built in any case, but the production figures, the tasks and the
  // complaints stay absent if none were sent.
  return {
    ...body,
    stats: {
      revenue: { ...stats.revenue },
      orders: { ...stats.orders, last7Days: readPlainList(stats.orders?.last7Days) },
      finance: { ...stats.finance },
      pending: { ...stats.pending },
    },
    agents: readPlainList(body.agents),
    catStages: readPlainList(body.catStages),
    avgProd: readPlainList(body.avgProd),
    salesByMonth: readPlainList(body.salesByMonth),
    leadData: {
      thisMonth: readPlainList(body.leadData?.thisMonth).map((lead) => ({ ...lead, source: readText(lead.source) })),
    },
    productionKpis: body.productionKpis && {
      metrics: readPlainList(body.productionKpis.metrics).map((metric) => ({
        ...metric,
        avgHours: readAmount(metric.avgHours),
      })),
      categoryCycleTimes: readPlainList(body.productionKpis.categoryCycleTimes),
    },
    superAdminTasks: body.superAdminTasks && readPlain(body.superAdminTasks, { groups: readPlainList }),
    complaintsOverview:
      body.complaintsOverview &&
      readPlain(body.complaintsOverview, { byPriority: (counts) => ({ ...counts }), recent: readPlainList }),
  };
}

/** What the service says of the messages that customers get. */
export type WhatsAppStatus = {
  /** They are failing. */
  alert: boolean;
  failuresSinceLastSuccess: number;
  firstFailureAt: string | null;
  lastFailureReason: string | null;
  lastFailureCode: number | null;
  lastFailureCampaign: string | null;
};

/**
 * The same six figures serve for one agent and for the totals of a report, so a new figure here is
 * expected in both.
 */
export type AgentEarnings = {
  saleTotal: number;
  grossProfit: number;
  commissionTotal: number;
  bonus: number;
  baseSalary: number;
  profitAfterDeductions: number;
};

export type AgentProfitReport = {
  /** `missingCostItems` counts the items whose cost nobody knows. */
  agents: (AgentEarnings & { id: string; name: string; missingCostItems: number })[];
  totals: AgentEarnings;
};

export type MarketingRoiMonth = {
  monthKey: string;
  label: string;
  totalSpend: number;
  contactsCreated: number;
  convertedCustomers: number;
  conversionRatioPct: number;
  totalSale: number;
  totalProfit: number;
  roiVsSaleX: number | null;
  roiVsProfitX: number | null;
};

export type CourierChargesMonth = { month: string; shipments: number; actual: number; taken: number; net: number };
