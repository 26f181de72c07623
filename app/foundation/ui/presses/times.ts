/*
 * Every press hits what it was meant for. A hand aims before it presses, and what has come, moved or left in between lies
 * under a press that was meant for something else. So nothing moves that needn't, and where something does:
 *
 * - `newcomers.ts`: what has only just come under the hand takes no press;
 * - `comes-unasked.ts`: nor does a window or bar that may come under a finger, from its first moment on;
 * - `double-clicks.ts`: the second half of a double click hits only what the first one hit, and nothing once that has sent
 *   something;
 * - `use-closing.ts`: a press beside a window that has only just come doesn't close it;
 * - `use-decided-rows.ts`, `use-leaving-rows.ts`: where one decides row after row, the rows wait until the hand rests.
 */

/** A press that comes so soon after something has changed was aimed before. */
export const AIMED_MS = 300;
/** The halves of a double click lie no further apart. Whoever has seen what came by the first one takes longer. */
export const DOUBLE_CLICK_MS = 400;
/** Nobody has read any sooner what comes unasked. A press on it was meant for what it covers, one beside it for the page. */
export const READ_MS = 500;
/** A hand that has rested for so long aims at nothing. */
export const AT_REST_MS = 1000;
/** A mouse moves while it aims. A finger gives no sign before its next tap, which comes once the next row has been read. */
export const FINGER_AT_REST_MS = 10_000;
