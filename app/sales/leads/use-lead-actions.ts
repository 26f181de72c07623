/*
 * Carries out what an agent does to a single lead: changing its status, deleting it, or sending it
 * a WhatsApp message. Each of these runs under a key made of the work and the lead's id, and
 * `workOf` asks for the same keys to tell what is under way. A success is written into the loaded
 * list and the open lead without waiting for a new read. A failure is shown and, where the stored
 * lead may differ by now, followed by reading it anew.
 */
import { useMemo } from 'react';
import { type Lead, type LeadContact, type LeadStatus, leadDisplayName, leadPath } from '#app/business/leads/leads.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { NotContacted } from './not-contacted/use-not-contacted.ts';
import { readStoredLead } from './stored-lead.ts';
import type { LeadLists } from './use-lead-lists.ts';
import { useMessages } from './use-messages.ts';
import type { useOpenLead } from './use-open-lead.ts';

/** What is done with a lead wherever it stands. These stay the same functions while the page is open. */
export type LeadActions = {
  /** Shows it in full. */
  open: (id: string) => void;
  changeStatus: (lead: LeadContact, status: LeadStatus) => Promise<void>;
  /** Deletes it after a question. */
  remove: (lead: Lead) => void;
  /** Takes deleted leads off, and loads the others anew. */
  forget: (ids: readonly string[]) => void;
  /** Lets the service send a WhatsApp message in the agent's name. */
  sendWhatsApp: (lead: Lead) => void;
};

/**
 * Both the `LeadWork` type and the loop in `workOf` come from this list, so a work added here is
 * reported there too.
 */
const LEAD_WORKS = ['status', 'delete', 'whatsapp'] as const;

export type LeadWork = (typeof LEAD_WORKS)[number];

export function useLeadActions(
  { leads, reload }: LeadLists,
  openLead: ReturnType<typeof useOpenLead>,
  showStatus: NotContacted['showStatus'],
) {
  const { run, isBusy } = useLongRuns('leads');
  const { change } = leads;
  const { open, closeAny, follow } = openLead;
  const sendMessage = useMessages();

  const actions = useMemo<LeadActions>(() => {
    /** What somebody else did meanwhile, or what was done without an answer, is only seen anew. */
    const tellFailure = (answer: FailedAnswer, lead: LeadContact, otherwise: string, outOfReach?: string) => {
      showMessage(failureText(answer, otherwise, outOfReach), { title: leadDisplayName(lead) });
      // With neither a status nor `isLost`, the message is all. A 404 or a lost answer goes on:
      // `follow` rereads the lead if it is the open one, and `reload` the lists.
      if (answer.status === null && !answer.isLost) return;
      follow(lead.id);
      reload();
    };

    const forget = (ids: readonly string[]) => {
      const gone = new Set(ids);
      // Takes the rows out at once, before the reload below has answered. `closeAny` then drops
      // the typed notes of these leads and closes the open one if it is among them.
      change((list) => asList(list).filter(({ id }) => !gone.has(id)));
      closeAny(ids);
      reload();
      tellLoggedCalls();
    };

    return {
      open,
      forget,
      changeStatus: (lead, status) =>
        run(workKey('status', lead.id), async () => {
          const { id } = lead;
          const answer = await sendChoice(`${leadPath(id)}/status`, {
            method: 'PATCH',
            json: { status },
            on401: 'refuse',
            // Only a stored lead with exactly this status counts as done. A deleted lead (null)
            // and an unreadable one (undefined) both compare as false.
            wasDone: async () => (await readStoredLead(id))?.status === status,
          });
          if (!answer.ok) return tellFailure(answer, lead, 'Could not change the status.');
          // Only this row is patched and the lists aren't reloaded, so it keeps its place even
          // under a filter for its former status.
          change((list) => asList(list).map((other) => (other.id === id ? { ...other, status } : other)));
          showStatus(status, ({ leadId }) => leadId === id);
          follow(id, { status });
        }),

      remove: (lead) =>
        run(workKey('delete', lead.id), async () => {
          // The question is part of the run, and a refusal returns before anything is requested.
          if (!(await askQuestion(`Delete lead "${leadDisplayName(lead)}"?\n\n${LOSS}`, DELETE))) return;
          const answer = await request(leadPath(lead.id), {
            method: 'DELETE',
            on401: 'refuse',
            // The comparison with null must stay strict: undefined means that the service couldn't
            // say, and a loose one would take that for a finished deletion.
            wasDone: async () => (await readStoredLead(lead.id)) === null,
          });
          if (!answer.ok) return tellFailure(answer, lead, 'Failed to delete lead', 'Network error');
          forget([lead.id]);
        }),

      sendWhatsApp: (lead) =>
        run(workKey('whatsapp', lead.id), async () => {
          const answer = await sendMessage(lead.id);
          const title = `WhatsApp to ${leadDisplayName(lead)}`;
          // `useMessages` puts `{ success: true }` in place of an absent body, so `body` can be
          // read here unchecked. Such an answer names no agent, and the agent line is left out.
          if (answer.ok && answer.body.success === true) {
            const { agentName } = answer.body;
            const agent = agentName === undefined ? '' : `\nAgent: ${agentName}`;
            showMessage(` WhatsApp sent to ${leadDisplayName(lead)} via AiSensy!${agent}`);
            await reload();
          } else if (answer.ok || answer.status !== null) {
            showMessage(` Failed: ${JSON.stringify(answer.body)}`, { title });
          } else {
            // Reached only without a status. The lead opens after this promise has settled, and
            // only if the answer was lost.
            await showMessage(failureText(answer, '', ' Network error'), { title });
            // Its history tells whether the message went out.
            if (answer.isLost) open(lead.id);
          }
        }),
    };
  }, [run, change, reload, open, closeAny, follow, showStatus, sendMessage]);

  return {
    actions,
    /** What is under way for a lead: see `isUnderWay`. */
    workOf: (id: string) =>
      [id === openLead.openingId && 'open', ...LEAD_WORKS.filter((work) => isBusy(workKey(work, id)))]
        .filter(Boolean)
        .join(' '),
  };
}

const LOSS = 'This will remove its follow-ups and activity history too.';
const DELETE = { yes: 'Delete', danger: true };

/**
 * For example, 'status' and id '7' give "status 7". `run` and `isBusy` must both get their keys
 * from here, or `workOf` would miss running work.
 */
function workKey(work: LeadWork, id: string): string {
  return `${work} ${id}`;
}
