/*
 * Defines the statuses, priorities, categories and other vocabularies of complaints, with the
 * types of a ticket and its parts. The status table drives the rest: its keys make up
 * ComplaintStatus, its column entries yield the board's columns through columnOf, and
 * STATUS_TRANSITIONS must name a list for each key. The table has to stand above KANBAN_COLUMNS,
 * which reads it while the module loads. Two helpers at the end judge lateness and write dates.
 */
import { formatDate, type Instant } from '#app/foundation/text/dates.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** What the complaint screens share: tickets and their vocabularies. */

/** `column` is the status over the column of the board in which such tickets stand; null keeps them off the board. */
export const COMPLAINT_STATUSES = {
  OPEN: { label: 'Open', tone: 'grey', column: 'OPEN' },
  ASSIGNED: { label: 'Assigned', tone: 'blue', column: 'ASSIGNED' },
  IN_PROGRESS: { label: 'In Progress', tone: 'amber', column: 'IN_PROGRESS' },
  PENDING_CUSTOMER: { label: 'Pending Customer', tone: 'purple', column: 'PENDING_CUSTOMER' },
  PENDING_VENDOR: { label: 'Pending Vendor', tone: 'purple', column: 'PENDING_VENDOR' },
  RESOLVED: { label: 'Resolved', tone: 'green', column: 'RESOLVED' },
  CLOSED: { label: 'Closed', tone: 'slate', column: null },
  REOPENED: { label: 'Reopened', tone: 'red', column: 'OPEN' },
} as const satisfies Record<string, BadgeTable[string] & { column: string | null }>;

/**
 * Taken from the table's keys, so a new status also demands its entry in STATUS_TRANSITIONS before
 * the code compiles.
 */
export type ComplaintStatus = keyof typeof COMPLAINT_STATUSES;

/**
 * Takes any string, since a ticket's status comes from the service as plain text. "REOPENED" gives
 * "OPEN", while "CLOSED" and an unknown status both give null. A status whose column is itself
 * heads a column, which is how KANBAN_COLUMNS leaves out REOPENED and CLOSED and keeps the other
 * six.
 */
export function columnOf(status: string): ComplaintStatus | null {
  // hasOwn keeps inherited names such as "toString" from being taken for a status.
  return Object.hasOwn(COMPLAINT_STATUSES, status) ? COMPLAINT_STATUSES[status as ComplaintStatus].column : null;
}

/** The columns of the board, in their order. */
export const KANBAN_COLUMNS = (Object.keys(COMPLAINT_STATUSES) as ComplaintStatus[]).filter(
  (status) => columnOf(status) === status,
);

/** Where a ticket may go from each status. */
export const STATUS_TRANSITIONS: Record<ComplaintStatus, readonly ComplaintStatus[]> = {
  OPEN: ['ASSIGNED'],
  ASSIGNED: ['IN_PROGRESS', 'PENDING_CUSTOMER', 'PENDING_VENDOR'],
  IN_PROGRESS: ['PENDING_CUSTOMER', 'PENDING_VENDOR', 'RESOLVED'],
  PENDING_CUSTOMER: ['IN_PROGRESS', 'RESOLVED'],
  PENDING_VENDOR: ['IN_PROGRESS', 'RESOLVED'],
  RESOLVED: ['CLOSED'],
  CLOSED: ['REOPENED'],
  REOPENED: ['ASSIGNED'],
};

/**
 * Keyed by code like the statuses, so the same table serves badges and, through choicesOf, a
 * drop-down.
 */
export const COMPLAINT_PRIORITIES = {
  LOW: { label: 'Low', tone: 'grey' },
  MEDIUM: { label: 'Medium', tone: 'amber' },
  HIGH: { label: 'High', tone: 'orange' },
  URGENT: { label: 'Urgent', tone: 'red' },
} as const satisfies BadgeTable;

/**
 * A list of pairs and not a keyed table: its order is written out, and labels are looked up by
 * value. The values are what a ticket carries as its category, so changing one orphans the tickets
 * that hold it, whereas a label can change freely.
 */
export const COMPLAINT_CATEGORIES = [
  { value: 'PRODUCT_QUALITY', label: 'Product Quality' },
  { value: 'DELIVERY_DELAY', label: 'Delivery Delay' },
  { value: 'WRONG_ITEM', label: 'Wrong Item' },
  { value: 'DAMAGED_IN_TRANSIT', label: 'Damaged in Transit' },
  { value: 'DESIGN_ERROR', label: 'Design Error' },
  { value: 'PRODUCTION_DEFECT', label: 'Production Defect' },
  { value: 'BILLING_DISPUTE', label: 'Billing Dispute' },
  { value: 'PAYMENT_ISSUE', label: 'Payment Issue' },
  { value: 'VENDOR_ISSUE', label: 'Vendor Issue' },
  { value: 'SERVICE_COMPLAINT', label: 'Service Complaint' },
  { value: 'OTHER', label: 'Other' },
] as const;

