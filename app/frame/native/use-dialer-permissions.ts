import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { dialer } from '#app/foundation/native/call-manager.ts';
import type { DialerPermissions } from '#app/foundation/native/call-manager-plugin.ts';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';

type Found = { perms: DialerPermissions | null; error: string };

/** What the phone allows the auto dialer, looked up again whenever the user comes back. */
export function useDialerPermissions() {
  const [found, setFound] = useState<Found>({ perms: null, error: '' });
  const newestCheck = useRef(0);

  async function check(): Promise<void> {
    const thisCheck = ++newestCheck.current;
    const answer = await ask(dialer.checkPermissions, 'Could not check dialer permissions');
    if (thisCheck === newestCheck.current) setFound(answer);
  }
  async function request(): Promise<void> {
    const answer = await ask(dialer.requestPermissions, 'Permission request failed');
    // A check still on its way may have looked before the user allowed anything.
    newestCheck.current++;
    setFound(answer);
  }

  const look = useEffectEvent(check);
  useEffect(() => {
    const lookWhenVisible = () => {
      if (isPageVisible()) look();
    };
    look();
    return watchAppReturn(lookWhenVisible);
  }, []);

  return { ...found, check, request };
}

async function ask(question: () => Promise<DialerPermissions>, failure: string): Promise<Found> {
  try {
    return { perms: await question(), error: '' };
  } catch (cause) {
    return { perms: null, error: `${failure}: ${thrownText(cause)}` };
  }
}
