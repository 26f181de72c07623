/** What was thrown, in its own words. */
export function thrownText(failure: unknown): string {
  return failure instanceof Error ? failure.message : String(failure);
}
