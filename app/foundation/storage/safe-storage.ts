/**
 * The device's local storage, for pages that must work without it: in private modes or with a full disk,
 * reading gives nothing and writing does nothing.
 */

/** `sessionStorage` is the tab's own, and outlives only a reload. */
export type Area = 'localStorage' | 'sessionStorage';

export function readStored(key: string, area: Area = 'localStorage'): string | null {
  try {
    return window[area].getItem(key);
  } catch {
    return null;
  }
}

/** Tells whether the device kept the value. */
export function writeStored(key: string, value: string, area: Area = 'localStorage'): boolean {
  try {
    window[area].setItem(key, value);
    return true;
  } catch {
    return false;
  }
}

export function removeStored(...keys: string[]): void {
  for (const key of keys) {
    try {
      window.localStorage.removeItem(key);
    } catch {
      // Nothing was stored either.
    }
  }
}

/** The parsed JSON under a key, or null when it is missing or isn't JSON. */
export function readStoredJson(key: string): unknown {
  return parseStored(readStored(key));
}

/** What a stored text holds as JSON, or null when it is missing or damaged. */
export function parseStored(text: string | null): unknown {
  if (text === null) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
