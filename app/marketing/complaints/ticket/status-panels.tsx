import { Save } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import {
  COMPLAINT_STATUSES,
  type ComplaintStatus,
  RESOLUTION_TYPES,
  STATUS_TRANSITIONS,
} from '#app/marketing/complaints/records.ts';
import { SidePanel } from './side-panel.tsx';
import type { TicketPanelProps } from './use-ticket.ts';

/** Solving and reopening have panels of their own. */
function nextStatuses(status: string): readonly ComplaintStatus[] {
  return movesFrom(status).filter((next) => next !== 'RESOLVED' && next !== 'REOPENED');
}

function movesFrom(status: string): readonly ComplaintStatus[] {
  return Object.hasOwn(STATUS_TRANSITIONS, status) ? STATUS_TRANSITIONS[status as ComplaintStatus] : [];
}

export function StatusPanel({ ticket, open }: TicketPanelProps) {
  const [picked, setPicked] = useState('');
  const [reason, setReason] = useState('');
  const offered = nextStatuses(ticket.status);
  // What was picked before somebody else moved the ticket on may not be possible any more.
  const toStatus = offered.find((status) => status === picked) ?? '';
  if (offered.length === 0) return null;
  const update = () =>
    open.send('status', {
      to: 'status',
      method: 'PATCH',
      json: { toStatus, reason: reason.trim() || undefined },
      refused: 'Could not update status',
      onDone: () => {
        setPicked('');
        setReason('');
      },
    });
  return (
    <SidePanel title="Change Status" isSent={open.isSent('status')} failure={open.failureOf('status')}>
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
    </SidePanel>
  );
}

export function ResolvePanel({ ticket, open }: TicketPanelProps) {
  const [resolutionType, setResolutionType] = useState('REPRINT');
  const [notes, setNotes] = useState('');
  if (!movesFrom(ticket.status).includes('RESOLVED')) return null;
  const resolve = () =>
    open.send('resolve', {
      to: 'resolve',
      method: 'PATCH',
      json: { resolutionType, resolutionNotes: notes.trim() || undefined },
      refused: 'Could not resolve ticket',
      onDone: () => setNotes(''),
    });
  return (
    <SidePanel title="Resolve Ticket" tone="green" isSent={open.isSent('resolve')} failure={open.failureOf('resolve')}>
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
        onClick={resolve}
      >
        <Save className="size-4" aria-hidden /> Mark Resolved
      </Button>
    </SidePanel>
  );
}

export function ReopenPanel({ ticket, open }: TicketPanelProps) {
  const [reason, setReason] = useState('');
  if (ticket.status !== 'CLOSED') return null;
  const reopen = () =>
    open.send('reopen', {
      to: 'reopen',
      json: { reason: reason.trim() || undefined },
      refused: 'Could not reopen ticket',
      onDone: () => setReason(''),
    });
  return (
    <SidePanel title="Reopen Ticket" tone="red" isSent={open.isSent('reopen')} failure={open.failureOf('reopen')}>
      <input
        aria-label="Reason for reopening"
        autoComplete="off"
        className="field-box"
        placeholder="Reason for reopening"
        value={reason}
        onChange={({ target }) => setReason(target.value)}
      />
      <Button tone="danger" busy={open.isBusy('reopen')} onClick={reopen}>
        Reopen
      </Button>
    </SidePanel>
  );
}