/**
 * The draft of a new ticket starts with WHATSAPP, so that value has to stay among these.
 */
export const COMPLAINT_CHANNELS = [
  { value: 'WHATSAPP', label: 'WhatsApp' },
  { value: 'CALL', label: 'Phone Call' },
  { value: 'EMAIL', label: 'Email' },
  { value: 'WEB_PORTAL', label: 'Web Portal' },
  { value: 'WALK_IN', label: 'Walk-in' },
  { value: 'SALES_AGENT', label: 'Sales Agent' },
] as const;

export const RESOLUTION_TYPES = [
  { value: 'REPRINT', label: 'Reprint' },
  { value: 'REFUND', label: 'Full Refund' },
  { value: 'PARTIAL_REFUND', label: 'Partial Refund' },
  { value: 'REPLACEMENT', label: 'Replacement' },
  { value: 'DISCOUNT_CREDIT', label: 'Discount / Credit' },
  { value: 'APOLOGY_ONLY', label: 'Apology Only' },
  { value: 'NO_FAULT_FOUND', label: 'No Fault Found' },
  { value: 'GOODWILL', label: 'Goodwill Gesture' },
] as const;

/** A vocabulary as the choices of a drop-down. */
export function choicesOf(table: BadgeTable): { value: string; label: string }[] {
  // Keeps the order in which the table is written, as its keys aren't numbers: LOW comes first for
  // the priorities, URGENT last. The tone is dropped.
  return Object.entries(table).map(([value, { label }]) => ({ value, label }));
}

export type ComplaintStatusLog = {
  id: string;
  createdAt: string;
  /** Absent when the service made the change itself. */
  changedById?: string | null;
  /**
   * May be missing, so a reader of the log can't count on a status before the change.
   */
  fromStatus?: string | null;
  toStatus: string;
  reason?: string | null;
};

/** Who sees a comment. */
export const COMMENT_VISIBILITIES = {
  INTERNAL: { label: 'Internal note', tone: 'grey', choice: 'Internal note', hint: 'Only visible to staff' },
  CUSTOMER: {
    label: 'Customer-visible',
    tone: 'blue',
    choice: 'Customer-visible reply',
    hint: 'Sent to the customer via WhatsApp',
  },
} as const satisfies Record<string, BadgeTable[string] & { choice: string; hint: string }>;

/**
 * Derived from the table, so each visibility has its label, choice and hint.
 */
export type CommentVisibility = keyof typeof COMMENT_VISIBILITIES;

export type ComplaintComment = {
  id: string;
  createdAt: string;
  authorName: string;
  visibility: CommentVisibility;
  message: string;
};

export type ComplaintAttachment = { id: string; url: string; fileName: string; fileType?: string | null };

/** A ticket as the board lists it. */
export type ListedTicket = {
  id: string;
  ticketNumber: string;
  subject: string;
  /**
   * Plain text and not ComplaintStatus, because the service may send a code this table doesn't
   * know; columnOf copes with that.
   */
  status: string;
  priority: string;
  category: string;
  customer: { businessName: string; phone?: string | null };
  order?: { orderNumber: string } | null;
  assignedTo?: { fullName: string } | null;
  slaResolutionDueAt?: string | null;
  createdAt: string;
};

/**
 * Everything the board lists, plus what only the ticket's own page needs. The list rows lack the
 * description and the channel, so comparing those takes a request for the ticket itself.
 */
export type ComplaintTicket = ListedTicket & {
  description: string;
  channel: string;
  assignedToId?: string | null;
  assignedTeam?: string | null;
  /** Absent when the customer wrote it. */
  raisedBy?: { fullName: string } | null;
  slaResponseDueAt?: string | null;
  resolvedAt?: string | null;
  closedAt?: string | null;
  reopenCount: number;
  resolutionType?: string | null;
  csatRating?: number | null;
  statusLogs: ComplaintStatusLog[];
  comments: ComplaintComment[];
  attachments: ComplaintAttachment[];
};

/** Figures of the desk. */
export type ComplaintStats = { openCount: number; overdueCount: number; avgResolutionHours: number };

/** Someone who can take a ticket. */
export type StaffUser = { id: string; fullName: string; role: string };

/** Whether a ticket that is still worked on should have been solved by now. */
export function isOverdue({ slaResolutionDueAt, status }: ListedTicket, now = Date.now()): boolean {
  // Solved and closed tickets are never late, however old their due time, and neither is one
  // without a due time.
  if (!slaResolutionDueAt || status === 'RESOLVED' || status === 'CLOSED') return false;
  // Strictly less, so a ticket is not late at the very moment it is due. A text that is no date
  // parses to NaN, which compares as false and reads as not overdue.
  return Date.parse(slaResolutionDueAt) < now;
}

/** "05 Mar 2026, 02:30 pm" on the device's clock, or "—". */
export function fmtDate(instant: Instant): string {
  // An empty result of formatDate becomes the dash, so rows without a date still show something.
  return formatDate(instant, 'day month year time', 'device') || '—';
}
