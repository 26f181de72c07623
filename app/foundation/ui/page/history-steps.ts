import type { NavigateFunction } from 'react-router';
import { addressOf, BACK, openNextAfresh } from './visits.ts';

/** Fired on the window as a person steps through the browser's history. Who prevents its default keeps the page. */
export const BACK_EVENT = 'erp:back';

/** The product's own step back, while it is under way. */
let ownStep: ReturnType<NavigateFunction> | null = null;

/** Whether something on the page takes a step for itself, as an open window does that the device's Back closes. */
export function isStepTaken(): boolean {
  return ownStep === null && !window.dispatchEvent(new Event(BACK_EVENT, { cancelable: true }));
}

/**
 * Opens an address in the place of the open page, into which Back then no longer leads. Where the step before shows it, as
 * the list that a form was opened from, that is a step back.
 */
export async function replacePage(navigate: NavigateFunction, address: string, state?: typeof BACK): Promise<void> {
  if (!isStepBefore(address)) return navigate(address, { replace: true, state });
  if (state !== BACK) openNextAfresh();
  // A second press doesn't lead further.
  ownStep ??= navigate(-1);
  await ownStep;
  ownStep = null;
}

function isStepBefore(address: string): boolean {
  // Older browsers don't tell what the steps are.
  const { navigation } = window;
  const before = navigation?.entries()[(navigation.currentEntry?.index ?? 0) - 1];
  // A step into another load of the product would end this one, with all that it still has to say.
  return Boolean(before?.sameDocument && before.url && addressOf(new URL(before.url)) === address);
}
