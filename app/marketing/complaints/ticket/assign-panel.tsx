import { UserPlus } from 'lucide-react';
import { useState } from 'react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { SidePanel } from './side-panel.tsx';
import type { TicketPanelProps } from './use-ticket.ts';

/** Who takes care of the ticket. What is picked stays until it is assigned, whatever is loaded meanwhile. */
export function AssignPanel({ ticket, open }: TicketPanelProps) {
  const [picked, setPicked] = useState<{ person?: string; team?: string }>({});
  if (ticket.status === 'RESOLVED' || ticket.status === 'CLOSED') return null;
  const person = picked.person ?? readText(ticket.assignedToId);
  const team = picked.team ?? readText(ticket.assignedTeam);

  const assign = () => {
    if (person === '' && team.trim() === '') {
      open.fail('assign', 'Pick a user or team');
      return;
    }
    open.send('assign', {
      to: 'assign',
      method: 'PATCH',
      json: { assignedToId: person || undefined, assignedTeam: team.trim() || undefined },
      refused: 'Could not assign',
      onDone: () => setPicked({}),
    });
  };
  return (
    <SidePanel
      title={
        <>
          <UserPlus className="size-4" aria-hidden /> Assign
        </>
      }
      isSent={open.isSent('assign')}
      failure={open.failureOf('assign')}
    >
      <MobileSelect
        ariaLabel="Person"
        className="field-box"
        placeholder="Person"
        value={person}
        onChange={(id) => setPicked((latest) => ({ ...latest, person: id }))}
        options={[
          { value: '', label: 'Select a person...' },
          ...open.staff.map(({ id, fullName, role }) => ({
            value: id,
            label: `${fullName} (${readText(role).replaceAll('_', ' ')})`,
          })),
        ]}
      />
      <input
        aria-label="Team"
        autoComplete="off"
        className="field-box"
        placeholder="or team, e.g. PRODUCTION"
        value={team}
        onChange={({ target }) => setPicked((latest) => ({ ...latest, team: target.value }))}
      />
      <Button busy={open.isBusy('assign')} onClick={assign}>
        {ticket.assignedToId ? 'Reassign' : 'Assign'}
      </Button>
    </SidePanel>
  );
}
