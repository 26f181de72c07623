import { useCallback, useState } from 'react';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';

/** How high the card was when it last had its figures: an administrator's grows with the agents. */
const HEIGHT_KEY = 'erp:call-stats-height';

const AgentStatsCard = late(async () => (await import('./agent-stats-card.tsx')).AgentStatsCard);

/** Who called how much, how it ended, and the leads that each agent holds. Only the sales desk sees it. */
export function AgentCallStats({ className }: { className?: string }) {
  const isAllowed = useBrowserValue(() => ['ADMIN', 'SALES_AGENT'].includes(getStoredUser()?.role ?? ''), undefined);
  const lastHeight = useBrowserValue(() => Number(readStored(HEIGHT_KEY)) || undefined, undefined);
  // Another user's, or that of a wider window, would leave a gap, which the next drawing closes under the hand.
  const [hasFigures, setHasFigures] = useState(false);
  const noteHeight = useCallback((height: number) => {
    writeStored(HEIGHT_KEY, String(height));
    setHasFigures(true);
  }, []);
  return (
    isAllowed !== false && (
      // What stands below stays where it is when the figures come. Without an earlier height there is room for one agent.
      <div
        style={{ minHeight: hasFigures ? undefined : lastHeight }}
        className={classNames('min-h-29.5 min-w-0 desk:max-xl:min-h-33.5 phone:min-h-57.5', className)}
      >
        {isAllowed && <AgentStatsCard onHeight={noteHeight} />}
      </div>
    )
  );
}
