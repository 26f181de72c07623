/** The time of a callback, which the agent picks by the clock of the device. */

/** An instant as a date-and-time box writes it, "2027-01-31T17:05"; by itself the current minute. */
export function localMinute(instant: Date | string | number = Date.now()): string {
  const date = new Date(instant);
  const local = date.getTime() - date.getTimezoneOffset() * 60_000;
  return Number.isNaN(local) ? '' : new Date(local).toISOString().slice(0, 16);
}

/** A picked time as the service takes it; empty while it isn't complete. */
export function callbackInstant(picked: string): string {
  const time = Date.parse(picked);
  return Number.isNaN(time) ? '' : new Date(time).toISOString();
}

export const CALLBACK_MISSING = 'Pick the callback date and time.';
