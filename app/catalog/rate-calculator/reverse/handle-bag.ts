/*
 * Checks the measures of a handle bag and words the reason when they won't do.
 */
import type { QuoteForm } from './quote-form.ts';

/** Why the service can't price the bag; null when it can. */
export function handleBagWarning(form: QuoteForm): string | null {
  const { quantity, bagLength, bagHeight, bagGsm, bagGusset, bagWallGsm } = form;
  const isComplete = [quantity, bagLength, bagHeight, bagGsm].every((value) => value > 0);
  const hasWall = bagGusset > 0;
  // Wall GSM counts only with a gusset: 0 and 0 pass, while a gusset of 2 needs a GSM above 0.
  if (isComplete && bagGusset >= 0 && (!hasWall || bagWallGsm > 0)) return null;
  const wall = hasWall ? ', and Wall GSM is required when Gazzette is given' : '';
  return `Quantity, Length, Height and GSM must be greater than 0${wall}.`;
}
