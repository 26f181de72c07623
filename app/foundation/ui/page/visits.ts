import { useEffect } from 'react';
import type { Location } from 'react-router';
import { withoutEndSlash } from '#app/foundation/text/web-address.ts';

/**
 * The `state` of what leads back to a list, such as a link "← Back" and the way on from a saved form: the list is as it was
 * left, and Back doesn't lead into the page that one came from (`replacePage`).
 */
export const BACK = 'back';

type Visit = {
  /** Where the router keeps how far the page was scrolled. */
  key: string;
  /** What stood there when the page was left, by its name. */
  left: Map<string, unknown>;
};

/** The opening of a page that one is in, or has come back to. */
let open: Visit = { key: globalThis.window?.history.state?.key ?? 'default', left: new Map() };

/** By the entry in the browser's history, and the latest one by its address too. */
const visits = new Map([[open.key, open]]);

/** What stands on the open page. */
const shown = new Map<string, unknown>();

/**
 * Under which key the router keeps how far a page is scrolled: what leads back leads to the same place. It asks for that
 * of the open page as it begins to leave it, and then for that of the next one.
 */
export function scrollKey(location: Location): string {
  const { key, state } = location;
  const address = addressOf(location);
  const visit = visits.get(key) ?? ((state === BACK && visits.get(address)) || { key, left: new Map() });
  visits.set(key, visit).set(address, visit);
  if (visit === open) {
    for (const [name, view] of shown) visit.left.set(name, view);
    return visit.key;
  }
  open = visit;
  if (!isNextAfresh) return visit.key;
  isNextAfresh = false;
  visit.left.clear();
  return 'a page that was never scrolled';
}

let isNextAfresh = false;

/** Shows the next page as if it were opened anew, although a step back leads there: its old view could hide what is new. */
export function openNextAfresh(): void {
  isNextAfresh = true;
}

/** By which a page is known. */
export function addressOf({ pathname, search }: Pick<Location, 'pathname' | 'search'>): string {
  return withoutEndSlash(pathname) + search;
}

/** The opening of the page that one is in, with what was kept when it was left and isn't shown again yet. */
export function openVisit(): Visit {
  return { ...open, left: new Map(open.left) };
}

/** Keeps something of the page for the way back, unless it is undefined. */
export function useKeep(name: string, value: unknown): void {
  useEffect(() => {
    // Found once: what is opened again on the same page begins afresh, as ever.
    open.left.delete(name);
    if (value === undefined) return;
    shown.set(name, value);
    return () => {
      shown.delete(name);
    };
  }, [name, value]);
}
