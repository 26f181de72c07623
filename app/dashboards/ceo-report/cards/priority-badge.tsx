/*
 * Draws a small pill for one priority, its text and background both read from the shared
 * `CEO_PRIORITIES` table.
 */
import { CEO_PRIORITIES, type CeoPriority } from '#app/dashboards/ceo-report/records.ts';

export function PriorityBadge({ priority }: { priority: CeoPriority }) {
  const { label, color } = CEO_PRIORITIES[priority];
  return (
    <span className="rounded-full px-2 py-0.5 font-bold text-slate-950 text-xs" style={{ background: color }}>
      {label}
    </span>
  );
}
