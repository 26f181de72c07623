/*
 * Sends a match or a rejection for a row and brings the page up to date afterwards. Both go
 * through decide, which marks the row as busy, leaves the sending and the list to
 * decideRemittance, and then reloads the overview.
 */
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { OPENS_LOGIN } from '#app/dispatch/remittance/remittance-request.ts';
import { decideRemittance } from '#app/dispatch/remittance/rows/decide-remittance.ts';
import { hasStatus } from '#app/dispatch/remittance/rows/read-all-rows.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { DecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';

/**
 * The keys are also the last part of the request's path. The status is the one a row has once the
 * decision was carried out.
 */
const DECISIONS = {
  match: { status: 'MATCHED', outcome: 'Matched', otherwise: 'Failed to match order' },
  reject: { status: 'REJECTED', outcome: 'Rejected', otherwise: 'Failed to reject row' },
} as const;

/** Gives rows their order or sets them aside, each once. */
export function useDecisions(rows: Rows, overview: Overview, keep: DecidedRows<RemittanceRecord>['keep']) {
  const { run, isBusy } = useBusy();

  const decide = (row: RemittanceRecord, decision: keyof typeof DECISIONS, json: object) =>
    run(row.id, async () => {
      const path = `/remittance/records/${encodeURIComponent(row.id)}/${decision}`;
      const { status, outcome, otherwise } = DECISIONS[decision];
      await decideRemittance(row, 'NEEDS_REVIEW', rows, {
        // Looks the row up under its new status to learn whether the decision was done. hasStatus
        // gives null where it couldn't ask, and that must not count as done.
        send: () =>
          sendChoice(path, { json, ...OPENS_LOGIN, wasDone: async () => (await hasStatus(row, status)) === true }),
        keep: () => keep(row, outcome),
        otherwise,
      });
      // Runs after a refusal too, as decideRemittance then returns false instead of throwing.
      await overview.reload();
    });

  return {
    matchRemittanceRecord: (row: RemittanceRecord, orderId: string) => decide(row, 'match', { orderId }),
    rejectRemittanceRecord: (row: RemittanceRecord, reason: string) => decide(row, 'reject', { note: reason }),
    isBusy,
  };
}

export type Decisions = ReturnType<typeof useDecisions>;
