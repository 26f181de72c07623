import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';

const JUST_MS = 60_000;

/** Whether the phone's last call with a lead is the one that was placed here, and not one of the lead's own. */
export function isCallJustMade(last: CallLogEntry | null, now: number): boolean {
  return last !== null && now - last.date < JUST_MS && ['OUTGOING', 'MISSED'].includes(last.type);
}

/** The line about a call's length, which the page writes by itself. */
const LENGTH_LINE = /^Duration: \d+s(\n|$)/m;

/** Whether somebody has written something into a call's note. */
export function isTyped(note: string): boolean {
  return note.replace(LENGTH_LINE, '').trim() !== '';
}

/** A lead's note after one more call. Its length takes the place of an untouched line about the call before. */
export function noteCall(note: string, seconds: number, isJustMade: boolean): string {
  const line = seconds > 0 ? `Duration: ${seconds}s` : '';
  if (note === '') return isJustMade ? line : '';
  return note.replace(LENGTH_LINE, line && `${line}$1`);
}
