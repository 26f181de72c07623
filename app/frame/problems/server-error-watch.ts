import type { SentOptions } from '#app/foundation/service/request.ts';
import { API_BASE_URL } from '#app/foundation/settings.ts';

/** A request that the service failed to answer, as the window event `qv-server-error` carries it. */
export type ServerError = {
  /** Without the service's address and without the query. */
  path: string;
  method: string;
  /** Null when the service wasn't reached. */
  status: number | null;
  /** A write that may have been done all the same. */
  isLost?: boolean;
};

declare global {
  interface Window {
    __qvServerErrorWatch?: boolean;
  }
  interface WindowEventMap {
    'qv-server-error': CustomEvent<ServerError>;
  }
}

/** A request that starts later than this after the last press isn't the person's own. */
const OWN_REQUEST_MS = 15_000;

/** Polls. Their failures, and those of every path below them, are nobody's business. */
const BACKGROUND_PATHS = [
  '/activity/ping',
  '/notifications/unread-count',
  '/shopify/inbox/counts',
  '/dialer/live',
  '/crm/phone/calls/sync',
  '/crm/phone-calls/sync',
  '/app-usage/sync',
  '/app-usage/windows',
  '/app-usage/me',
  '/app-usage/app-version',
  '/whatsapp/my-failures',
  '/whatsapp/credits',
];

/**
 * Watches every request of the page, whoever sends it, and tells the window of server errors and of a service out of
 * reach. Installed once a page load; callers get their answers and errors unchanged.
 */
export function installServerErrorWatch(): void {
  if (window.__qvServerErrorWatch) return;
  window.__qvServerErrorWatch = true;

  let lastInput = Date.now();
  const noteInput = () => {
    lastInput = Date.now();
  };
  document.addEventListener('pointerdown', noteInput, { capture: true });
  document.addEventListener('keydown', noteInput, { capture: true });

  const browserFetch = window.fetch;
  window.fetch = async (input, options?: SentOptions) => {
    const sent = input instanceof Request ? input : null;
    const path = servicePath(sent?.url ?? String(input));
    const method = (options?.method ?? sent?.method ?? 'GET').toUpperCase();
    const startedAt = Date.now();

    const report = (status: number | null) => {
      if (path === null || isBackgroundPath(path)) return;
      if (startedAt - lastInput > OWN_REQUEST_MS || !navigator.onLine) return;
      const isLost = options?.isLost?.(status);
      const detail = { path, method, status: isLost ? null : status, isLost };
      window.dispatchEvent(new CustomEvent('qv-server-error', { detail }));
    };
    try {
      const response = await browserFetch.call(window, input, options);
      if (response.status >= 500) report(response.status);
      return response;
    } catch (failure) {
      if (!(failure instanceof Error && failure.name === 'AbortError')) report(null);
      throw failure;
    }
  };
}

/** The path without its query, or null for an address of another host. */
function servicePath(address: string): string | null {
  if (!address.startsWith(API_BASE_URL)) return null;
  const rest = address.slice(API_BASE_URL.length);
  // Another host's name may go on from the service's: "service.example" and "service.example.net".
  if (rest && !/^[/?]/.test(rest)) return null;
  return rest.split('?')[0] || '/';
}

function isBackgroundPath(path: string): boolean {
  return BACKGROUND_PATHS.some((polled) => path === polled || path.startsWith(`${polled}/`));
}
