import { getStoredUser } from '#app/foundation/session/session.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { late } from '#app/foundation/ui/late.tsx';
import { useBrowserValue } from '#app/foundation/ui/use-browser-value.ts';

const AgentStatsCard = late(async () => (await import('./agent-stats-card.tsx')).AgentStatsCard);

/** Who called how much, how it ended, and the leads that each agent holds. Only the sales desk sees it. */
export function AgentCallStats({ className }: { className?: string }) {
  const isAllowed = useBrowserValue(() => ['ADMIN', 'SALES_AGENT'].includes(getStoredUser()?.role ?? ''), undefined);
  return (
    isAllowed !== false && (
      // As high as the figures of one agent, so that what stands below stays where it is when they come.
      <div className={classNames('min-h-29.5 min-w-0 desk:max-xl:min-h-33.5 phone:min-h-57.5', className)}>
        {isAllowed && <AgentStatsCard />}
      </div>
    )
  );
}
