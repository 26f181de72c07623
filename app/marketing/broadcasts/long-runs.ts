import { lastingState } from '#app/foundation/service/lasting-state.ts';

/*
 * What goes to thousands of people takes the service minutes, and goes on when the page is left. So what is under way
 * stands here, where the page finds it again: nothing is sent a second time beside itself.
 */
const underWay = lastingState<ReadonlySet<string>>(new Set());

/** As `useBusy`, for the whole marketing desk and however often that is opened meanwhile. */
export function useLongRuns() {
  const keys = underWay.useLatest();
  return { run, isBusy: (key: string) => keys.has(key) };
}

async function run(key: string, action: () => Promise<unknown>): Promise<void> {
  if (underWay.get().has(key)) return;
  underWay.change((keys) => new Set([...keys, key]));
  try {
    await action();
  } finally {
    underWay.change((keys) => new Set([...keys].filter((other) => other !== key)));
  }
}
