/**
 * Whether a record has left its list, which was read anew: how a deletion finds out after a lost answer.
 *
 *     request(path, { method: 'DELETE', wasDone: async () => hasGone(await rules.reload(), rule.id) });
 */
export function hasGone(
  { data, isSuccess }: { data?: readonly { id?: string | number }[]; isSuccess: boolean },
  id: string | number | undefined,
): boolean {
  return isSuccess && data !== undefined && !data.some((record) => record.id === id);
}
