/*
 * Lets staff hand a ticket to a person, a team or both. The form is an edit over the ticket's
 * current assignment, and assign sends it through sendValue, which is told whom this screen showed
 * as the holder, so that a colleague's change can be noticed. Whether it works or not, the ticket
 * is loaded again afterwards. The status travels with the form although nobody edits it here,
 * because write has to check it just before sending.
 */
import { UserPlus } from 'lucide-react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { notSent } from '#app/foundation/service/send-once.ts';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { readTicket } from '#app/marketing/complaints/read-tickets.ts';
import type { ComplaintTicket, StaffUser } from '#app/marketing/complaints/records.ts';
import { ActionPanel, movedOnText } from './side-panel.tsx';
import type { TicketPanelProps } from './use-ticket.ts';

/** Who takes care of a ticket, empty for nobody, and whether anybody still can. */
const assignmentOf = ({ assignedToId, assignedTeam, status }: ComplaintTicket) => ({
  person: readText(assignedToId),
  team: readText(assignedTeam),
  status,
});

/**
 * Reopened tickets pass, and so does a status this code doesn't know.
 */
const canBeAssigned = (status: string) => status !== 'RESOLVED' && status !== 'CLOSED';

export function AssignPanel({ ticket, open }: TicketPanelProps) {
  const edit = useEdit(assignmentOf(ticket), {
    path: open.path,
    on401: 'refuse',
    // The loaded ticket goes through readTicket first, so its fields are read the same way as
    // those the form began with.
    find: (loaded: ComplaintTicket) => assignmentOf(readTicket(loaded)),
    write: async ({ person, team, status }) => {
      // A colleague has solved it meanwhile.
      if (!canBeAssigned(status)) return notSent(movedOnText(status));
      return request(`${open.path}/assign`, {
        method: 'PATCH',
        // Without one of the two, the service forgets it.
        json: { assignedToId: person || undefined, assignedTeam: team.trim() || undefined },
        on401: 'refuse',
      });
    },
    unsaved: "The ticket hasn't been assigned yet.",
  });
  const { person, team } = edit.form;
  // Decides what the button does. With nobody chosen it can be pressed once the list of people has
  // come, and then answers with a hint; otherwise it waits for a change.
  const isNobody = person === '' && team.trim() === '';
  const isOffered = canBeAssigned(ticket.status);
  // The person as the ticket on screen has it, not as picked in the form; the two differ once
  // another is chosen.
  const holder = assignmentOf(ticket).person;
  const people = peopleFor(ticket, open.staff.data);

  const assign = () => {
    // Clearing both fields is refused too, so this panel can pass a ticket on but not leave it
    // without anyone.
    if (isNobody) return open.fail('assign', 'Pick a user or team');
    return open.act('assign', {
      send: async () => {
        const saved = await sendValue({
          load: open.load,
          // Where only the team was changed, the person stays whoever it is.
          find: (latest) => (person === holder ? undefined : assignmentOf(latest).person),
          seen: [holder],
          own: person,
          // Falls back to the bare id for somebody who isn't among the people offered.
          inWords: (id) => people.find(({ value }) => value === id)?.label ?? id,
          what: `the person of ${ticket.ticketNumber}`,
          send: edit.save,
        });
        const { data } = await open.load.reload();
        // When nothing was saved, the person in the form is set to whoever holds the ticket now,
        // so the next try starts from what is true. A typed team stays.
        if (!saved && data) edit.change({ person: assignmentOf(data).person });
        return saved;
      },
      refused: 'Could not assign',
      onDone: edit.drop,
    });
  };
  return (
    <ActionPanel
      panel="assign"
      ticket={ticket}
      open={open}
      isOffered={isOffered}
      hasWork={edit.isChanged}
      onDrop={edit.drop}
      title={
        <>
          <UserPlus className="size-4" aria-hidden /> Assign
        </>
      }
    >
      <MobileSelect
        ariaLabel="Person"
        className="field-box"
        placeholder="Person"
        value={person}
        onChange={(id) => edit.change({ person: id })}
        options={[{ value: '', label: 'Select a person...' }, ...people]}
      />
      <input
        aria-label="Team"
        autoComplete="off"
        className="field-box"
        placeholder="or team, e.g. PRODUCTION"
        value={team}
        onChange={({ target }) => edit.change({ team: target.value })}
      />
      <Button
        busy={open.isBusy('assign')}
        disabled={!isOffered || (isNobody ? !open.staff.data : !edit.isChanged)}
        onClick={assign}
      >
        {ticket.assignedToId ? 'Reassign' : 'Assign'}
      </Button>
    </ActionPanel>
  );
}

/** Also whoever has the ticket, when the list lacks them or hasn't come. */
function peopleFor({ assignedToId, assignedTo }: ComplaintTicket, staff: readonly StaffUser[] = []): SelectOption[] {
  const people = staff.map(({ id, fullName, role }) => ({
    value: id,
    label: `${readText(fullName)} (${readText(role).replaceAll('_', ' ')})`,
  }));
  const holder = readText(assignedToId);
  // With no holder, or one already listed, the list is enough; adding the holder again would give
  // two options with the same value.
  if (!holder || people.some(({ value }) => value === holder)) return people;
  // Without this entry the box would have no option for its own value. The label is the name on
  // the ticket, or else the id.
  return [{ value: holder, label: assignedTo?.fullName ?? holder }, ...people];
}
