/*
 * Draws the picker for one lead's status and keeps no state itself: the current status comes in
 * with `lead`, and a picked one goes out through `onPick` together with that lead, for the caller
 * to store.
 */
import { CHOSEN_LEAD_STATUSES, LEAD_STATUSES, type Lead, leadDisplayName } from '#app/business/leads/leads.ts';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import type { LeadActions } from './use-lead-actions.ts';

type StatusSelectProps = { lead: Lead; isSaving: boolean; onPick: LeadActions['changeStatus']; className: string };

/** The stage of a lead, and the way to another one. */
export function StatusSelect({ lead, isSaving, onPick, className }: StatusSelectProps) {
  return (
    <CodeSelect
      ariaLabel={`Status of ${leadDisplayName(lead)}`}
      value={lead.status}
      table={LEAD_STATUSES}
      codes={CHOSEN_LEAD_STATUSES}
      isSaving={isSaving}
      onPick={(status) => onPick(lead, status)}
      className={className}
    />
  );
}
