import { useEffect, useEffectEvent, useState } from 'react';
import { dialer } from '#app/foundation/native/call-manager.ts';
import type { DialerPermissions } from '#app/foundation/native/call-manager-plugin.ts';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';

/** What the phone allows the auto dialer, looked up again whenever the user comes back. */
export function useDialerPermissions() {
  const [perms, setPerms] = useState<DialerPermissions | null>(null);
  const [error, setError] = useState('');

  async function learn(ask: () => Promise<DialerPermissions>, failure: string): Promise<void> {
    try {
      setPerms(await ask());
      setError('');
    } catch (cause) {
      setError(`${failure}: ${cause instanceof Error ? cause.message : String(cause)}`);
    }
  }
  const check = () => learn(dialer.checkPermissions, 'Could not check dialer permissions');
  const request = () => learn(dialer.requestPermissions, 'Permission request failed');

  const look = useEffectEvent(check);
  useEffect(() => {
    const lookWhenVisible = () => {
      if (isPageVisible()) look();
    };
    look();
    return watchAppReturn(lookWhenVisible);
  }, []);

  return { perms, error, check, request };
}
