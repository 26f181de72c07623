import { dialNumber, mayCall } from '#app/foundation/native/place-call.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { notePlacedCall } from './pending-call.ts';
import { resolveReplyTarget } from './reply-target.ts';
import { useKeypadReplyTracker } from './use-keypad-reply-tracker.ts';
import { type PhoneFailure, useReplyPopup } from './use-reply-popup.ts';

/** For the phone's own screen to come up; a second press meanwhile is the same call. */
const DIALING_MS = 1000;

/** The calls that are placed on this screen, and the question how each went. */
export function useReplies(user: StoredUser | null | undefined, isNative: boolean, failure: PhoneFailure) {
  const isReplyUser = isNative && (user?.role === 'SALES_AGENT' || user?.role === 'ADMIN');
  const popup = useReplyPopup(isReplyUser, failure);
  const isAsked = isReplyUser && popup.state?.enabled === true;
  const { call, finish } = useKeypadReplyTracker(isAsked, (phone) => resolveReplyTarget(phone, user));
  const { run } = useBusy();
  const dial = (number: string) =>
    run('call', async () => {
      // Also while the setting is still on its way: the call may be over when it comes.
      if (isReplyUser && popup.state?.enabled !== false) notePlacedCall(number);
      await dialNumber(number);
      await new Promise((done) => setTimeout(done, DIALING_MS));
    });
  return {
    popup,
    call,
    finish,
    /** Calls what was typed on the keypad. */
    dial,
    /** Calls a number of the list, a contact or a lead. */
    placeCall: (number: string) => mayCall(number) && dial(number),
  };
}
