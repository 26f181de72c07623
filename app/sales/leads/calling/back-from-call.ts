import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';

const JUST_MS = 60_000;

/** Whether the phone's last call with a lead is the one that was placed here, and not one of the lead's own. */
export function isCallJustMade(last: CallLogEntry | null, now: number): boolean {
  return last !== null && now - last.date < JUST_MS && ['OUTGOING', 'MISSED'].includes(last.type);
}
