import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { ComplaintTicket } from './records.ts';

/** A ticket as the service sends it, whatever it lacks. */
export function readTicket(ticket: ComplaintTicket): ComplaintTicket {
  if (!readText(ticket?.id)) throw new TypeError('This is no ticket.');
  const nameOf = (person: { fullName: string } | null | undefined) =>
    readText(person?.fullName) ? { fullName: readText(person?.fullName) } : null;
  return {
    ...ticket,
    ticketNumber: readText(ticket.ticketNumber),
    subject: readText(ticket.subject),
    description: readText(ticket.description),
    status: readText(ticket.status),
    priority: readText(ticket.priority),
    category: readText(ticket.category),
    channel: readText(ticket.channel),
    customer: { businessName: readText(ticket.customer?.businessName), phone: readText(ticket.customer?.phone) },
    order: readText(ticket.order?.orderNumber) ? { orderNumber: readText(ticket.order?.orderNumber) } : null,
    assignedTo: nameOf(ticket.assignedTo),
    assignedTeam: readText(ticket.assignedTeam),
    raisedBy: nameOf(ticket.raisedBy),
    resolutionType: readText(ticket.resolutionType),
    statusLogs: readRecords(ticket.statusLogs),
    comments: readRecords(ticket.comments),
    attachments: readRecords(ticket.attachments),
  };
}

export const readTickets = (tickets: ComplaintTicket[]): ComplaintTicket[] =>
  asList(tickets)
    .filter(({ id }) => readText(id))
    .map(readTicket);
