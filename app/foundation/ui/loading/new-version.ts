import type { ComponentType } from 'react';

/**
 * What an open tab does about a newer version of the product on the server. It keeps its own until it changes page. The
 * code stands in `follow-new-version.tsx` and comes while the page is at rest, since nothing of an old version can be had
 * later on; until then nothing stands here.
 */
export const newVersion: {
  /** Whether there was one when the server was last asked. */
  isKnown?: boolean;
  /** Asks the server now; false without an answer, and while files of the new one are still missing there. */
  isOut?: () => Promise<boolean>;
  /** Whether the next page may be loaded in full, and the new version with it. */
  mayOpen?: () => Promise<boolean>;
  /** Loads the open page anew for who has pressed for a part of it, after a question where that would lose anything. */
  load?: (isAwaited?: () => boolean) => Promise<void>;
  /** Does so unasked, where it loses nothing and nobody is at work on the page, or all wait for a part of it. */
  loadUnasked?: (isAwaited?: () => boolean) => Promise<void>;
  /** Stands in for a part of the page whose file went with the old version. */
  LostPart?: ComponentType;
  /** Loads a page whose code is missing as soon as nothing would be lost with it. */
  WaitingPage?: ComponentType;
} = {};
