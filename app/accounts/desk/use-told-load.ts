import { useEffect, useRef } from 'react';
import type { AccountsTab } from './desk-tabs.ts';
import type { Loaded } from './load-failures.tsx';
import type { Desk } from './use-desk.ts';

/** By the tab. The couriers of what customers owe are a load of their own. */
type ToldLoad = AccountsTab | 'couriers';

export type TabLoads = Partial<Record<ToldLoad, Loaded & { count?: number }>>;

/**
 * For a load that a tab keeps to itself, so that the page comes without its code: tells the desk of it, which names what
 * couldn't be loaded, and shows the count on the tab.
 */
export function useToldLoad({ tellLoad }: Desk, name: ToldLoad, load: Loaded, count?: number): void {
  const { area, isOpen, error, isReloading } = load;
  const latest = useRef(load);
  useEffect(() => {
    latest.current = load;
  });
  useEffect(() => {
    const reload = () => latest.current.reload();
    tellLoad((all) => ({ ...all, [name]: { area, isOpen, error, isReloading, reload, count } }));
  }, [tellLoad, name, area, isOpen, error, isReloading, count]);
}
