/*
 * Asks the dialer for its permissions and keeps the last answer and the last failure in state for
 * a screen. `check` and `request` both go through `learn`, so an answer from either replaces
 * `perms` and clears `error`. In the native app an effect checks at once and again whenever the
 * page turns visible.
 */
import { useCallback, useEffect, useState } from 'react';
import { dialer } from './call-manager.ts';
import type { DialerPermissions } from './call-manager-plugin.ts';
import { useIsNativeApp } from './use-is-native-app.ts';
import { isPageVisible } from './watch-app-return.ts';

/** What the phone allows the auto dialer, looked up again whenever the user comes back. Nothing in a browser. */
export function useDialerPermissions() {
  const isNative = useIsNativeApp();
  const [perms, setPerms] = useState<DialerPermissions | null>(null);
  const [error, setError] = useState('');

  // Catches what `ask` throws, so the effect may drop the promise. After a failure `perms` keeps
  // the last known answer beside the new `error`.
  const learn = useCallback(async (ask: () => Promise<DialerPermissions>, failure: string) => {
    try {
      setPerms(await ask());
      setError('');
    } catch (cause) {
      setError(`${failure}: ${cause instanceof Error ? cause.message : String(cause)}`);
    }
  }, []);
  // Must stay the same function between renders: the effect depends on it, and a new one each time
  // would check again after every answer.
  const check = useCallback(() => learn(dialer.checkPermissions, 'Could not check dialer permissions'), [learn]);
  const request = useCallback(() => learn(dialer.requestPermissions, 'Permission request failed'), [learn]);

  useEffect(() => {
    if (!isNative) return;
    const checkWhenVisible = () => {
      if (isPageVisible()) check();
    };
    check();
    document.addEventListener('visibilitychange', checkWhenVisible);
    return () => document.removeEventListener('visibilitychange', checkWhenVisible);
  }, [isNative, check]);

  return { perms, error, check, request };
}
