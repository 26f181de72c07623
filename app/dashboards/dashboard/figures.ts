import { formatDate } from '#app/foundation/text/dates.ts';
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import type { AgentSales, Count, DashboardSummary } from './records.ts';

/** Short enough for a glance: "₹999", "₹1.0K", "₹12.3L", "-₹2.5K". What is missing counts as 0. */
export function formatMoneyShort(amount: Count): string {
  const value = Number(amount) || 0;
  if (value < 0) return `-${formatMoneyShort(-value)}`;
  if (value >= 100_000) return `₹${(value / 100_000).toFixed(1)}L`;
  if (value >= 1000) return `₹${(value / 1000).toFixed(1)}K`;
  return `₹${Math.round(value)}`;
}

/** With its sign also where it is a gain: "+₹2.5K". */
export function formatChange(amount: Count): string {
  const value = Number(amount) || 0;
  return (value < 0 ? '-' : '+') + formatMoneyShort(Math.abs(value));
}

/** "15m", "9.5h", "23h", "1.5d". */
export function formatHoursShort(hours: Count): string {
  if (hours === null || hours === undefined) return 'No data';
  if (hours < 1) return `${Math.round(hours * 60)}m`;
  if (hours < 24) return `${hours.toFixed(hours < 10 ? 1 : 0)}h`;
  return `${(hours / 24).toFixed(1)}d`;
}

export function formatDays(days: Count): string {
  return days === null || days === undefined ? '—' : `${days}d`;
}

/** "WHATSAPP_AD" reads as "WHATSAPP AD". */
export function sourceLabel(code: string): string {
  return code.replaceAll('_', ' ').replace(/\b\p{L}/gu, (letter) => letter.toUpperCase());
}

/** This month, all time, and the eleven months before this one, as the device counts them. */
export function dashboardMonthOptions(today = new Date()): SelectOption[] {
  const earlier = Array.from({ length: 11 }, (_, index) => {
    const month = new Date(today.getFullYear(), today.getMonth() - index - 1, 1, 12);
    const value = `${month.getFullYear()}-${String(month.getMonth() + 1).padStart(2, '0')}`;
    return { value, label: monthWriter.format(month) };
  });
  return [{ value: '', label: 'This Month' }, { value: 'all', label: 'All Time' }, ...earlier];
}

const monthWriter = new Intl.DateTimeFormat('en-IN', { month: 'short', year: 'numeric' });

/** The best seller first. `ofMonth` are the rows of an earlier month, once it was asked for. */
export function rankAgents(
  agents: DashboardSummary['agents'],
  choice: string,
  ofMonth: readonly AgentSales[] = [],
): AgentSales[] {
  const rows =
    choice === ''
      ? agents
      : choice === 'all'
        ? agents.map((agent) => ({ ...agent, monthOrders: agent.totalOrders, monthRevenue: agent.totalRevenue }))
        : ofMonth;
  return rows.toSorted(
    (one, other) => other.monthRevenue - one.monthRevenue || other.monthOrders - one.monthOrders || 0,
  );
}

/** A bar of a chart in pixels. Also the smallest sale can be seen. */
export function barHeight(value: number, largest: number): number {
  return value > 0 ? Math.max(8, Math.round((value / Math.max(1, largest)) * 52)) : 2;
}

/** What a bar takes of its line: a whole percentage of the largest. */
export function shareOf(value: number, largest: number): string {
  return `${Math.min(100, Math.max(0, Math.round((value / Math.max(1, largest)) * 100) || 0))}%`;
}

/** "2m 5s", "59s". */
export function formatCallDuration(seconds: Count): string {
  const [minutes, rest] = [Math.floor((seconds ?? 0) / 60), Math.round((seconds ?? 0) % 60)];
  return minutes > 0 ? `${minutes}m ${rest}s` : `${rest}s`;
}

/** A bare day stays that day in every time zone: "5 Mar". */
export function formatDay(day: string | null | undefined): string {
  return formatDate(day, 'short day month');
}
