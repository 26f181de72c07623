import type { CeoPriority, CeoReportItem } from '#app/dashboards/ceo-report/records.ts';
import { readAddress } from '#app/foundation/text/web-address.ts';

type ProductionGroup = { key: string; label: string; color: string; categories: readonly string[] };

/** The groups of the production card. The categories of each stand in the order in which they are worked on. */
const CEO_PRODUCTION_GROUPS: readonly ProductionGroup[] = [
  { key: 'Unassigned', label: '📋 Unassigned', color: '#94a3b8', categories: ['Unassigned Jobs'] },
  {
    key: 'Inhouse',
    label: '🏭 Inhouse',
    color: '#6366f1',
    categories: ['Inhouse Printing', 'Delayed Printing', 'Inhouse Processing'],
  },
  {
    key: 'Clubbing',
    label: '🤝 Clubbing',
    color: '#8b5cf6',
    categories: ['Clubbing — Assign Vendor', 'Clubbing — Vendor Follow-up'],
  },
  {
    key: 'Sheets',
    label: '📄 Sheets',
    color: '#0ea5e9',
    categories: ['Sheet Production', 'Sheet Processing Follow-up'],
  },
  { key: 'Overdue', label: '⚠️ Overdue', color: '#ef4444', categories: ['Overdue Orders'] },
];

/** What belongs to none of them: it is part of the review all the same. */
const OTHER: ProductionGroup = { key: 'Other', label: 'Other', color: '#64748b', categories: [] };

const PRIORITY_RANK: Record<CeoPriority, number> = { HIGH: 0, MEDIUM: 1, LOW: 2 };

export function byPriority(items: readonly CeoReportItem[]): CeoReportItem[] {
  return items.toSorted((one, other) => PRIORITY_RANK[one.priority] - PRIORITY_RANK[other.priority]);
}

export function countPriority(items: readonly CeoReportItem[], priority: CeoPriority): number {
  return items.filter((item) => item.priority === priority).length;
}

/** The groups that have any items, each by category and then by priority. */
export function groupProduction(items: readonly CeoReportItem[]): { group: ProductionGroup; items: CeoReportItem[] }[] {
  const groupOf = ({ category }: CeoReportItem) =>
    CEO_PRODUCTION_GROUPS.find(({ categories }) => categories.includes(category)) ?? OTHER;
  return [...CEO_PRODUCTION_GROUPS, OTHER]
    .map((group) => {
      const own = byPriority(items.filter((item) => groupOf(item) === group));
      const rank = ({ category }: CeoReportItem) => group.categories.indexOf(category);
      return { group, items: own.sort((one, other) => rank(one) - rank(other)) };
    })
    .filter((group) => group.items.length > 0);
}

/** How long the matter has waited: days, or else hours. Only days can be too many. */
export function ageChip({ ageDays, ageHours }: CeoReportItem): { text: string; isOld: boolean } | null {
  if (typeof ageDays === 'number') return { text: `${ageDays}d old`, isOld: ageDays > 3 };
  return typeof ageHours === 'number' ? { text: `${ageHours}h old`, isOld: false } : null;
}

/** Where a "Go →" leads: a path within the product, or an address elsewhere. Anything but http(s) could be a script. */
export function actionAddress({ actionUrl }: CeoReportItem, base: string): string | null {
  const address = actionUrl ? readAddress(actionUrl, base) : null;
  if (!address) return null;
  const { protocol, origin, href } = address;
  if (protocol !== 'https:' && protocol !== 'http:') return null;
  return origin === new URL(base).origin ? href.slice(origin.length) : href;
}
