import { readPlainList } from '#app/foundation/service/read-fields.ts';

type ReviewState = 'OK' | 'REVIEW_REQUIRED' | 'REVIEW_PENDING' | 'LOCKED';

/** How the signed-in user's review of today stands. Any field may be absent. */
export type ReviewStatus = {
  status?: ReviewState;
  /** The end of the review window, once its user has seen that a review is due. */
  deadlineAt?: string | null;
  /** The items that this user has marked as seen today. */
  taskActions?: Record<string, 'updated'>;
  lockedAt?: string | null;
  reason?: string | null;
  completedAt?: string | null;
};

export type CeoPriority = 'HIGH' | 'MEDIUM' | 'LOW';

/** One action that the service proposes. */
export type CeoReportItem = {
  id: string;
  /** Who acts. */
  department: 'ACCOUNTS' | 'PRODUCTION' | 'DISPATCH' | 'STOCK';
  priority: CeoPriority;
  category: string;
  title: string;
  detail: string;
  orderNo?: string | null;
  /** How long the matter has waited. */
  ageDays?: number | null;
  ageHours?: number | null;
  /** Where it is done. */
  actionUrl?: string | null;
};

export type CeoReport = {
  generatedAt: string;
  summary: {
    totalActions: number;
    highPriority: number;
    mediumPriority: number;
    accounts: number;
    production: number;
    dispatch: number;
  };
  accounts: CeoReportItem[];
  production: CeoReportItem[];
  dispatch: CeoReportItem[];
};

export const CEO_PRIORITIES: Record<CeoPriority, { label: string; color: string; background: string }> = {
  HIGH: { label: 'URGENT', color: '#ef4444', background: '#fef2f2' },
  MEDIUM: { label: 'MEDIUM', color: '#f59e0b', background: '#fffbeb' },
  LOW: { label: 'LOW', color: '#10b981', background: '#f0fdf4' },
};

/** The report with its lists. A priority that nobody here knows counts as low. */
export function readReport(body: CeoReport | null): CeoReport | null {
  if (!body) return null;
  const { accounts, production, dispatch } = body;
  return {
    ...body,
    accounts: readItems(accounts),
    production: readItems(production),
    dispatch: readItems(dispatch),
  };
}

function readItems(items: CeoReportItem[]): CeoReportItem[] {
  return readPlainList(items).map((item) => ({
    ...item,
    id: String(item.id),
    priority: Object.hasOwn(CEO_PRIORITIES, item.priority) ? item.priority : 'LOW',
  }));
}
