/*
 * Runs a complaint desk from memory, both for staff and for customers who open a form by the link
 * of their order. Either way in ends in add(), which gives a ticket its number, its due times and
 * its first log entry. From then on the status changes only through move(), which checks the table
 * of allowed transitions and logs the step. The ticket list comes from ticketsOf(), so other code
 * that asks the same store works on the same tickets, while the attached files are kept in a map
 * of their own.
 */
import { randomUUID } from 'node:crypto';
import type { ComplaintFormContext } from '#app/marketing/complaints/customer-form/records.ts';
import {
  COMPLAINT_CATEGORIES,
  type ComplaintStatus,
  type ComplaintTicket,
  isOverdue,
  type ListedTicket,
  STATUS_TRANSITIONS,
} from '#app/marketing/complaints/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { addCustomer } from '#sandbox/business/new-customer.ts';
import type { StoredCustomer } from '#sandbox/business/records.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { SERVICE_PORT } from '#sandbox/settings.ts';
import { type SampleUser, sampleUsers } from '#sandbox/users.ts';
import { sampleTickets } from './samples-of-complaints.ts';

const HOUR_MS = 3_600_000;

/** How long a ticket may take, by its priority. */
const HOURS_TO_SOLVE: Readonly<Record<string, number>> = { URGENT: 12, HIGH: 24, MEDIUM: 72, LOW: 120 };

/** The bytes of what was attached, by the id of the attachment. */
const attachedFiles = (): Map<string, File> => new Map();

/** The link that a customer got for an order: /support?t=order-1 */
const orderOfToken = (token: string | null) => token;

