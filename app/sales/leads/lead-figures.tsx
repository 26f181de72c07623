/*
 * Draws the totals of all leads as a row of five figures. The counts come ready from the stats,
 * apart from the pipeline, which is summed here.
 */
import { Flame } from 'lucide-react';
import type { ReactNode } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Mark } from './mark.tsx';
import type { LeadLists, LeadStats } from './use-lead-lists.ts';

/** What all leads come to, whatever the list is filtered by. */
export function LeadFigures({ stats: { data, error } }: Pick<LeadLists, 'stats'>) {
  // Their place is kept until it is known whether they come.
  if (!data) return error ? null : <div className="h-17" />;
  // The five columns match the five entries of figuresOf, so a figure added there needs a column
  // here. Labels serve as keys and must differ. The reversed column shows the number above its
  // label, though dt comes first in the markup as a list of terms needs.
  return (
    <dl className="grid min-h-17 grid-cols-5 divide-x divide-slate-100 rounded-xl border border-slate-200 bg-white py-2">
      {figuresOf(data).map(({ label, value, mark, look }) => (
        <div key={label} className="flex min-w-0 flex-col-reverse justify-center px-1 text-center">
          <dt className="flex h-4 items-center justify-center gap-1 text-slate-600 text-xs phone:text-[11px]">
            {mark}
            {label}
          </dt>
          <dd className={`font-semibold text-xl tabular-nums phone:text-lg ${look}`}>{formatNumber(value)}</dd>
        </div>
      ))}
    </dl>
  );
}

type Figure = { label: string; value: number; look: string; mark?: ReactNode };

/**
 * A status missing from byStatus counts as 0, as adding undefined would give NaN. With NEW 4,
 * CONTACTED 3 and no INTERESTED, the pipeline is 4 + 3 + 0 = 7.
 */
function figuresOf({ total, hotLeads, todayFollowUps, byStatus }: LeadStats): Figure[] {
  const { NEW = 0, CONTACTED = 0, INTERESTED = 0, WON = 0 } = byStatus;
  return [
    { label: 'Total', value: total, look: 'text-slate-900' },
    { label: 'Hot', value: hotLeads, look: 'text-orange-700', mark: <Mark emoji="🔥" Icon={Flame} /> },
    { label: 'Follow-ups', value: todayFollowUps, look: 'text-blue-700' },
    { label: 'Won', value: WON, look: 'text-green-700' },
    { label: 'Pipeline', value: NEW + CONTACTED + INTERESTED, look: 'text-purple-700' },
  ];
}
