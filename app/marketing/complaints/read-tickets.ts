/*
 * Brings tickets from the service into the shape the screens expect, passing their texts through
 * readText and their lists through readRecords. A single ticket without an id throws, while a list
 * drops such rows and keeps the rest. Both ways share readListed, so a listed ticket and an opened
 * one agree on the fields they have in common.
 */
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { ComplaintTicket, ListedTicket } from './records.ts';

/** A ticket as the service sends it, whatever it lacks. */
export function readTicket(ticket: ComplaintTicket): ComplaintTicket {
  if (!readText(ticket?.id)) throw new TypeError('This is no ticket.');
  // The raw ticket is spread first so that the fields read below replace it; what isn't named,
  // such as reopenCount, passes through as it came.
  return {
    ...ticket,
    ...readListed(ticket),
    description: readText(ticket.description),
    channel: readText(ticket.channel),
    assignedTeam: readText(ticket.assignedTeam),
    raisedBy: readPerson(ticket.raisedBy),
    resolutionType: readText(ticket.resolutionType),
    statusLogs: readRecords(ticket.statusLogs),
    comments: readRecords(ticket.comments),
    attachments: readRecords(ticket.attachments),
  };
}

export const readTickets = (tickets: ListedTicket[]): ListedTicket[] =>
  asList(tickets)
    .filter(({ id }) => readText(id))
    .map(readListed);

function readListed(ticket: ListedTicket): ListedTicket {
  // An order without a number becomes null, so screens can test the order alone.
  const orderNumber = readText(ticket.order?.orderNumber);
  return {
    id: readText(ticket.id),
    ticketNumber: readText(ticket.ticketNumber),
    subject: readText(ticket.subject),
    status: readText(ticket.status),
    priority: readText(ticket.priority),
    category: readText(ticket.category),
    customer: { businessName: readText(ticket.customer?.businessName), phone: readText(ticket.customer?.phone) },
    order: orderNumber ? { orderNumber } : null,
    assignedTo: readPerson(ticket.assignedTo),
    slaResolutionDueAt: ticket.slaResolutionDueAt,
    createdAt: ticket.createdAt,
  };
}

function readPerson(person: { fullName: string } | null | undefined): { fullName: string } | null {
  const fullName = readText(person?.fullName);
  return fullName ? { fullName } : null;
}
