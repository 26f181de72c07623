import { useState } from 'react';
import { failureText, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { readTicket } from '#app/marketing/complaints/read-tickets.ts';
import type { ComplaintTicket, StaffUser } from '#app/marketing/complaints/records.ts';

/** The panels of the ticket. Each says what went wrong with it beside its own button. */
export type TicketPanel = 'assign' | 'status' | 'resolve' | 'reopen' | 'rating' | 'comment' | 'upload';

/** These wait for one another: each may change what the others offer. */
const IN_TURN: readonly TicketPanel[] = ['assign', 'status', 'resolve', 'reopen', 'rating'];

/** One ticket, and everything that can be done with it. The ticket is read anew after each write. */
export function useTicket(id: string) {
  const path = `/complaints/${encodeURIComponent(id)}`;
  const load = useServiceData<ComplaintTicket, ComplaintTicket>(path, { accept: readTicket });
  const staff = useServiceData<StaffUser[], StaffUser[]>('/complaints/users', { accept: asList, on401: 'refuse' });
  const [failures, setFailures] = useState<Partial<Record<TicketPanel, string>>>({});
  const turns = useBusy();
  const sent = useBusy();
  const turnOf = (panel: TicketPanel) => (IN_TURN.includes(panel) ? 'ticket' : panel);

  const fail = (panel: TicketPanel, text?: string) => setFailures({ [panel]: text });

  return {
    load,
    staff: staff.data ?? [],
    failureOf: (panel: TicketPanel) => failures[panel],
    fail,
    isBusy: (panel: TicketPanel) => turns.isBusy(turnOf(panel)),
    /** What the panel itself has sent is on its way. */
    isSent: (panel: TicketPanel) => sent.isBusy(panel),
    /**
     * Sends something of a panel. `onDone` empties it, and is only called once that was accepted and the ticket shows it.
     */
    send: (
      panel: TicketPanel,
      { to, refused, onDone, ...options }: RequestOptions & { to: string; refused: string; onDone?: () => void },
    ) =>
      turns.run(turnOf(panel), () =>
        sent.run(panel, async () => {
          fail(panel);
          const answer = await request(`${path}/${to}`, { ...options, on401: 'refuse' });
          if (!answer.ok && (answer.status !== null || answer.isLost)) fail(panel, failureText(answer, refused));
          // Also after a refusal: somebody else may have moved the ticket on.
          if (answer.ok || answer.status !== null || answer.isLost) await load.reload();
          if (answer.ok) onDone?.();
        }),
      ),
  };
}

export type OpenTicket = ReturnType<typeof useTicket>;

/** What each panel is given. */
export type TicketPanelProps = { ticket: ComplaintTicket; open: OpenTicket };