/** The complaint desk, and the form that customers open by a link. */
export const complaints: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const tickets = ticketsOf(store);
  const files = store.use(attachedFiles);

  const find = ({ id }: Record<string, string>): ComplaintTicket => {
    const ticket = tickets.find((candidate) => candidate.id === id);
    if (!ticket) throw new Refusal(404, 'This ticket no longer exists.');
    return ticket;
  };

  // The customer has to exist already. Without a user, as from the customer's form, raisedBy is
  // null and the first log entry names nobody.
  const add = (
    customer: StoredCustomer,
    details: Pick<ComplaintTicket, 'subject' | 'description' | 'category' | 'priority' | 'channel'>,
    { orderId, user }: { orderId?: string; user?: SampleUser },
  ): ComplaintTicket => {
    const now = new Date();
    // A missing or unknown order id doesn't stop the ticket; it is then stored without an order.
    const order = business.orders.find(({ id }) => id === orderId);
    // Due times count from the same moment as createdAt. A HIGH ticket raised at 10:00 is due an
    // answer by 14:00 and a solution by 10:00 the next day.
    const dueIn = (hours: number) => new Date(now.getTime() + hours * HOUR_MS).toISOString();
    // The number follows from how many tickets there are, so the ticket raised after 6 others is
    // CMP-1007. It has to be worked out before the ticket joins the list. A priority without hours
    // of its own gets 72, the same as MEDIUM.
    const ticket: ComplaintTicket = {
      ...details,
      id: randomUUID(),
      ticketNumber: `CMP-${1001 + tickets.length}`,
      status: 'OPEN',
      customer: { businessName: customer.businessName, phone: customer.phone },
      order: order ? { orderNumber: order.orderNo } : null,
      raisedBy: user ? { fullName: user.fullName } : null,
      createdAt: now.toISOString(),
      slaResponseDueAt: dueIn(4),
      slaResolutionDueAt: dueIn(HOURS_TO_SOLVE[details.priority] ?? 72),
      reopenCount: 0,
      statusLogs: [{ id: randomUUID(), createdAt: now.toISOString(), toStatus: 'OPEN', changedById: user?.id }],
      comments: [],
      attachments: [],
    };
    tickets.unshift(ticket);
    return ticket;
  };

  on('GET', '/complaints/users', () => sampleUsers().map(({ id, fullName, role }) => ({ id, fullName, role })));

  on('GET', '/complaints/stats', () => {
    const solved = tickets.filter(({ resolvedAt }) => resolvedAt);
    // These are still milliseconds; the average below divides them by HOUR_MS. Tickets solved in
    // 10 and 20 hours give 15. The empty fallback only satisfies the type, as the filter has left
    // no ticket without resolvedAt.
    const hours = solved.map(({ resolvedAt, createdAt }) => Date.parse(resolvedAt ?? '') - Date.parse(createdAt));
    // With nothing solved the average is given as 0, because dividing by the count would yield
    // NaN.
    return {
      openCount: tickets.filter(isOpen).length,
      overdueCount: tickets.filter((ticket) => isOverdue(ticket)).length,
      avgResolutionHours: solved.length ? round(hours.reduce((a, b) => a + b, 0) / solved.length / HOUR_MS) : 0,
    };
  });

  // A filter that is absent lets every ticket through, and those given must all match. Only the
  // exact text true turns on the overdue filter.
  on('GET', '/complaints', ({ query }) =>
    tickets
      .filter((ticket) => !query.get('status') || ticket.status === query.get('status'))
      .filter((ticket) => !query.get('priority') || ticket.priority === query.get('priority'))
      .filter((ticket) => query.get('overdue') !== 'true' || isOverdue(ticket))
      .map(listed),
  );

  on('POST', '/complaints', ({ body, user }) => {
    const { customerId, customerName, customerPhone = '', orderId, subject, description } = body ?? {};
    if (!subject || !description) throw new Refusal(400, 'A ticket needs a subject and a description.');
    const known = business.customers.find(({ id }) => id === customerId);
    if (!known && !customerName) throw new Refusal(400, 'Tell whose complaint it is.');
    // A customer is created only when the id matches none. This comes after the checks, so a
    // refused request adds nobody to the business.
    const customer = known ?? addCustomer(business, { businessName: customerName, phone: customerPhone });
    const { category, priority, channel } = body;
    return { id: add(customer, { subject, description, category, priority, channel }, { orderId, user }).id };
  });

  on('GET', '/complaints/:id', ({ params }) => find(params));

  on('PATCH', '/complaints/:id/assign', ({ params, body, user }) => {
    const ticket = find(params);
    // A missing or unknown id finds nobody, which clears the assignment.
    const person = sampleUsers().find(({ id }) => id === body?.assignedToId);
    ticket.assignedToId = person?.id ?? null;
    ticket.assignedTo = person ? { fullName: person.fullName } : null;
    // The assignment itself is stored whatever the status; only the step to ASSIGNED below depends
    // on the transition table.
    ticket.assignedTeam = body?.assignedTeam ?? null;
    // Who takes a new ticket also begins with it.
    if (STATUS_TRANSITIONS[ticket.status as ComplaintStatus].includes('ASSIGNED')) move(ticket, 'ASSIGNED', user);
    return null;
  });

  on('PATCH', '/complaints/:id/status', ({ params, body, user }) => {
    move(find(params), body?.toStatus, user, body?.reason);
    return null;
  });

  on('PATCH', '/complaints/:id/resolve', ({ params, body, user }) => {
    const ticket = find(params);
    // move() throws when the ticket can't be resolved from where it is, so it runs first and a
    // refused request leaves the resolution type alone. The notes are kept as the reason in the
    // log.
    move(ticket, 'RESOLVED', user, body?.resolutionNotes);
    ticket.resolutionType = body?.resolutionType;
    return null;
  });

  on('POST', '/complaints/:id/reopen', ({ params, body, user }) => {
    const ticket = find(params);
    // Runs before the count for the same reason: only a reopening that was allowed is counted.
    move(ticket, 'REOPENED', user, body?.reason);
    ticket.reopenCount++;
    return null;
  });

  on('POST', '/complaints/:id/csat', ({ params, body }) => {
    const ticket = find(params);
    // Negated so that a missing rating, which fails the comparison, is refused like 0 or 6.
    if (!(body?.rating >= 1 && body.rating <= 5)) throw new Refusal(400, 'Rate from 1 to 5.');
    // The lowest rating is 1, so any stored rating is truthy and this is enough to tell that one
    // was given.
    if (ticket.csatRating) throw new Refusal(409, 'This ticket is rated already.');
    ticket.csatRating = body.rating;
    return null;
  });

  on('POST', '/complaints/:id/comments', ({ params, body }) => {
    const { authorName, visibility, message } = body ?? {};
    if (!message) throw new Refusal(400, 'Write something.');
    const createdAt = new Date().toISOString();
    find(params).comments.push({ id: randomUUID(), createdAt, authorName, visibility, message });
    return null;
  });

  on('POST', '/complaints/:id/attachments/upload', ({ params, form }) => {
    const file = form?.get('file');
    if (!(file instanceof File)) throw new Refusal(400, 'Choose a file.');
    // One id serves as the key of the file, the end of its link and the id of the attachment,
    // which is how the file route finds the bytes again.
    const id = randomUUID();
    files.set(id, file);
    const url = `http://127.0.0.1:${SERVICE_PORT}/complaint-files/${id}`;
    find(params).attachments.push({ id, url, fileName: file.name, fileType: file.type });
    return null;
  });

  // A new window sends no token; who has the link may look.
  on(
    'GET',
    '/complaint-files/:id',
    ({ params }) => {
      const file = files.get(params.id ?? '');
      if (!file) throw new Refusal(404, 'This file no longer exists.');
      return new Response(file, { headers: { 'Content-Type': file.type } });
    },
    { open: true },
  );

  // Both form routes start here, as the link is all that identifies the customer. Without a
  // matching order there is no customer id to look for either, so any gap ends in the same 401.
  const findOrder = (query: URLSearchParams) => {
    const order = business.orders.find(({ id }) => id === orderOfToken(query.get('t')));
    const customer = business.customers.find(({ id }) => id === order?.customerId);
    if (!order || !customer) throw new Refusal(401, 'This link has expired. Please ask us for a new one.');
    return { order, customer };
  };

  on(
    'GET',
    '/complaint-form',
    ({ query }): ComplaintFormContext => {
      const { order, customer } = findOrder(query);
      // The customer is offered the first seven categories, and sees of earlier tickets only those
      // for this order, with no more than number and status.
      return {
        customerName: customer.businessName,
        orderNumber: order.orderNo,
        products: order.items.map(({ productName }) => productName),
        categories: COMPLAINT_CATEGORIES.slice(0, 7).map((category) => ({ ...category })),
        tickets: tickets
          .filter((ticket) => ticket.order?.orderNumber === order.orderNo)
          .map(({ ticketNumber, status }) => ({ ticketNumber, status })),
      };
    },
    { open: true },
  );

  on(
    'POST',
    '/complaint-form',
    ({ query, body }) => {
      const { order, customer } = findOrder(query);
      const { type, category, description = '' } = body ?? {};
      // The default above makes a missing description an empty text, so its length can be read.
      // Four characters are refused and five are accepted.
      if (description.length < 5) throw new Refusal(400, ['Please write a few words.']);
      const subject = `${type === 'QUERY' ? 'Question' : 'Complaint'} about order ${order.orderNo}`;
      // The form doesn't let customers choose a priority: it is MEDIUM, so the solution is due in
      // 72 hours.
      const details = { subject, description, category, priority: 'MEDIUM', channel: 'WEB_PORTAL' };
      return { ticketNumber: add(customer, details, { orderId: order.id }).ticketNumber };
    },
    { open: true },
  );
};

