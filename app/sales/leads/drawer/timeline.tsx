/*
 * Renders a lead's activities as a list, each with a mark for its type, the description, who did
 * it and when. The order is that of the array; nothing is sorted here. The mark is looked up in a
 * table by the activity's type, and a type that isn't in the table gets a bullet.
 */
import { CalendarDays, FileText, PhoneMissed, PhoneOutgoing, RefreshCw, Repeat, StickyNote } from 'lucide-react';
import type { ComponentProps } from 'react';
import type { LeadActivity } from '#app/business/leads/leads.ts';
import { WhatsAppGlyph } from '#app/foundation/ui/whatsapp-glyph.tsx';
import { localDate } from '#app/sales/leads/lead-marks.tsx';
import { Mark } from '#app/sales/leads/mark.tsx';

/**
 * Keyed by plain strings, so a type without an entry is no type error but falls back to the
 * bullet. Each entry is spread into Mark as its props.
 */
const LEAD_ACTIVITY_TYPES: Record<string, ComponentProps<typeof Mark>> = {
  CALL_MADE: { emoji: '📞', Icon: PhoneOutgoing },
  CALL_MISSED: { emoji: '📵', Icon: PhoneMissed },
  CALL_BUSY: { emoji: '🔄', Icon: Repeat },
  WHATSAPP_SENT: { emoji: '💬', Icon: WhatsAppGlyph },
  NOTE_ADDED: { emoji: '📝', Icon: StickyNote },
  STATUS_CHANGED: { emoji: '🔁', Icon: RefreshCw },
  QUOTE_SENT: { emoji: '📄', Icon: FileText },
  FOLLOW_UP_SCHEDULED: { emoji: '📅', Icon: CalendarDays },
};

/** What was done about a lead. */
export function Timeline({ activities }: { activities: readonly LeadActivity[] }) {
  if (activities.length === 0) return <p className="text-slate-500">No activity yet</p>;
  return (
    <ul className="flex flex-col gap-2.5">
      {activities.map((activity) => (
        <li key={activity.id} className="flex gap-2.5">
          <span className="flex w-5 shrink-0 justify-center pt-0.5 text-slate-600">
            <ActivityMark type={activity.type} />
          </span>
          <div className="min-w-0 flex-1 break-words">
            <p className="whitespace-pre-line text-slate-900">{activity.description}</p>
            <p className="text-slate-500 text-xs">
              {activity.createdBy?.fullName} · {localDate(activity.createdAt, 'date time')}
            </p>
          </div>
        </li>
      ))}
    </ul>
  );
}

function ActivityMark({ type }: Pick<LeadActivity, 'type'>) {
  // Only the table's own keys count. A bare lookup of a type such as "constructor" would find what
  // every object inherits and pass it on as a mark.
  const mark = Object.hasOwn(LEAD_ACTIVITY_TYPES, type) && LEAD_ACTIVITY_TYPES[type];
  return mark ? <Mark {...mark} /> : '•';
}
