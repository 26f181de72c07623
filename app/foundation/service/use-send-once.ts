import { useRef } from 'react';
import { type Answer, type FailedAnswer, request, settleLostWrite } from './request.ts';
import { isSame } from './save-whole.ts';
import { FIRST_ARRIVED } from './use-send-new.ts';

type Sending = {
  json: object;
  /** Looks whether it was stored; undefined where that can't be read. */
  hasArrived: () => Promise<boolean | undefined>;
};

/**
 * As `useSendNew`, for what stands in no list by itself: after a lost answer it is looked for, and again before the next
 * press sends anything. Often a figure tells:
 *
 *     const sendPayment = useSendOnce('/accounts/vendor-payments', async (json: VendorPayment) => ({
 *       json,
 *       hasArrived: await watchGrowth(() => readPaid(json.vendorId), json.amount),
 *     }));
 */
export function useSendOnce<Typed>(path: string, prepare: (typed: Typed) => Sending | Promise<Sending>) {
  const doubtful = useRef<(Sending & { lost: FailedAnswer }) | null>(null);
  return async (typed: Typed): Promise<Answer<unknown>> => {
    const earlier = doubtful.current;
    const hasArrived = await earlier?.hasArrived();
    if (earlier && hasArrived === undefined) return earlier.lost;
    doubtful.current = null;
    const sending = await prepare(typed);
    const { json } = sending;
    if (earlier && hasArrived) {
      settleLostWrite();
      if (isSame(earlier.json, json)) return { ok: true, status: 200, body: null };
      return { ...earlier.lost, status: 409, message: FIRST_ARRIVED, isLost: false };
    }
    const answer = await request(path, { json, on401: 'refuse', wasDone: sending.hasArrived });
    if (!answer.ok && answer.isLost) doubtful.current = { ...sending, lost: answer };
    return answer;
  };
}

/**
 * Reads a figure before it grows by what is sent, and gives what looks whether it has. A figure that couldn't be read
 * before tells nothing.
 */
export async function watchGrowth(
  read: () => Promise<number | undefined>,
  growth = 1,
): Promise<() => Promise<boolean | undefined>> {
  const before = await read();
  return async () => {
    if (before === undefined) return false;
    const now = await read();
    return now === undefined ? undefined : Math.abs(now - before - growth) < 0.01;
  };
}
