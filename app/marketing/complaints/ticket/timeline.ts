import type {
  ComplaintComment,
  ComplaintStatusLog,
  ComplaintTicket,
  StaffUser,
} from '#app/marketing/complaints/records.ts';

export type TimelineEntry =
  | { kind: 'status'; at: string; actor: string; log: ComplaintStatusLog }
  | { kind: 'comment'; at: string; comment: ComplaintComment };

/** Everything that happened, the oldest first; of two things at once the change of status stands before the comment. */
export function timelineOf(
  { statusLogs, comments }: Pick<ComplaintTicket, 'statusLogs' | 'comments'>,
  staff: readonly StaffUser[],
): TimelineEntry[] {
  const nameOf = (id: string | null | undefined) => (id && staff.find((user) => user.id === id)?.fullName) || 'System';
  const entries: TimelineEntry[] = [
    ...statusLogs.map((log) => ({ kind: 'status' as const, at: log.createdAt, actor: nameOf(log.changedById), log })),
    ...comments.map((comment) => ({ kind: 'comment' as const, at: comment.createdAt, comment })),
  ];
  return entries.toSorted((one, other) => (Date.parse(one.at) || 0) - (Date.parse(other.at) || 0));
}
