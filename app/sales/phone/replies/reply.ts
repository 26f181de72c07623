import { CALLBACK_MISSING, callbackInstant } from '#app/business/calls/callback-time.ts';
import type { DialerOutcome, DialerResult } from '#app/business/calls/dialer.ts';
import { cleanText } from '#app/foundation/text/clean-text.ts';
import type { ReplyCall } from './watch-placed-call.ts';

/** The pop-up's boxes, as typed. */
export type TypedReply = {
  name: string;
  /** Empty until one is chosen. */
  outcome: DialerOutcome | '';
  /** By the device's clock, as its box gives it. */
  callbackAt: string;
  note: string;
};

/** What is still missing, or an empty text. Only a new number needs a name. */
export function checkReply({ name, outcome, callbackAt }: TypedReply, needsName: boolean, now = Date.now()): string {
  if (needsName && !cleanText(name).trim()) return "Enter the customer's name.";
  if (outcome !== 'CALLBACK') return '';
  const time = Date.parse(callbackAt);
  if (Number.isNaN(time)) return CALLBACK_MISSING;
  return time < now ? 'Pick a callback time later than now.' : '';
}

export function buildResult(
  call: ReplyCall,
  { callbackAt, note }: TypedReply,
  outcome: DialerOutcome,
  newLeadId: string | null,
): DialerResult {
  const leadId = call.leadId ?? newLeadId;
  const text = cleanText(note).trim();
  return {
    ...(leadId && { leadId }),
    ...(!leadId && call.importedContactId && { importedContactId: call.importedContactId }),
    number: call.phone,
    startedAt: new Date(call.startedAt).toISOString(),
    durationSec: call.durationSec,
    answered: call.durationSec > 0,
    outcome,
    ...(text && { note: text }),
    ...(outcome === 'CALLBACK' && { callbackAt: callbackInstant(callbackAt) }),
    manual: true,
  };
}
