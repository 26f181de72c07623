/*
 * Narrows a list of tickets to those that hold a search text, and deals a list out to the board's
 * columns.
 */
import { someHolds } from '#app/foundation/text/lists.ts';
import { columnOf, KANBAN_COLUMNS, type ListedTicket } from '#app/marketing/complaints/records.ts';

/** Finds tickets by number, subject, customer or order. */
export function searchTickets(tickets: readonly ListedTicket[], search: string): readonly ListedTicket[] {
  const wanted = search.trim();
  // A blank search gives back the same array, not a copy, so memos that depend on it stay valid.
  if (wanted === '') return tickets;
  return tickets.filter(({ ticketNumber, subject, customer, order }) =>
    someHolds([ticketNumber, subject, customer.businessName, order?.orderNumber], wanted),
  );
}

/** The tickets of each column of the board. */
export function groupByColumn(tickets: readonly ListedTicket[]): Map<string | null, ListedTicket[]> {
  const columns = new Map<string | null, ListedTicket[]>(KANBAN_COLUMNS.map((status) => [status, []]));
  // A ticket whose column isn't in the map is left out; the others keep their order within a
  // column.
  for (const ticket of tickets) columns.get(columnOf(ticket.status))?.push(ticket);
  return columns;
}
