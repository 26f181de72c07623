import type { ReconcileStatus } from '#app/business/money/bank-transactions.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { STATE_LOOKS } from './records.ts';

/** How far a line is explained. A state that is new to this page shows as it is. */
export function StateBadge({ state }: { state: ReconcileStatus }) {
  if (!Object.hasOwn(STATE_LOOKS, state)) return <Badge>{state}</Badge>;
  const { label, tone, Glyph } = STATE_LOOKS[state];
  return (
    <Badge tone={tone}>
      <Glyph className="size-3 shrink-0" aria-hidden />
      {label}
    </Badge>
  );
}
