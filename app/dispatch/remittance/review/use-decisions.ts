import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { OPENS_LOGIN } from '#app/dispatch/remittance/remittance-request.ts';
import { decideRemittance } from '#app/dispatch/remittance/rows/decide-remittance.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';

/** Gives rows their order or sets them aside, each once. `onDecided` hears of a row that has left the list. */
export function useDecisions(rows: Rows, overview: Overview, onDecided: (id: string) => void) {
  const { run, isBusy } = useBusy();

  const decide = (row: RemittanceRecord, decision: 'match' | 'reject', json: object, failed: string) =>
    run(row.id, async () => {
      const path = `/remittance/records/${encodeURIComponent(row.id)}/${decision}`;
      const send = () => sendChoice(path, { json, ...OPENS_LOGIN });
      const hasLeft = await decideRemittance(row, 'NEEDS_REVIEW', rows, failed, send);
      if (hasLeft) onDecided(row.id);
      await overview.reload();
    });

  return {
    matchRemittanceRecord: (row: RemittanceRecord, orderId: string) =>
      decide(row, 'match', { orderId }, 'Failed to match order'),
    rejectRemittanceRecord: (row: RemittanceRecord, reason: string) =>
      decide(row, 'reject', { note: reason }, 'Failed to reject row'),
    isBusy,
  };
}

export type Decisions = ReturnType<typeof useDecisions>;
