import { UserPlus } from 'lucide-react';
import type { LeadStatus } from '#app/business/leads/leads.ts';
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { LEAD_CATEGORIES } from '#app/sales/phone/records.ts';

/** What the screen does for the leads behind its numbers. */
export type LeadTools = {
  canEditLead: (match: CrmMatch) => boolean;
  statusSaving: (leadId: string) => boolean;
  /** Tells whether the category was changed. */
  onChangeStatus: (leadId: string, phone: string, status: LeadStatus) => Promise<boolean>;
  onAddLead: (phone: string, name: string) => void;
};

type LeadActionProps = LeadTools & {
  phone: string;
  /** Suggested for a new lead. */
  name: string;
  match: CrmMatch | undefined;
};

/** What can be done about a number: its lead's category, or a new lead. */
export function LeadAction({ phone, name, match, ...tools }: LeadActionProps) {
  if (phone.length !== 10) return null;
  const leadId = match?.type === 'LEAD' && match.leadId;
  if (!leadId) {
    return (
      <Button small onClick={() => tools.onAddLead(phone, name)}>
        <UserPlus className="size-4" aria-hidden /> Add to leads
      </Button>
    );
  }
  if (!tools.canEditLead(match)) {
    return (
      <span className="inline-flex min-h-8 items-center text-slate-500 text-xs phone:min-h-11">
        Lead of {match.leadAgentName || 'another agent'}
      </span>
    );
  }
  return (
    <CodeSelect
      ariaLabel="Lead category"
      value={match.leadStatus || 'NEW'}
      table={LEAD_CATEGORIES}
      isSaving={tools.statusSaving(leadId)}
      onPick={(status) => tools.onChangeStatus(leadId, phone, status)}
      className="w-44"
    />
  );
}
