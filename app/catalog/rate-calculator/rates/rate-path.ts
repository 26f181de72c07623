/** The rate or map at a key path such as "printing.4color.first1k"; undefined where a group is missing. */
export function rateAtPath(rates: object, path: string): unknown {
  let value: unknown = rates;
  for (const key of path.split('.')) value = (value as Record<string, unknown> | null | undefined)?.[key];
  return value;
}

/** The rates with another value at the path. Missing groups are made; everything else stays as it is. */
export function setRateAtPath<Rates extends object>(rates: Rates, path: string, value: unknown): Rates {
  const [key = '', ...rest] = path.split('.');
  const group = (rates as Record<string, object | null | undefined>)[key] ?? {};
  return { ...rates, [key]: rest.length === 0 ? value : setRateAtPath(group, rest.join('.'), value) };
}
