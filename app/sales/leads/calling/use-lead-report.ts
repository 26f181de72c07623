/*
 * Turns one lead and the shared lead calls into the props of a call report. The note is read from
 * and written to the calls' store by lead id, so it outlasts the sheet.
 */
import { type LeadActivity, type LeadContact, leadPath } from '#app/business/leads/leads.ts';
import { request } from '#app/foundation/service/request.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { type CallLog, historyOf, isOwnCall } from '#app/sales/leads/stored-lead.ts';
import type { CallReportProps } from './call-report.tsx';
import type { LeadCalls } from './use-lead-calls.ts';

/** The report of a call to a lead, whose history tells after a lost answer whether it is logged. */
export function useLeadReport(lead: LeadContact, calls: LeadCalls): CallReportProps {
  const { id } = lead;
  const note = calls.noteOf(lead);
  const sendNew = useSendNew<LeadActivity, CallLog>({
    list: historyOf(id),
    kept: { tries: calls.tries, id },
    isSent: isOwnCall,
  });
  return {
    leadId: id,
    note,
    onNote: (text) => calls.setNote(id, text),
    onLog: async (outcome) => {
      const json = { outcome, note };
      // Awaited before anything is cleared: a failure keeps the note, has the lead read anew and
      // goes back to the report, while null stands for success.
      const sent = await sendNew(json, () => request(`${leadPath(id)}/call`, { json, on401: 'refuse' }));
      if (!sent.ok) {
        calls.readAnew(lead);
        return sent;
      }
      calls.finish(lead);
      return null;
    },
    onSaved: () => calls.finish(lead),
  };
}
