import { READ_MS } from './times.ts';

/**
 * The style of what comes by itself, perhaps under a finger. Dialogs set what they take by a style of their own, which an
 * animation outdoes.
 */
export const COMES_UNASKED = { animation: `takes-no-press ${READ_MS}ms` };
