/*
 * Draws one lead as a card that opens the lead when pressed. The list item takes the press for the
 * whole card; the name is a button without a handler of its own, which makes the card reachable by
 * keyboard, and its click bubbles up to the item. The Call button stands in an element marked
 * data-own-press, which sets its press apart from the card's. While opening is under way the card
 * is dimmed and marked as busy. Details that a lead lacks are left out, and of its tags the first
 * three are shown.
 */
import { CalendarDays, Phone, TriangleAlert } from 'lucide-react';
import { memo } from 'react';
import { isHotLead, leadBusinessLine, leadDisplayName } from '#app/business/leads/leads.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import { FollowUpDate, HotMark, ScoreDot } from '#app/sales/leads/lead-marks.tsx';
import { isUnderWay, type LeadRowProps } from '#app/sales/leads/lead-row.ts';
import { Mark } from '#app/sales/leads/mark.tsx';

/**
 * With memo a card renders again only when one of its props is another value than before. A
 * changed lead therefore has to come as a new object, and `actions` and `calls` have to stay the
 * same objects between renders for it to save any work.
 */
export const LeadKanbanCard = memo(function LeadKanbanCard({ lead, work, actions, calls }: LeadRowProps) {
  const businessLine = leadBusinessLine(lead);
  return (
    <li
      aria-busy={isUnderWay(work, 'open')}
      {...openOnPress(() => actions.open(lead.id))}
      className={classNames(
        'flex cursor-pointer flex-col gap-1.5 rounded-lg border bg-white p-2.5',
        isHotLead(lead) ? 'border-orange-400' : 'border-slate-200 hover:border-slate-300',
        isUnderWay(work, 'open') && 'opacity-60',
      )}
    >
      <div className="flex items-start justify-between gap-2">
        <button type="button" className="min-w-0 break-words text-left font-medium text-slate-900">
          {isHotLead(lead) && <HotMark />}
          {leadDisplayName(lead)}
        </button>
        <ScoreDot score={lead.score} />
      </div>
      {businessLine && <p className="break-words text-slate-600 text-xs">{businessLine}</p>}
      <p className="flex flex-wrap items-center gap-1.5 tabular-nums">
        {lead.phone}
        {lead.isDuplicate && (
          <Badge tone="amber">
            <TriangleAlert className="size-3.5" aria-hidden /> Shared
          </Badge>
        )}
      </p>
      {(lead.productInterest || lead.tags.length > 0) && (
        <p className="flex flex-wrap gap-1">
          {lead.productInterest && <Badge tone="blue">{lead.productInterest}</Badge>}
          {lead.tags.slice(0, 3).map((tag) => (
            <Badge key={tag}>{tag}</Badge>
          ))}
        </p>
      )}
      {lead.nextFollowUp && (
        <p className="flex items-center gap-1.5 text-slate-600 text-xs">
          <CalendarDays className="size-3.5 shrink-0 text-slate-400" aria-hidden />
          <FollowUpDate {...lead} words={{ due: '', overdue: 'Overdue: ' }} />
        </p>
      )}
      <div className="flex items-center justify-between gap-2 text-slate-500 text-xs">
        {lead.activityCount} activities
        <span data-own-press>
          <Button small onClick={() => calls.call(lead)}>
            <Mark emoji="📞" Icon={Phone} /> Call
          </Button>
        </span>
      </div>
    </li>
  );
});
