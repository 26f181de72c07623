/*
 * Lists the follow-ups due today, with buttons to call the lead or open it. The loaded data goes
 * through a growing list, which gives the cards to render now and a ref for the element at the
 * end. Loading, failure and an empty day are told apart by the data, and each card sits in a
 * boundary of its own.
 */
import { Phone } from 'lucide-react';
import { memo } from 'react';
import { type DueFollowUp, isOverdue, leadBusinessLine, leadDisplayName } from '#app/business/leads/leads.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import type { LeadRowProps } from '#app/sales/leads/lead-row.ts';
import { Mark } from '#app/sales/leads/mark.tsx';
import type { LeadLists } from '#app/sales/leads/use-lead-lists.ts';

type FollowUpsProps = Pick<LeadRowProps, 'actions' | 'calls'> & Pick<LeadLists, 'followUps'>;

/** Whom to call today. */
export function FollowUps({ followUps, ...rest }: FollowUpsProps) {
  // Undefined until something has loaded. The heading then has no count and the message about an
  // empty day stays away, as that needs a length of exactly 0.
  const { data } = followUps;
  // The heading counts all of the data, while only the shown part is rendered. The marker for the
  // end has to stay below the list, since it stands for the place where more is needed.
  const { shown, end } = useGrowingList(data ?? [], '');
  return (
    <>
      <h2 className="font-semibold text-base">Today's follow-ups {data && `(${data.length})`}</h2>
      <FailedLoad loads={{ "today's follow-ups": followUps }} />
      {data?.length === 0 && (
        <p className="rounded-xl border border-slate-200 bg-white p-6 text-center text-slate-600">
          🎉 No follow-ups due today!
        </p>
      )}
      <ul className="flex flex-col gap-2">
        {shown.map((followUp) => (
          <Boundary key={followUp.id} around={(note) => <li>{note}</li>}>
            <FollowUpCard followUp={followUp} {...rest} />
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
    </>
  );
}

/**
 * Everything but the list itself is handed on to each card, so a prop added to the list's props
 * reaches the cards too.
 */
type FollowUpCardProps = Omit<FollowUpsProps, 'followUps'> & { followUp: DueFollowUp };

/**
 * A card is skipped while its follow-up, actions and calls are the same objects as before. Making
 * actions or calls anew on every render would have every shown card render again.
 */
const FollowUpCard = memo(function FollowUpCard({ followUp, actions, calls }: FollowUpCardProps) {
  const { lead, note } = followUp;
  // Worked out while rendering, so a memoized card turns red only when it next renders, not at the
  // moment it falls due.
  const isLate = isOverdue(followUp);
  const businessLine = leadBusinessLine(lead);
  return (
    <li
      className={classNames(
        'flex flex-wrap items-center justify-between gap-3 rounded-xl border bg-white p-3',
        isLate ? 'border-red-300' : 'border-slate-200',
      )}
    >
      <div className="min-w-0 flex-1 basis-56 break-words">
        <p className="font-semibold text-slate-900">
          {leadDisplayName(lead)} {isLate && <Badge tone="red">Overdue</Badge>}
        </p>
        {businessLine && <p className="text-slate-600">{businessLine}</p>}
        {note && <p className="text-slate-800">{note}</p>}
        <p className="text-slate-500 text-xs">Agent: {lead.agent?.fullName}</p>
      </div>
      <div className="flex gap-2 phone:w-full phone:*:flex-1">
        <Button onClick={() => calls.call(lead)}>
          <Mark emoji="📞" Icon={Phone} /> Call
        </Button>
        <Button onClick={() => actions.open(lead.id)}>View</Button>
      </div>
    </li>
  );
});
