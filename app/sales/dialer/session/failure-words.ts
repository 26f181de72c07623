/** What the phone said when it refused something. */
export function failureWords(failure: unknown): string {
  return failure instanceof Error ? failure.message : String(failure);
}
