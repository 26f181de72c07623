import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { lastingState } from './lasting-state.ts';

/*
 * What takes the service long goes on when the page is left. So what is under way stands here, where the page finds it
 * again: nothing is sent a second time beside itself.
 */
const underWay = lastingState<ReadonlySet<string>>(new Set());

/**
 * As `useBusy`, for what must not begin again while it runs, however often its page is left and opened meanwhile: messages
 * to many customers, an import, a payment. Who comes back finds the button busy. `area` tells its keys from those of other
 * screens; a key names the record or the file, where each may run beside the others.
 *
 *     const { run, isBusy } = useLongRuns('vendor payments');
 *     <Button busy={isBusy(vendor.id)} onClick={() => run(vendor.id, () => pay(vendor))}>
 */
export function useLongRuns(area: string) {
  const running = underWay.useLatest();
  const run = useCallback((key: string, action: () => Promise<unknown>) => runOnce(`${area}: ${key}`, action), [area]);
  const isBusy = useCallback(
    (key?: string) =>
      key === undefined ? [...running].some((other) => other.startsWith(`${area}: `)) : running.has(`${area}: ${key}`),
    [running, area],
  );
  return { run, isBusy };
}

/**
 * For a page that may be opened while something of an earlier visit still runs: calls back once that has ended, since what
 * it changed was read before.
 */
export function useEarlierRun(isRunning: boolean, onEnd: () => unknown): void {
  const [isFollowing, setIsFollowing] = useState(isRunning);
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (!isFollowing || isRunning) return;
    setIsFollowing(false);
    end();
  }, [isFollowing, isRunning]);
}

async function runOnce(key: string, action: () => Promise<unknown>): Promise<void> {
  if (underWay.get().has(key)) return;
  underWay.change((keys) => new Set([...keys, key]));
  try {
    await action();
  } finally {
    underWay.change((keys) => new Set([...keys].filter((other) => other !== key)));
  }
}
