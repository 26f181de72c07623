import { useEffect, useState } from 'react';
import { useMatches } from 'react-router';
import { API_BASE_URL } from '#app/foundation/settings.ts';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';

/*
 * What a page is opened for is asked before its scripts have come: a few lines in the document send its first request, and
 * `request` hands their answer to the screen that asks for the same path. The page's module names it, where it is the
 * same for everybody and every day:
 *
 *     export const handle = { firstPath: '/orders?page=1' };
 */

type FirstRequest = {
  path: string;
  token: string;
  answer: Promise<Response>;
  isTaken: boolean;
  isOver: boolean;
};

declare global {
  interface Window {
    firstRequest?: FirstRequest;
  }
}

/**
 * An address with a query opens something else. A failure is nobody's: the screen then asks by itself. The browser gathers
 * the answer while the page is busy with its scripts. Written without the characters that HTML would escape.
 */
const ASK = `try {
  const { path } = document.currentScript.dataset, token = localStorage.getItem(\`quenvale_token\`);
  if (token && !location.search) {
    const headers = { [\`Content-Type\`]: \`application/json\`, Authorization: \`Bearer \` + token };
    const gather = async function (answer) { return new Response(await answer.blob(), answer) };
    const answer = fetch(\`${API_BASE_URL}\` + path, { headers }).then(gather);
    window.firstRequest = { path, token, isTaken: false, isOver: false, answer };
    answer.catch(function () {});
  }
} catch {}`;

/** Stands in the document that the build writes, before the styles: a script after them would wait for them. */
export function AskFirst() {
  const isFirstView = useBrowserValue(() => false, true);
  const { firstPath } = (useMatches().at(-1)?.handle ?? {}) as { firstPath?: string };
  return isFirstView && firstPath && <script data-path={firstPath}>{ASK}</script>;
}

/** The screen has got its answer, and shows it next. */
let isServed = () => {};
const served = new Promise<void>((resolve) => {
  isServed = resolve;
});

/** The answer to a read that was sent before the page came alive: once, to the same user, and only a good one. */
export async function takeFirstAnswer(path: string, authorization: string | undefined): Promise<Response | null> {
  const first = typeof window === 'undefined' ? undefined : window.firstRequest;
  if (!first || first.isTaken || first.path !== path || authorization !== `Bearer ${first.token}`) return null;
  first.isTaken = true;
  const response = await first.answer.catch(() => null);
  setTimeout(isServed);
  return response?.ok ? response : null;
}

/** The longest that others hold back for it. */
const PATIENCE_MS = 1000;

/** Ends when the page has its first answer, so that all that nobody came for may follow. */
export async function firstAnswered(): Promise<void> {
  const first = typeof window === 'undefined' ? undefined : window.firstRequest;
  if (!first || first.isOver) return;
  const lostPatience = new Promise((resolve) => {
    setTimeout(resolve, PATIENCE_MS);
  });
  await Promise.race([served, lostPatience]);
  first.isOver = true;
}

/** The same for what is drawn: true once the page has also had the time to show its answer. */
export function useFirstShown(): boolean {
  const [isShown, setShown] = useState(() => typeof window !== 'undefined' && window.firstRequest?.isOver !== false);
  useEffect(() => {
    const end = () => {
      // Nobody has asked for it, and whoever does later wants to know how things are then.
      if (window.firstRequest) window.firstRequest.isTaken = true;
      setShown(true);
    };
    firstAnswered().then(() => whenIdle(end));
  }, []);
  return isShown;
}

/** Once the browser has nothing else to do. Some on phones can't tell. */
export function whenIdle(action: () => void): void {
  if (window.requestIdleCallback) window.requestIdleCallback(action, { timeout: 500 });
  else setTimeout(action, 100);
}
