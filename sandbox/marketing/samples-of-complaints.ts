/*
 * Turns a table of short samples into full complaint tickets for the sandbox. A row gives the
 * state, the subject and the age of a ticket, and ROADS gives the states it went through to get
 * there. From that road come the log, the times of solving and closing, the assignment and the
 * comments, so they agree with the state. Orders and customers are looked up in the business that
 * is passed in.
 */
import type { ComplaintStatus, ComplaintTicket } from '#app/marketing/complaints/records.ts';
import type { Business } from '#sandbox/business/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { sampleUser } from '#sandbox/users.ts';

const HOUR_MS = 3_600_000;
/**
 * Raises the tickets and has them assigned, while PRODUCTION changes their states and writes the
 * comments.
 */
const AGENT = sampleUser('ritu');
const PRODUCTION = sampleUser('gurpreet');

/** Who waits for a quotation, and has ordered nothing yet. */
const CALLER = 'customer-57';

/**
 * A null orderNo stands for a complaint without an order, which is put down to CALLER. The rating
 * comes last because most rows leave it out, and it is then stored as null.
 */
type Sample = [
  orderNo: string | null,
  status: ComplaintStatus,
  priority: string,
  category: string,
  subject: string,
  daysAgo: number,
  hour: number,
  rating?: number,
];

/** Tickets in every state, about what customers have received; some are late, and one came from the customer. */
const SAMPLES: Sample[] = [
  ['QV-2107', 'OPEN', 'URGENT', 'WRONG_ITEM', 'Received another shop’s visiting cards', 0, 10],
  ['QV-2106', 'OPEN', 'MEDIUM', 'PRODUCT_QUALITY', 'Colours are duller than the proof', 1, 11],
  ['QV-2110', 'ASSIGNED', 'HIGH', 'DELIVERY_DELAY', 'Stickers needed for a launch have not arrived', 2, 13],
  [null, 'ASSIGNED', 'LOW', 'SERVICE_COMPLAINT', 'Nobody called back about the quotation', 1, 16],
  ['QV-2105', 'IN_PROGRESS', 'HIGH', 'PRODUCTION_DEFECT', 'Cutting is off by 2 mm on all visiting cards', 4, 12],
  ['OLD-132', 'IN_PROGRESS', 'MEDIUM', 'DESIGN_ERROR', 'Old phone number printed on the price list', 1, 14],
  ['QV-2104', 'PENDING_CUSTOMER', 'MEDIUM', 'DAMAGED_IN_TRANSIT', 'Box arrived wet', 4, 10],
  ['OLD-131', 'PENDING_VENDOR', 'HIGH', 'VENDOR_ISSUE', 'Lamination peels at the corners', 5, 15],
  ['OLD-129', 'RESOLVED', 'LOW', 'BILLING_DISPUTE', 'GST number missing on the invoice', 6, 12],
  ['OLD-128', 'RESOLVED', 'MEDIUM', 'PAYMENT_ISSUE', 'Paid twice for the same order', 7, 11, 4],
  ['OLD-130', 'CLOSED', 'MEDIUM', 'PRODUCT_QUALITY', 'Paper thinner than ordered', 17, 15, 5],
  ['OLD-133', 'REOPENED', 'HIGH', 'PRODUCT_QUALITY', 'The reprint has the same streaks', 9, 16],
];

/** How the tickets came to their states. */
const ROADS: Record<ComplaintStatus, readonly ComplaintStatus[]> = {
  OPEN: ['OPEN'],
  ASSIGNED: ['OPEN', 'ASSIGNED'],
  IN_PROGRESS: ['OPEN', 'ASSIGNED', 'IN_PROGRESS'],
  PENDING_CUSTOMER: ['OPEN', 'ASSIGNED', 'PENDING_CUSTOMER'],
  PENDING_VENDOR: ['OPEN', 'ASSIGNED', 'PENDING_VENDOR'],
  RESOLVED: ['OPEN', 'ASSIGNED', 'IN_PROGRESS', 'RESOLVED'],
  CLOSED: ['OPEN', 'ASSIGNED', 'IN_PROGRESS', 'RESOLVED', 'CLOSED'],
  REOPENED: ['OPEN', 'ASSIGNED', 'IN_PROGRESS', 'RESOLVED', 'CLOSED', 'REOPENED'],
};

