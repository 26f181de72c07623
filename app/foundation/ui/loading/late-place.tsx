import { type ReactNode, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';

/** How high each stood there last, until the page is loaded anew. */
const heights = new Map<string, number>();

type LatePlaceProps = {
  /**
   * What it is, and on which screen, where it differs: "policies ORDERS". Left out where the last height tells nothing of
   * the next, as of a list that is another each day.
   */
  name?: string;
  /** It may still come. */
  isComing: boolean;
  /** A class for its usual height, such as `h-10`, where it is mostly there. */
  usual?: string;
  /** What comes, also if its code is still to come; nothing where there is none after all. */
  children: ReactNode;
};

/**
 * Keeps the place of what comes later than the rest of its screen, so that nothing moves under the hand: as high as it
 * stood there last time, else as high as it usually is. Where neither is known, what stands after it waits for it, but
 * never for long.
 */
export function LatePlace({ name, isComing, usual, children }: LatePlaceProps) {
  const box = useRef<HTMLDivElement>(null);
  const last = useBrowserValue(() => (name === undefined ? undefined : heights.get(name)), undefined);
  const remember = useEffectEvent(() => {
    if (name !== undefined && !isComing && box.current) heights.set(name, box.current.offsetHeight);
  });
  // As it is when the screen is left.
  useLayoutEffect(() => () => remember(), []);
  const isKept = isComing && Boolean(last ?? usual);
  return (
    <div
      ref={box}
      className={isKept ? (last === undefined ? usual : undefined) : 'empty:hidden'}
      style={isKept ? { minHeight: last } : undefined}
      data-unknown={(last === undefined && !usual && Boolean(isComing || children)) || undefined}
    >
      {children}
    </div>
  );
}
