/*
 * Draws a colour legend and, per agent, the share of repeated calls with one bar split into
 * segments. Legend and segments get their colours by position from the same list, so the service's
 * distribution has to come in the order of the legend. The card keeps no state and computes no
 * share itself.
 */
import { Card } from '#app/dashboards/dashboard/card.tsx';
import { CALL_BUCKETS, CALL_PATTERN_COLORS, type CallingAgent } from './records.ts';

/** How often the agents call the same number again. */
export function CallingPatternCard({ agents }: { agents: readonly CallingAgent[] }) {
  return (
    <Card title="Calling Pattern — by Agent">
      <ul className="mb-3 flex flex-wrap gap-x-4 gap-y-1 text-slate-600 text-xs">
        {CALL_BUCKETS.map((bucket, index) => (
          <li key={bucket} className="flex items-center gap-1.5">
            <span aria-hidden className="size-2 rounded-full" style={{ background: CALL_PATTERN_COLORS[index] }} />
            {bucket}
          </li>
        ))}
      </ul>
      <ul className="flex flex-col gap-3">
        {agents.map(({ agentId, agentName, callingPattern }) => (
          <li key={agentId}>
            <p className="mb-1 flex justify-between gap-2">
              <span className="min-w-0 break-words font-medium">{agentName}</span>
              <span className="text-slate-600 text-xs">{callingPattern.repeatCallRate}% repeat</span>
            </p>
            <div className="flex h-3 overflow-hidden rounded-full bg-slate-100">
              {callingPattern.distribution.map(({ bucket, pct = 0, count }, index) => {
                // A bucket without a percentage counts as 0 and gets no segment, but its place
                // still counts. With 60, 0 and 40 percent, two segments are drawn, in the first
                // and the third colour, so they still match the legend.
                const text = `${bucket}: ${pct}% (${count})`;
                return (
                  pct > 0 && (
                    <span
                      key={bucket}
                      role="img"
                      aria-label={text}
                      title={text}
                      style={{ width: `${pct}%`, background: CALL_PATTERN_COLORS[index] }}
                    />
                  )
                );
              })}
            </div>
          </li>
        ))}
      </ul>
    </Card>
  );
}
