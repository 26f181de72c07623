const GSTIN_PATTERN = /^\d{2}[A-Z]{5}\d{4}[A-Z][1-9A-Z]Z[\dA-Z]$/;

/** Whether a GST number has the form that all of them have. */
export function isGstin(gstin: string): boolean {
  return GSTIN_PATTERN.test(gstin);
}

/** A typed or pasted GST number in capitals, without spaces and never longer than one. */
export function cleanGstin(typed: string): string {
  return typed.toUpperCase().replace(/\s/g, '').slice(0, 15);
}

/** What is wrong with the form of a GST number while it is typed; null for an empty or a sound one. */
export function gstinProblem(gstin: string): string | null {
  if (!gstin || isGstin(gstin)) return null;
  return gstin.length < 15
    ? 'GSTIN must be 15 characters'
    : "Doesn't match a valid GSTIN format (e.g. 27AAAAA0000A1Z5)";
}
