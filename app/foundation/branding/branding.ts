import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { DEFAULT_BRAND_LOGO, DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { parseStored, readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';

/** The business's name and logo as the service keeps them; the settings screen writes them. */
export type Branding = { appName: string | null; logoUrl: string | null };

/** The name and logo to draw. The name is never empty. */
export type Brand = { name: string; logoUrl: string };

const CACHE_KEY = 'app_branding_cache';
const UPDATED_EVENT = 'app:branding-updated';

/** The last record, on a device that stores nothing. */
let unstoredRecord: string | null = null;

/** The brand: the build's own at first, then the last one known on this device, then the service's. */
export function useBranding(): Brand {
  const record = useSyncExternalStore(
    subscribe,
    () => unstoredRecord ?? readStored(CACHE_KEY),
    () => null,
  );

  useEffect(() => {
    const leaving = new AbortController();
    request<Branding | null>('/branding', { anonymous: true, on401: 'refuse', signal: leaving.signal }).then(
      (answer) => {
        if (answer.ok && answer.body !== null && !leaving.signal.aborted) publishBranding(answer.body);
      },
    );
    return () => leaving.abort();
  }, []);

  return useMemo(() => brandFrom(record), [record]);
}

/** Shows a brand that the service has just given, on every mounted screen. */
export function publishBranding(branding: Branding): void {
  const record = JSON.stringify(branding);
  unstoredRecord = writeStored(CACHE_KEY, record) ? null : record;
  window.dispatchEvent(new Event(UPDATED_EVENT));
}

/** Two letters for a business without a logo. */
export function brandInitials(name: string): string {
  const [first, second] = name.trim().split(/\s+/).filter(Boolean);
  if (!first) return '?';
  const letters = second ? firstCharacters(first, 1) + firstCharacters(second, 1) : firstCharacters(first, 2);
  return letters.toUpperCase();
}

/** The brand of a cached record. A missing or damaged record gives the build's own. */
export function brandFrom(record: string | null): Brand {
  const branding = parseStored(record) as Partial<Record<keyof Branding, unknown>> | null;
  const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
  return {
    name: textOf(branding?.appName).trim() || DEFAULT_BRAND_NAME,
    logoUrl: textOf(branding?.logoUrl) || DEFAULT_BRAND_LOGO,
  };
}

/** Whole characters, so that no letter beyond the basic plane is cut in two. */
function firstCharacters(text: string, count: number): string {
  return Array.from(text).slice(0, count).join('');
}

function subscribe(onChange: () => void): () => void {
  window.addEventListener(UPDATED_EVENT, onChange);
  return () => window.removeEventListener(UPDATED_EVENT, onChange);
}
