/*
 * Holds the shapes of the help desk's records, and the choices and limits that the help views
 * share.
 */
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** A question to the platform's support team. */
export type SupportTicket = {
  id: number;
  subject: string;
  category: string;
  priority: string;
  status: string;
  reporter_name: string;
  created_at: string;
  updated_at: string;
};

export type SupportMessage = {
  id: number;
  /** "team" is the platform's; everything else the company's own. */
  kind: string;
  author_name: string;
  body: string;
  created_at: string;
};

/**
 * The order matters: a new question starts with the first entry.
 */
export const SUPPORT_TOPICS = [
  { value: 'question', label: 'Question' },
  { value: 'problem', label: "Something's not working" },
  { value: 'billing', label: 'Billing' },
  { value: 'idea', label: 'Idea or request' },
] as const;

/**
 * The keys take the help desk's side: "open" waits for the team, while "waiting" means that the
 * team has replied. A reply form on a "closed" question offers to reopen it.
 */
export const SUPPORT_STATUSES = {
  open: { label: 'Waiting for Tollarex', tone: 'amber' },
  waiting: { label: 'Tollarex replied', tone: 'blue' },
  closed: { label: 'Closed', tone: 'grey' },
} as const satisfies BadgeTable;

export const LONGEST_SUBJECT = 150;
/**
 * Limits the details of a new question and a reply alike.
 */
export const LONGEST_TEXT = 5000;
