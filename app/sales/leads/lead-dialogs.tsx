/*
 * Puts the two layers for one lead over the page: a drawer for the lead held by openLead, and a
 * call sheet for the lead that calls wants logged. The two are decided apart, so the sheet can
 * stand over an open drawer or without one. Notes being written are kept by lead id in openLead
 * and only passed through here.
 */
import { type Lead, type LeadContact, leadDisplayName } from '#app/business/leads/leads.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { LogCallSheet } from './calling/log-call-sheet.tsx';
import type { LeadCalls } from './calling/use-lead-calls.ts';
import { useLeadReport } from './calling/use-lead-report.ts';
import { LeadDrawer } from './drawer/lead-drawer.tsx';
import type { LeadActions } from './use-lead-actions.ts';
import type { useOpenLead } from './use-open-lead.ts';

type LeadDialogsProps = {
  openLead: ReturnType<typeof useOpenLead>;
  leads: readonly Lead[];
  actions: LeadActions;
  workOf: (id: string) => string;
  calls: LeadCalls;
  /** Present while the power dialer runs. */
  onStopDialer: (() => void) | undefined;
};

/** What opens over the page for one lead: all that is known of it, and over that the sheet for a call. */
export function LeadDialogs({ openLead, leads, actions, workOf, calls, onStopDialer }: LeadDialogsProps) {
  const { lead, openingId, notes, noteTries, setNote, close, follow } = openLead;
  const { toLog } = calls;
  // All notes are looked at, not just that of the open lead, so one left behind on another lead
  // still raises the guard. A note of nothing but white space does not count.
  useLeaveGuard(
    Object.values(notes).some((note) => note.trim()),
    "Your note about a lead hasn't been saved yet.",
  );
  return (
    <>
      {lead && (
        <LeadDrawer
          lead={lead}
          leads={leads}
          isStepping={openingId !== null}
          work={workOf(lead.id)}
          actions={actions}
          calls={calls.actions}
          note={notes[lead.id] ?? ''}
          tries={noteTries}
          onNote={(note) => setNote(lead.id, note)}
          onNoted={follow}
          onClose={close}
        />
      )}
      {toLog && <LogLeadCall key={toLog.id} lead={toLog} calls={calls} onStopDialer={onStopDialer} />}
    </>
  );
}

type LogLeadCallProps = Pick<LeadDialogsProps, 'calls' | 'onStopDialer'> & { lead: LeadContact };

/**
 * A component of its own because useLeadReport is a hook and may not be called under a condition.
 * It runs only while there is a lead to log, and the key on its id gives another lead a fresh
 * sheet.
 */
function LogLeadCall({ lead, calls, onStopDialer }: LogLeadCallProps) {
  return (
    <LogCallSheet
      {...useLeadReport(lead, calls)}
      name={leadDisplayName(lead)}
      phone={lead.phone}
      onCancel={calls.closeSheet}
      onStopDialer={onStopDialer}
    />
  );
}
