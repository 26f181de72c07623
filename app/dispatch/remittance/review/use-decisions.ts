import { remittanceRequest } from '#app/dispatch/remittance/remittance-request.ts';
import { settleRemittanceRow } from '#app/dispatch/remittance/rows/settle-remittance-row.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';

/** Gives rows their order or sets them aside, each once. `onDecided` hears of a row that has left the list. */
export function useDecisions(rows: Rows, overview: Overview, onDecided: (id: string) => void) {
  const { run, isBusy } = useBusy();

  const decide = (id: string, decision: 'match' | 'reject', json: object, failed: string) =>
    run(id, async () => {
      const path = `/remittance/records/${encodeURIComponent(id)}/${decision}`;
      const answer = await remittanceRequest(path, { method: 'PATCH', json });
      if (await settleRemittanceRow(answer, id, rows, failed)) onDecided(id);
      if (answer.status !== 401) await overview.reload();
    });

  return {
    matchRemittanceRecord: (id: string, orderId: string) => decide(id, 'match', { orderId }, 'Failed to match order'),
    rejectRemittanceRecord: (id: string, reason: string) =>
      decide(id, 'reject', { note: reason }, 'Failed to reject row'),
    isBusy,
  };
}

export type Decisions = ReturnType<typeof useDecisions>;
