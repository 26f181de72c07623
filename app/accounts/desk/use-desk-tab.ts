import { useEffect, useState } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { tabToOpen } from './desk-tabs.ts';

const TAB_KEY = 'accounts_active_tab';

/**
 * The open tab; null in the first view, which is the same for everybody. A link can name it, also one that is followed
 * while the desk is open, and the device remembers it.
 */
export function useDeskTab(): [tab: string | null, setTab: (tab: string) => void] {
  const isAlive = useIsAlive();
  const { key, search } = useLocation();
  const navigate = useNavigate();
  const [tab, setTab] = useState<string | null>(null);
  const [lastKey, setLastKey] = useState<string | null>(null);
  if (isAlive && key !== lastKey) {
    setLastKey(key);
    setTab(tabToOpen(new URLSearchParams(search).get('tab'), readStored(TAB_KEY)));
  }

  useEffect(() => {
    if (tab !== null) writeStored(TAB_KEY, tab);
  }, [tab]);

  const choose = (next: string) => {
    setTab(next);
    const query = new URLSearchParams(search);
    if (!query.has('tab')) return;
    // Or the page would open on the link's tab again when it is loaded anew.
    query.set('tab', next);
    navigate({ search: `?${query}` }, { replace: true, preventScrollReset: true });
  };
  return [tab, choose];
}
