import { formatDate } from '#app/foundation/text/dates.ts';
import { type DialerResult, notInterestedReasonLabel, outcomeLabel } from './dialer.ts';

/**
 * What is said of a reply that was corrected after a lost answer: the service keeps the call that an earlier try has
 * saved, and answers with it. Empty where that is what was sent, and where the answer doesn't tell.
 */
export function standingReply(sent: DialerResult, saved: Partial<DialerResult> | null): string {
  if (!saved?.outcome || factsOf(saved).join() === factsOf(sent).join()) return '';
  const { outcome, notInterestedReason, callbackAt, note } = saved;
  const words = [
    outcomeLabel(outcome),
    notInterestedReasonLabel(notInterestedReason),
    callbackAt && formatDate(callbackAt, 'short day month year time', 'device'),
    note && `"${note}"`,
  ];
  return `An earlier try had arrived, and its reply stands: ${words.filter(Boolean).join(' · ')}. What stands here now isn't saved.`;
}

function factsOf({ outcome, notInterestedReason, callbackAt, note }: Partial<DialerResult>) {
  return [outcome, notInterestedReason || '', callbackAt ? Date.parse(callbackAt) : '', note?.trim() || ''];
}
