/*
 * Draws one lead as a card in the list for hand-held screens. The outer item carries the tick box,
 * the press that opens the lead and the look while it is opening; the inner part shows the lead's
 * data and the call buttons. State is held by the parent and comes in as props, and the card
 * answers through actions, calls and onToggle.
 */
import { CalendarDays, ClipboardList, Package, Phone, TriangleAlert, User } from 'lucide-react';
import { memo } from 'react';
import { isHotLead, LEAD_STATUSES, leadBusinessLine, leadDisplayName } from '#app/business/leads/leads.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import { FollowUpDate, HotMark, localDate, ScoreDot } from '#app/sales/leads/lead-marks.tsx';
import { isUnderWay, type LeadRowProps } from '#app/sales/leads/lead-row.ts';
import { SelectionBox } from './selection-box.tsx';

/**
 * onToggle takes the id rather than being bound to one lead, so the same function can go to every
 * card and memo can skip those that did not change.
 */
type LeadCardProps = LeadRowProps & { isSelected: boolean; onToggle: (id: string) => void };

/** A lead with the box that ticks it, for a hand-held screen. */
export const LeadCard = memo(function LeadCard({ isSelected, onToggle, ...props }: LeadCardProps) {
  // The rest of the props goes on to the inner card whole, while these three are needed here too.
  // work is a text of words parted by spaces: with "open status" the card counts as opening and is
  // dimmed.
  const { lead, work, actions } = props;
  // A press on the item opens the lead. The tick box and the call buttons lie in parts marked
  // data-own-press, because a press there is meant for them; a new control that should not open
  // the lead needs the same mark.
  return (
    <li
      aria-busy={isUnderWay(work, 'open')}
      {...openOnPress(() => actions.open(lead.id))}
      className={classNames(
        'flex min-w-0 rounded-xl border py-2 pr-3',
        isSelected ? 'border-indigo-300 bg-indigo-50' : 'border-slate-200 bg-white',
        isUnderWay(work, 'open') && 'opacity-60',
      )}
    >
      <div data-own-press>
        <SelectionBox lead={lead} isSelected={isSelected} onToggle={onToggle} />
      </div>
      <LeadMobileCard {...props} />
    </li>
  );
});

/**
 * The name is a button without a handler of its own: it gives the keyboard something to reach, and
 * its click bubbles up to the item, which opens the lead. Giving it a handler that opens too would
 * open the lead twice.
 */
function LeadMobileCard({ lead, calls }: LeadRowProps) {
  // Kept in a variable because it is both tested and shown: without a business line the paragraph
  // is left out, and no gap remains under the name.
  const businessLine = leadBusinessLine(lead);
  // Only the first two tags are shown, to keep the card short. A lead without an agent reads
  // Unassigned, and the follow-up line is left out with its icon when none is set.
  return (
    <div className="flex min-w-0 flex-1 flex-col gap-1.5 py-1.5">
      <div>
        <div className="flex items-start gap-1.5">
          <button type="button" className="min-w-0 flex-1 break-words text-left font-semibold text-base">
            {isHotLead(lead) && <HotMark />}
            {leadDisplayName(lead)}
            {lead.isDuplicate && (
              <TriangleAlert role="img" aria-label="Shared lead" className="ml-1.5 inline size-4 text-amber-600" />
            )}
          </button>
          <span className="shrink-0 pt-0.5 text-slate-500 text-xs">{localDate(lead.createdAt, 'day month')}</span>
        </div>
        {businessLine && <p className="break-words text-slate-600">{businessLine}</p>}
      </div>
      <p className="flex flex-wrap items-center gap-1.5">
        <span className="tabular-nums">{lead.phone}</span>
        <CodeBadge code={lead.status} table={LEAD_STATUSES} />
        {lead.productInterest && (
          <Badge>
            <Package className="size-3.5 shrink-0" aria-hidden />
            <span className="truncate">{lead.productInterest}</span>
          </Badge>
        )}
        {lead.tags.slice(0, 2).map((tag) => (
          <span key={tag} className="text-slate-500 text-xs">
            #{tag}
          </span>
        ))}
      </p>
      <p className="flex items-center gap-1.5 text-slate-600">
        <User className="size-4 shrink-0 text-slate-400" aria-hidden />
        <span className="min-w-0 truncate">{lead.agent?.fullName ?? 'Unassigned'}</span>
        <ScoreDot score={lead.score} />
      </p>
      {lead.nextFollowUp && (
        <p className="flex items-center gap-1.5 text-slate-600">
          <CalendarDays className="size-4 shrink-0 text-slate-400" aria-hidden />
          <FollowUpDate {...lead} words={{ due: 'Follow-up: ', overdue: 'Overdue: ' }} />
        </p>
      )}
      <div data-own-press className="grid grid-cols-2 gap-2 pt-1">
        <Button tone="own" className="bg-green-700 text-white" onClick={() => calls.call(lead)}>
          <Phone className="size-4" aria-hidden /> Call
        </Button>
        <Button onClick={() => calls.log(lead)}>
          <ClipboardList className="size-4" aria-hidden /> Log
        </Button>
      </div>
    </div>
  );
}
