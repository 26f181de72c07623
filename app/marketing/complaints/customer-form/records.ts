import type { ComplaintStatus } from '#app/marketing/complaints/records.ts';

/** What the link of a customer opens. */
export type ComplaintFormContext = {
  customerName: string;
  orderNumber: string;
  products: string[];
  categories: { value: string; label: string }[];
  /** What the customer has asked before about this order. */
  tickets: { ticketNumber: string; status: string }[];
};

/** How customers read the state of their request. */
export const COMPLAINT_FORM_STATUS_LABELS: Readonly<Record<ComplaintStatus, string>> = {
  OPEN: 'Received',
  ASSIGNED: 'Assigned',
  IN_PROGRESS: 'In progress',
  PENDING_CUSTOMER: 'Waiting for you',
  PENDING_VENDOR: 'In progress',
  RESOLVED: 'Resolved',
  CLOSED: 'Closed',
  REOPENED: 'REOPENED',
};

export const REQUEST_TYPES = [
  { value: 'COMPLAINT', label: 'Complaint' },
  { value: 'QUERY', label: 'Query / Question' },
] as const;

export const FEWEST_CHARACTERS = 5;
export const MOST_CHARACTERS = 2000;
