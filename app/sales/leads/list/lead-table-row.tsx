/*
 * Draws one lead as a row of the desk table. A press on the row opens the lead, while the cells
 * with the tick box, the status and the buttons keep presses for themselves. What is under way
 * arrives as one text in work, from which each control picks out its own word.
 */
import { memo } from 'react';
import { isHotLead, leadBusinessLine, leadDisplayName } from '#app/business/leads/leads.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import { FollowUpDate, localDate, ScoreDot } from '#app/sales/leads/lead-marks.tsx';
import { isUnderWay, type LeadRowProps } from '#app/sales/leads/lead-row.ts';
import { StatusSelect } from '#app/sales/leads/status-select.tsx';
import { SelectionBox } from './selection-box.tsx';

/**
 * Beside the lead's own props, a row knows only whether it is ticked, not the whole selection, so
 * a tick on one lead leaves the other rows as they are.
 */
type ListedLeadProps = LeadRowProps & { isSelected: boolean; onToggle: (id: string) => void };

/**
 * memo compares each prop by identity. A changed lead must therefore come as a new object, since
 * one altered in place would not be drawn again, and the callbacks must stay the same between
 * drawings.
 */
export const LeadTableRow = memo(function LeadTableRow(props: ListedLeadProps) {
  // work can hold several words at once: with "status whatsapp" the status box is saving and the
  // WhatsApp button is busy, while Delete can still be pressed.
  const { lead, work, actions, calls, isSelected, onToggle } = props;
  // The nine cells must keep the order and number of the heads in LeadTable. A cell with controls
  // of its own needs data-own-press, or pressing them would count as a press on the row. The
  // follow-up is tested here although FollowUpDate draws nothing without one, because an empty
  // cell should show a dash. Opening takes the id, whereas messaging, deleting and calling take
  // the whole lead.
  return (
    <tr
      aria-busy={isUnderWay(work, 'open')}
      {...openOnPress(() => actions.open(lead.id))}
      className={classNames(
        isUnderWay(work, 'open') ? 'cursor-progress bg-slate-100' : 'cursor-pointer',
        isSelected ? 'bg-indigo-50' : 'hover:bg-slate-50',
      )}
    >
      <td data-own-press>
        <SelectionBox lead={lead} isSelected={isSelected} onToggle={onToggle} />
      </td>
      <td className="name">
        {/* For the keyboard. A press on it reaches the row as any other. */}
        <button type="button" className="text-left font-medium text-slate-900">
          {isHotLead(lead) && '🔥 '}
          {lead.isDuplicate && <span title="Shared lead">⚠ </span>}
          {leadDisplayName(lead)}
        </button>
        <p className="text-slate-500 text-xs">{leadBusinessLine(lead)}</p>
      </td>
      <td className="tabular-nums">{lead.phone}</td>
      <td className="text-slate-600 tabular-nums">
        {localDate(lead.createdAt)}
        <p className="whitespace-nowrap text-slate-500 text-xs">{localDate(lead.createdAt, 'time')}</p>
      </td>
      <td className="text-slate-600">{lead.agent?.fullName ?? '—'}</td>
      <td>
        <ScoreDot score={lead.score} />
      </td>
      <td data-own-press>
        <StatusSelect
          lead={lead}
          isSaving={isUnderWay(work, 'status')}
          onPick={actions.changeStatus}
          className="w-28"
        />
      </td>
      <td className="whitespace-nowrap">
        {lead.nextFollowUp ? <FollowUpDate {...lead} words={{ due: '', overdue: '⚠ ' }} /> : '—'}
      </td>
      <td data-own-press>
        <div className="flex min-w-32 flex-wrap gap-1 xl:min-w-56">
          <Button small aria-label="Call" title="Call" onClick={() => calls.call(lead)}>
            📞
          </Button>
          <Button small onClick={() => calls.log(lead)}>
            Log
          </Button>
          <Button
            small
            busy={isUnderWay(work, 'whatsapp')}
            busyText="..."
            onClick={() => actions.sendWhatsApp(lead)}
            className="text-green-800!"
          >
            💬 WA
          </Button>
          <Button
            small
            busy={isUnderWay(work, 'delete')}
            busyText="..."
            onClick={() => actions.remove(lead)}
            className="text-red-700!"
          >
            Delete
          </Button>
        </div>
      </td>
    </tr>
  );
});