/**
 * Times count back from today through instant, so the samples keep their age. A ticket made four
 * days ago is past its limit of 72 hours by a day, whenever the sandbox runs.
 */
export function sampleTickets({ orders, customers }: Business): ComplaintTicket[] {
  // The position of a row matters: it makes the id and the number, and index 6 is the ticket that
  // the customer raised on the web portal, CMP-1007. A new row above it would pass that role to
  // another ticket.
  return SAMPLES.map(([orderNo, status, priority, category, subject, daysAgo, hour, rating], index) => {
    // A null orderNo finds nothing, and the next line then falls back to CALLER. A number that no
    // order has ends the same way, as a ticket without an order.
    const order = orders.find((candidate) => candidate.orderNo === orderNo);
    const customer = customers.find(({ id }) => id === (order?.customerId ?? CALLER));
    const created = Date.parse(instant(daysAgo, hour));
    // Gives the time so many hours after the ticket was made, and takes fractions: 2.5 puts the
    // comment between the second and the third hour.
    const at = (hours: number) => new Date(created + hours * HOUR_MS).toISOString();
    // One step of the road takes one hour. For CLOSED, RESOLVED stands at index 3 and CLOSED at
    // index 4, so the ticket is solved after three hours and closed after four, just as its log
    // says.
    const road = ROADS[status];
    // True for CLOSED and REOPENED too, since their roads pass through RESOLVED. A reopened ticket
    // therefore keeps its resolvedAt and its resolution, but has no closedAt.
    const isSolved = road.includes('RESOLVED');
    return {
      id: `complaint-${index + 1}`,
      ticketNumber: `CMP-${1001 + index}`,
      subject,
      description: `${subject}.\nThe customer would like to hear from us soon.`,
      status,
      priority,
      category,
      channel: index === 6 ? 'WEB_PORTAL' : 'WHATSAPP',
      customer: { businessName: customer?.businessName ?? '', phone: customer?.phone ?? '' },
      order: order ? { orderNumber: order.orderNo } : null,
      ...(road.length > 1 && { assignedToId: AGENT.id, assignedTo: { fullName: AGENT.fullName } }),
      assignedTeam: status === 'PENDING_VENDOR' ? 'PRODUCTION' : null,
      raisedBy: index === 6 ? null : { fullName: AGENT.fullName },
      createdAt: at(0),
      slaResponseDueAt: at(4),
      slaResolutionDueAt: at(72),
      resolvedAt: isSolved ? at(road.indexOf('RESOLVED')) : null,
      closedAt: status === 'CLOSED' ? at(road.indexOf('CLOSED')) : null,
      reopenCount: status === 'REOPENED' ? 1 : 0,
      resolutionType: isSolved ? 'REPRINT' : null,
      csatRating: rating ?? null,
      statusLogs: road.map((toStatus, step) => ({
        id: `log-${index}-${step}`,
        createdAt: at(step),
        fromStatus: road[step - 1] ?? null,
        toStatus,
        changedById: step === 0 ? null : PRODUCTION.id,
        reason: toStatus === 'REOPENED' ? 'The reprint has the same fault.' : null,
      })),
      comments:
        road.length < 3
          ? []
          : [
              {
                id: `comment-${index}`,
                createdAt: at(2.5),
                authorName: PRODUCTION.fullName,
                visibility: index % 2 ? 'CUSTOMER' : 'INTERNAL',
                message:
                  index % 2 ? 'We are looking into it and will call you today.' : 'Check the plates of that run.',
              },
            ],
      attachments: [],
    };
  });
}