/** Made from the business's orders when somebody first asks for them. */
export const complaintRecords = (): { tickets: ComplaintTicket[] | null } => ({ tickets: null });

/**
 * The store keeps an object that starts with null, and the first call fills it. Later calls return
 * that same array, so tickets added through one caller are seen by the others.
 */
export function ticketsOf(store: Store): ComplaintTicket[] {
  const records = store.use(complaintRecords);
  records.tickets ??= sampleTickets(store.use(sampleBusiness));
  return records.tickets;
}

/** The list tells less of a ticket than its own answer. */
function listed({ id, ticketNumber, subject, status, priority, category, ...more }: ComplaintTicket): ListedTicket {
  // Only these are picked from the rest, so description, comments, attachments and status log stay
  // out of the list.
  const { customer, order, assignedTo, slaResolutionDueAt, createdAt } = more;
  const names = { customer, order, assignedTo };
  return { id, ticketNumber, subject, status, priority, category, ...names, slaResolutionDueAt, createdAt };
}

/** What counts as open on the board. */
export function isOpen({ status }: ComplaintTicket): boolean {
  // A reopened ticket counts as open again, since only these two statuses are excluded.
  return status !== 'RESOLVED' && status !== 'CLOSED';
}

/**
 * Changes the status of a ticket and records who did it and why. The check comes first, so a
 * refused move leaves the ticket as it was; an absent target status is refused as well.
 */
function move(ticket: ComplaintTicket, toStatus: ComplaintStatus, user: SampleUser, reason?: string): void {
  const fromStatus = ticket.status as ComplaintStatus;
  if (!STATUS_TRANSITIONS[fromStatus].includes(toStatus)) {
    throw new Refusal(409, `A ticket that is ${fromStatus} can't become ${toStatus}.`);
  }
  // One time is used for the log entry and for resolvedAt or closedAt, so they agree exactly.
  const createdAt = new Date().toISOString();
  ticket.status = toStatus;
  ticket.statusLogs.push({ id: randomUUID(), createdAt, fromStatus, toStatus, changedById: user.id, reason });
  // A ticket solved again after being reopened gets the newer time, so the average in the stats
  // runs from its creation to its latest solution.
  if (toStatus === 'RESOLVED') ticket.resolvedAt = createdAt;
  if (toStatus === 'CLOSED') ticket.closedAt = createdAt;
}
