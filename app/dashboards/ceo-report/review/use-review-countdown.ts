/*
 * Keeps the current time in state and derives the countdown from it at render.
 */
import { useEffect, useState } from 'react';
import { type Countdown, countDown } from './review.ts';

/** Counts down to the deadline each second. */
export function useReviewCountdown(deadlineAt: string | null | undefined): Countdown {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!deadlineAt) return;
    const look = () => setNow(Date.now());
    // A new deadline is measured at once, not a second later against an old time.
    look();
    const timer = setInterval(look, 1000);
    return () => clearInterval(timer);
  }, [deadlineAt]);
  return countDown(deadlineAt, now);
}
