/*
 * Three panels that move a ticket to another status: one for ordinary steps, one for resolving and
 * one for reopening. Each keeps its own draft, works out from the ticket's current status whether
 * it is offered, and sends through `open.decide` under its own key. They all rest on the status
 * that was shown, and `useTicket` makes them wait for one another. A draft is emptied when its
 * decision succeeds, or when the notice of a panel that is no longer offered is closed.
 */
import { Save } from 'lucide-react';
import { useState } from 'react';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import {
  COMPLAINT_STATUSES,
  type ComplaintStatus,
  type ComplaintTicket,
  RESOLUTION_TYPES,
  STATUS_TRANSITIONS,
} from '#app/marketing/complaints/records.ts';
import { ActionPanel } from './side-panel.tsx';
import type { TicketPanelProps } from './use-ticket.ts';

/** Solving and reopening have panels of their own. */
function nextStatuses(status: string): readonly ComplaintStatus[] {
  // For a status whose only moves are RESOLVED and REOPENED this leaves an empty list, which
  // withdraws `StatusPanel`.
  return movesFrom(status).filter((next) => next !== 'RESOLVED' && next !== 'REOPENED');
}

function movesFrom(status: string): readonly ComplaintStatus[] {
  // A status the table doesn't know yields no moves instead of undefined, on which `filter` and
  // `includes` would throw. `Object.hasOwn` also keeps inherited names such as "toString" from
  // being found.
  return Object.hasOwn(STATUS_TRANSITIONS, status) ? STATUS_TRANSITIONS[status as ComplaintStatus] : [];
}

/**
 * Shared by all three panels, so each decision depends on the status alone. It gives the label and
 * not the code, so the value is readable wherever it is shown.
 */
const restsOnStatus = ({ status }: ComplaintTicket) => ({ status: codeLabel(status, COMPLAINT_STATUSES) });

export function StatusPanel({ ticket, open }: TicketPanelProps) {
  const [picked, setPicked] = useState('');
  const [reason, setReason] = useState('');
  const offered = nextStatuses(ticket.status);
  // What was picked before somebody else moved the ticket on may not be possible any more.
  const toStatus = offered.find((status) => status === picked) ?? '';
  // Only a typed reason counts as work. A status that is merely picked neither guards the page nor
  // keeps the panel up once there are no moves left.
  const hasWork = reason !== '';
  useLeaveGuard(hasWork, "The ticket's status hasn't been changed yet.");
  const clear = () => {
    setPicked('');
    setReason('');
  };
  // Sends the checked `toStatus`, not the raw `picked`. If the pick is no longer offered,
  // `toStatus` is '' and the button is disabled, while the reason stays in its box.
  const update = () =>
    open.decide('status', ticket, {
      json: { toStatus, reason: reason.trim() || undefined },
      restsOn: restsOnStatus,
      isDone: ({ status }) => status === toStatus,
      refused: 'Could not update status',
      onDone: clear,
    });
  return (
    <ActionPanel
      panel="status"
      ticket={ticket}
      open={open}
      isOffered={offered.length > 0}
      hasWork={hasWork}
      onDrop={clear}
      title="Change Status"
    >
      <MobileSelect
        ariaLabel="Next status"
        className="field-box"
        placeholder="Next status"
        value={toStatus}
        onChange={setPicked}
        options={[
          { value: '', label: 'Select next status...' },
          ...offered.map((status) => ({ value: status, label: COMPLAINT_STATUSES[status].label })),
        ]}
      />
      <input
        aria-label="Reason"
        autoComplete="off"
        className="field-box"
        placeholder="Reason (optional)"
        value={reason}
        onChange={({ target }) => setReason(target.value)}
      />
      <Button busy={open.isBusy('status')} disabled={toStatus === ''} onClick={update}>
        Update Status
      </Button>
    </ActionPanel>
  );
}

export function ResolvePanel({ ticket, open }: TicketPanelProps) {
  // A type is chosen from the start, so the button needs no pick. `clear` leaves it alone and
  // empties only the notes.
  const [resolutionType, setResolutionType] = useState('REPRINT');
  const [notes, setNotes] = useState('');
  // Asks `movesFrom` directly, because `nextStatuses` has taken RESOLVED out.
  const isOffered = movesFrom(ticket.status).includes('RESOLVED');
  const clear = () => setNotes('');
  useLeaveGuard(notes !== '', "Your resolution notes haven't been saved yet.");
  const resolve = () =>
    open.decide('resolve', ticket, {
      json: { resolutionType, resolutionNotes: notes.trim() || undefined },
      restsOn: restsOnStatus,
      // The status alone wouldn't tell this decision from a colleague's. If REPRINT was sent and
      // the reloaded ticket is RESOLVED with another type, it doesn't count as done.
      isDone: (latest) => latest.status === 'RESOLVED' && latest.resolutionType === resolutionType,
      refused: 'Could not resolve ticket',
      onDone: clear,
    });
  return (
    <ActionPanel
      panel="resolve"
      ticket={ticket}
      open={open}
      isOffered={isOffered}
      hasWork={notes !== ''}
      onDrop={clear}
      title="Resolve Ticket"
      tone="green"
    >
      <MobileSelect
        ariaLabel="Resolution"
        className="field-box"
        placeholder="Resolution"
        options={RESOLUTION_TYPES}
        value={resolutionType}
        onChange={setResolutionType}
      />
      <textarea
        aria-label="Resolution notes"
        rows={2}
        className="field-box"
        placeholder="Resolution notes (optional)"
        value={notes}
        onChange={({ target }) => setNotes(target.value)}
      />
      <Button
        tone="own"
        className="bg-green-700 text-white hover:bg-green-800"
        busy={open.isBusy('resolve')}
        disabled={!isOffered}
        onClick={resolve}
      >
        <Save className="size-4" aria-hidden /> Mark Resolved
      </Button>
    </ActionPanel>
  );
}

export function ReopenPanel({ ticket, open }: TicketPanelProps) {
  const [reason, setReason] = useState('');
  // Tested against CLOSED itself and not the table of moves, so a ticket that is RESOLVED doesn't
  // get this panel.
  const isOffered = ticket.status === 'CLOSED';
  const clear = () => setReason('');
  useLeaveGuard(reason !== '', "The ticket hasn't been reopened yet.");
  const reopen = () =>
    open.decide('reopen', ticket, {
      json: { reason: reason.trim() || undefined },
      restsOn: restsOnStatus,
      // A ticket that has already moved on from REOPENED when it is reloaded doesn't count as
      // reopened by this.
      isDone: ({ status }) => status === 'REOPENED',
      refused: 'Could not reopen ticket',
      onDone: clear,
    });
  return (
    <ActionPanel
      panel="reopen"
      ticket={ticket}
      open={open}
      isOffered={isOffered}
      hasWork={reason !== ''}
      onDrop={clear}
      title="Reopen Ticket"
      tone="red"
    >
      <input
        aria-label="Reason for reopening"
        autoComplete="off"
        className="field-box"
        placeholder="Reason for reopening"
        value={reason}
        onChange={({ target }) => setReason(target.value)}
      />
      <Button tone="danger" busy={open.isBusy('reopen')} disabled={!isOffered} onClick={reopen}>
        Reopen
      </Button>
    </ActionPanel>
  );
}
