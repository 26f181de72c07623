/** No number for one that is still 'coming', which has its place, and none for null. */
export type TabCount = number | 'coming' | null;

/**
 * What a tab counts of a load. Before it has come nothing is known, not even that there is none:
 *
 *     count: tabCount(orders, (list) => list.length)
 */
export function tabCount<Data>(
  { data, error }: { data: Data | undefined; error: unknown },
  count: (data: Data) => number,
): TabCount {
  if (data !== undefined) return count(data);
  return error ? null : 'coming';
}
