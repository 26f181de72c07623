/** Two days, each empty while it isn't chosen. */
export type DayRange = { from: string; to: string };

/**
 * What a list of the service is asked for: its first day from its first moment to its last day's last one, in India.
 */
export function dayRangeQuery({ from, to }: DayRange): URLSearchParams {
  const query = new URLSearchParams();
  if (from) query.set('from', `${from}T00:00:00+05:30`);
  if (to) query.set('to', `${to}T23:59:59.999+05:30`);
  return query;
}
