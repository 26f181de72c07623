/*
 * Connects the watch over placed calls with the question that is put on the screen. While enabled,
 * a finished call that the watch finds waits until typing rests and then becomes `call`. A ref is
 * set from the find until `finish`, and the watch reads it to leave further calls alone meanwhile.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { whenTypingRests } from '#app/foundation/ui/page/typing.ts';
import { markReplied, removePendingCall } from './pending-call.ts';
import type { ReplyTarget } from './reply-target.ts';
import { type ReplyCall, watchPlacedCall } from './watch-placed-call.ts';

/** The call whose reply is asked for, once it is over. `finish` puts it away, answered for or not. */
export function useKeypadReplyTracker(isEnabled: boolean, resolve: (phone: string) => Promise<ReplyTarget | null>) {
  const [call, setCall] = useState<ReplyCall | null>(null);
  const isAsking = useRef(false);
  const resolveNow = useEffectEvent(resolve);
  useEffect(() => {
    if (!isEnabled) return;
    let isOver = false;
    const stop = watchPlacedCall({
      resolve: (phone) => resolveNow(phone),
      isAsking: () => isAsking.current,
      onFound: (found) => {
        isAsking.current = true;
        whenTypingRests(() => {
          // The watch may have ended while typing went on; the find is then dropped and the ref
          // freed for the next watch.
          if (isOver) isAsking.current = false;
          else setCall(found);
        });
      },
    });
    return () => {
      isOver = true;
      stop();
    };
  }, [isEnabled]);

  const finish = () => {
    if (call) {
      markReplied(call.phone, call.startedAt);
      removePendingCall(({ phone }) => phone === call.phone);
    }
    isAsking.current = false;
    setCall(null);
  };
  return { call, finish };
}
