/*
 * Sorts leads into the columns of the board. The grouping picks a fixed row of heads and the
 * matching way to get a key from a lead, and boardColumns joins the two by that key. The heads
 * alone decide which columns there are and in what order.
 */
import { CHOSEN_LEAD_STATUSES, LEAD_STATUSES, type Lead } from '#app/business/leads/leads.ts';
import { groupBy } from '#app/foundation/text/lists.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

/** What the board lays the leads out by. */
export type Grouping = 'status' | 'reply';

/**
 * The leads are matched by `key`; the label and the tone are only for show.
 */
export type Column = { key: string; label: string; tone: BadgeTone; leads: readonly Lead[] };

/** What the dialer was last told, from the best to the worst. */
const LAST_CALL_REPLY_COLUMNS: readonly Omit<Column, 'leads'>[] = [
  { key: 'NONE', label: 'Not called yet', tone: 'slate' },
  { key: 'INTERESTED', label: 'Interested', tone: 'green' },
  { key: 'CALLBACK', label: 'Callback', tone: 'blue' },
  { key: 'BUSY', label: 'Busy', tone: 'amber' },
  { key: 'NOT_ANSWERED', label: 'Not answered', tone: 'grey' },
  { key: 'NI_RATE', label: 'Rate problem', tone: 'red' },
  { key: 'NI_QUANTITY', label: 'Quantity problem', tone: 'red' },
  { key: 'NI_TRUST', label: 'Trust problem', tone: 'red' },
  { key: 'NI_NO_REQUIREMENT', label: 'No requirement', tone: 'red' },
  { key: 'NOT_INTERESTED', label: 'Not interested (no reason)', tone: 'pink' },
  { key: 'WRONG_NUMBER', label: 'Wrong number', tone: 'rose' },
];

/** A lead that fits no column, such as a recycled one, stands nowhere. */
export function boardColumns(leads: readonly Lead[], grouping: Grouping): Column[] {
  const heads =
    grouping === 'status'
      ? CHOSEN_LEAD_STATUSES.map((status) => ({ key: status, ...LEAD_STATUSES[status] }))
      : LAST_CALL_REPLY_COLUMNS;
  const groups = groupBy(leads, grouping === 'status' ? ({ status }) => status : replyKey);
  // A head that no lead belongs to still gives a column, with an empty list.
  return heads.map((head) => ({ ...head, leads: groups.get(head.key) ?? [] }));
}

/**
 * Has to give the keys of LAST_CALL_REPLY_COLUMNS, or the lead is left off the board.
 */
function replyKey({ lastDialerReply: reply }: Lead): string {
  if (!reply) return 'NONE';
  const { outcome, notInterestedReason } = reply;
  // NOT_INTERESTED with the reason RATE becomes 'NI_RATE'. Without a reason it stays
  // 'NOT_INTERESTED', which has its own column.
  return outcome === 'NOT_INTERESTED' && notInterestedReason ? `NI_${notInterestedReason}` : outcome;
}
