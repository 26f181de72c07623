/*
 * Reads the day's call figures from the service's answer and shows them as three cards. A figure
 * that couldn't be read is null and appears as a dash, so it can't be mistaken for a real 0.
 */
import type { DialerSessionStats } from '#app/business/calls/dialer.ts';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';

type Counts = Record<keyof DialerSessionStats, number | null>;

export function readCounts(stats: DialerSessionStats | null): Counts {
  return {
    callsMade: readAmount(stats?.callsMade),
    autoDialerCalls: readAmount(stats?.autoDialerCalls),
    manualCalls: readAmount(stats?.manualCalls),
    connected: readAmount(stats?.connected),
    talkTimeSec: readAmount(stats?.talkTimeSec),
  };
}

/** What the agent has done today. */
export function CallCounters({ counts }: { counts: Counts | undefined }) {
  // Undefined counts, as before the first load, take the same path as figures that are null.
  const { callsMade = null, autoDialerCalls = null, manualCalls = null, connected = null } = counts ?? {};
  const talkTimeSec = counts?.talkTimeSec ?? null;
  // Needs both halves, compared with null so that 0 counts: "Auto 0 · Manual 3" is shown.
  const parts = autoDialerCalls !== null && manualCalls !== null && `Auto ${autoDialerCalls} · Manual ${manualCalls}`;
  return (
    <FigureCards
      className="grid-cols-[4fr_3fr_3fr]"
      figures={[
        // The line under the figure has its place from the start.
        { label: 'Calls today', value: String(callsMade ?? '–'), note: parts || '\u00a0' },
        { label: 'Connected', value: String(connected ?? '–') },
        { label: 'Talk time', value: talkTimeSec === null ? '–' : talkTimeText(talkTimeSec) },
      ]}
    />
  );
}

/** "1h 5m", "5m 12s" */
function talkTimeText(seconds: number): string {
  // 3900 seconds are 65 minutes, shown as "1h 5m"; 312 seconds give "5m 12s". From 3600 on the
  // seconds are dropped.
  const minutes = Math.floor(seconds / 60);
  return seconds >= 3600 ? `${Math.floor(minutes / 60)}h ${minutes % 60}m` : `${minutes}m ${Math.floor(seconds % 60)}s`;
}
