import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { firstAnswered, whenIdle } from '#app/foundation/service/first-request.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { addProblem } from '#app/foundation/ui/messages/problems.ts';
import { watchWaiting, whenGoneOn } from '#app/foundation/ui/page/gone-on.ts';
import { whenTypingRests } from '#app/foundation/ui/page/typing.ts';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { Boundary, notDrawn } from './boundary.tsx';
import { newVersion } from './new-version.ts';

const NOT_LOADED = {
  key: 'late',
  kind: 'page',
  title: "Couldn't open this — check your internet connection.",
  detail: 'If it keeps happening, save what you can and load the page again.',
  ttlMs: 20_000,
};
const RETRY_MS = 1000;

/** The longest that one waits for a file before being told. */
const PATIENCE_MS = 8000;

type LateOptions<Props> = {
  /** For what only some devices need and nobody opens: it is fetched when it is drawn, and fails in silence. */
  unasked?: boolean;
  /** For what is always drawn and opens only at times: what closes it then, else null. */
  closeOf?: (props: Props) => (() => void) | null | undefined;
};

/**
 * A component whose code comes after the page: dialogs, menus and panels, which nobody sees at first.
 * The code is fetched when the page has come to rest, so that the first use is as quick as any other.
 *
 *     export const PhoneMenu = late(async () => (await import('#app/foundation/ui/phone-menu.tsx')).PhoneMenu);
 *
 * What has an `onClose` opens only while one waits for it: who presses or types something else meanwhile has gone on.
 */
export function late<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { unasked = false, closeOf = onCloseOf }: LateOptions<Props> = {},
): ComponentType<Props> {
  let Loaded: ComponentType<Props> | null = null;
  const start = fetchLater(async () => {
    Loaded = await load();
  }, unasked);

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each module, never while drawing.
  return function Late(props: Props) {
    // In a page that is just coming alive it isn't there yet, however early its code came: the first view lacks it.
    const Component = useBrowserValue(() => Loaded, null);
    const [, redraw] = useState<unknown>();
    const close = closeOf(props);
    const isWindow = Boolean(close);
    /** Nobody waits for it: it is closed. */
    const isIdle = unasked || close === null;
    const giveUp = useEffectEvent(() => close?.());
    useEffect(() => (Component || isIdle ? undefined : whenGoneOn(() => giveUp())), [Component, isIdle]);
    useEffect(() => {
      if (Component) return;
      let isGone = false;
      const isAwaited = watchWaiting();
      const draw = async () => {
        if (unasked) await firstAnswered();
        for (let attempt = 1; !isGone; attempt++) {
          await start();
          if (!Loaded && (await newVersion.isOut?.()) && !isGone) {
            if (isIdle) return;
            if (isWindow) {
              await newVersion.load?.(() => !isGone);
              return isGone || giveUp();
            }
            newVersion.loadUnasked?.(isAwaited);
            Loaded = newVersion.LostPart as ComponentType<Props>;
          }
          if (Loaded) return whenTypingRests(() => redraw({}));
          if (attempt === 1 && !isGone && !isIdle) addProblem(NOT_LOADED);
          await wait(attempt * RETRY_MS);
        }
      };
      draw();
      return () => {
        isGone = true;
      };
    }, [Component, isIdle, isWindow]);
    const fail = close ? () => failToOpen(close) : undefined;
    return (
      Component && (
        <Boundary view={String(isIdle)} onFail={unasked ? () => {} : fail}>
          <Component {...props} />
        </Boundary>
      )
    );
  };
}

/**
 * The same for what only a press needs, as the checks before an order is sent:
 *
 *     const loadSending = lateCode(() => import('#app/foundation/ui/send.ts'));
 *     const code = await loadSending();
 *     if (code) await code.send(order);
 *
 * Null where it couldn't be loaded, which was told then.
 */
export function lateCode<Code>(load: () => Promise<Code>): () => Promise<Code | null> {
  let loaded: Code | null = null;
  const start = fetchLater(async () => {
    loaded = await load();
  });
  return async () => {
    await start();
    if (loaded) return loaded;
    if (await newVersion.isOut?.()) await newVersion.load?.();
    else addProblem(NOT_LOADED);
    return null;
  };
}

/** Fetches once, at the latest when asked to; what failed, when asked again. */
function fetchLater(load: () => Promise<void>, unasked = false): () => Promise<void> {
  let loading: Promise<void> | null = null;
  const start = () => {
    loading ??= load().catch(() => {
      // Without a network, or after a new version has replaced the files.
      loading = null;
    });
    return Promise.race([loading, wait(PATIENCE_MS)]);
  };
  const startAtRest = async () => {
    await start();
    // Better now than under the hand of who needs it.
    if (!loading) newVersion.loadUnasked?.();
  };
  if (typeof window !== 'undefined' && !unasked) whenAtRest(startAtRest);
  return start;
}

/** What lies over the page closes and a message says why; a tab or card says it in its place. */
function failToOpen(close: () => void): void {
  close();
  showMessage(notDrawn());
}

function onCloseOf({ onClose }: { onClose?: unknown }): (() => void) | undefined {
  return typeof onClose === 'function' ? () => onClose() : undefined;
}

function wait(ms: number): Promise<void> {
  return new Promise((resolve) => {
    setTimeout(resolve, ms);
  });
}

function whenAtRest(start: () => void): void {
  const startSoon = async () => {
    // While it waits for what the person came for, the page only seems to rest.
    await firstAnswered();
    whenIdle(start);
  };
  if (document.readyState === 'complete') startSoon();
  else window.addEventListener('load', startSoon, { once: true });
}
