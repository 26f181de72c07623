/**
 * The query of what is set. Null while a year is still being typed, which passes through 0002 and 0020: nothing is
 * asked for then.
 */
export function statementQuery(fields: Record<string, string>): string | null {
  const { fromDate, toDate } = fields;
  if ([fromDate, toDate].some((day) => day && day < '2000')) return null;
  return new URLSearchParams(Object.entries(fields).filter(([, value]) => value !== '')).toString();
}
