import type {
  ComplaintComment,
  ComplaintStatusLog,
  ComplaintTicket,
  StaffUser,
} from '#app/marketing/complaints/records.ts';

export type TimelineEntry =
  /** The actor is null while nobody can say who that is. */
  | { kind: 'status'; at: string; actor: string | null; log: ComplaintStatusLog }
  | { kind: 'comment'; at: string; comment: ComplaintComment };

/** Everything that happened, the oldest first; of two things at once the change of status stands before the comment. */
export function timelineOf(
  { statusLogs, comments }: Pick<ComplaintTicket, 'statusLogs' | 'comments'>,
  staff: readonly StaffUser[] | undefined,
): TimelineEntry[] {
  const nameOf = (id: string | null | undefined) => {
    if (id && !staff) return null;
    return staff?.find((user) => user.id === id)?.fullName || 'System';
  };
  const entries: TimelineEntry[] = [
    ...statusLogs.map((log) => ({ kind: 'status' as const, at: log.createdAt, actor: nameOf(log.changedById), log })),
    ...comments.map((comment) => ({ kind: 'comment' as const, at: comment.createdAt, comment })),
  ];
  return entries.toSorted((one, other) => (Date.parse(one.at) || 0) - (Date.parse(other.at) || 0));
}
