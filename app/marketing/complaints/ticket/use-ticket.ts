import { useQueryClient } from '@tanstack/react-query';
import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { decideRow, type RestsOn } from '#app/foundation/ui/forms/decide-row.ts';
import { failureBesideBars } from '#app/foundation/ui/messages/show-failure.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { readTicket } from '#app/marketing/complaints/read-tickets.ts';
import type { ComplaintTicket, StaffUser } from '#app/marketing/complaints/records.ts';

/** The panels of the ticket. Each says what went wrong with it beside its own button. */
export type TicketPanel = 'assign' | 'status' | 'resolve' | 'reopen' | 'csat' | 'comment' | 'upload';

/** These wait for one another: each may change what the others offer. */
const IN_TURN: readonly TicketPanel[] = ['assign', 'status', 'resolve', 'reopen', 'csat'];

type Action = {
  /** Null where nothing was sent, and that is told already. */
  send: () => Promise<{ ok: true } | FailedAnswer | null>;
  /** For a refusal without words of its own. */
  refused: string;
  /** Empties the panel. */
  onDone?: () => void;
};

type Decision = Omit<Action, 'send'> & {
  json: object;
  restsOn: RestsOn<ComplaintTicket>;
  /** How the ticket shows that it was taken, though no answer came. */
  isDone: (ticket: ComplaintTicket) => boolean;
};

/** One ticket, and everything that can be done with it. */
export function useTicket(id: string) {
  const path = `/complaints/${encodeURIComponent(id)}`;
  const load = useServiceData<ComplaintTicket, ComplaintTicket>(path, { accept: readTicket });
  const staff = useServiceData<StaffUser[], StaffUser[]>('/complaints/users', { accept: asPlainList, on401: 'refuse' });
  const failure = useFailure();
  const turns = useBusy();
  const sent = useBusy();
  const turnOf = (panel: TicketPanel) => (IN_TURN.includes(panel) ? 'ticket' : panel);

  // Whoever goes back to the board before an answer has come sees there what came of it.
  const isGone = useIsGone();
  const queryClient = useQueryClient();
  const reloadShown = () =>
    queryClient.refetchQueries({
      type: 'active',
      predicate: ({ queryKey: [shown] }) => String(shown).startsWith('/complaints'),
    });

  const title = `Complaint ${load.data?.ticketNumber}`;
  const fail = (panel: TicketPanel, text: string) => failure.tell(title, text, panel);

  const act = (panel: TicketPanel, { send, refused, onDone }: Action) =>
    turns.run(turnOf(panel), () =>
      sent.run(panel, async () => {
        failure.clear(panel);
        const answer = await send();
        if (answer?.ok) onDone?.();
        else if (answer) fail(panel, failureBesideBars(answer, refused));
        if (isGone()) reloadShown();
      }),
    );

  return {
    path,
    load,
    staff,
    failureOf: (panel: TicketPanel) => failure.textOf(panel),
    fail,
    forgetFailure: (panel: TicketPanel) => failure.clear(panel),
    isBusy: (panel: TicketPanel) => turns.isBusy(turnOf(panel)),
    /** What the panel itself has sent is on its way. */
    isSent: (panel: TicketPanel) => sent.isBusy(panel),
    /** Sends something of a panel. */
    act,
    /** Moves the ticket on, unless a colleague has done so since it was shown. */
    decide: (
      panel: 'status' | 'resolve' | 'reopen' | 'csat',
      ticket: ComplaintTicket,
      { json, restsOn, isDone, ...rest }: Decision,
    ) =>
      act(panel, {
        ...rest,
        send: async () => {
          const { answer } = await decideRow(ticket, asRows(load), {
            title,
            restsOn,
            // It stands in the panel.
            refused: () => '',
            send: () =>
              request(`${path}/${panel}`, {
                method: panel === 'status' || panel === 'resolve' ? 'PATCH' : 'POST',
                json,
                on401: 'refuse',
                wasDone: async () => {
                  const { data, isSuccess } = await load.reload();
                  return isSuccess && data !== undefined && isDone(data);
                },
              }),
          });
          return answer;
        },
      }),
  };
}

export type OpenTicket = ReturnType<typeof useTicket>;

/** What each panel is given. */
export type TicketPanelProps = { ticket: ComplaintTicket; open: OpenTicket };

type Read = Promise<{ data?: ComplaintTicket; isSuccess: boolean }>;

/** The ticket as the only row of a list. */
function asRows({ reload, reloadIfOld }: { reload: () => Read; reloadIfOld: () => Read }) {
  const read = async (ticket: Read) => {
    const { data, isSuccess } = await ticket;
    return { data: data && [data], isSuccess };
  };
  return { reload: () => read(reload()), reloadIfOld: () => read(reloadIfOld()) };
}
