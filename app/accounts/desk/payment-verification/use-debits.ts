import { useCallback } from 'react';
import { useDeskLoad } from '#app/accounts/desk/use-desk-list.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import type { FailedAnswer } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { settleDecision } from '#app/foundation/ui/forms/decide-row.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { type Debit, debitName, type PaymentVerificationEntry, readDebit } from './records.ts';

export const HISTORY_PATH = '/accounts/payment-verification-history';

type Entries = PaymentVerificationEntry[];

export type Debits = ReturnType<typeof useDebits>;

/** The debits that aren't verified yet, and how accepted writes come into the list. */
export function useDebits(isOpen: boolean) {
  const list = useDeskLoad('/accounts/payment-verification', {
    area: 'Payment verification',
    isOpen,
    accept: readDebits,
  });
  // The other tab loads it; this one adds to it.
  const history = useServiceData(HISTORY_PATH, { enabled: false, on401: 'refuse', accept: readDebits });
  const { change, reload } = list;
  const { change: changeHistory } = history;

  /** Lays the answers of writes over their entries. Where one came without its entry, the list is asked for. */
  const replace = useCallback(
    async (answers: readonly PaymentVerificationEntry[]) => {
      const written = new Map(readRecords(answers).map((entry) => [entry.id, entry]));
      change((rows) => asList(rows).map((row) => written.get(row.id) ?? row));
      if (written.size < answers.length) await reload();
    },
    [change, reload],
  );

  const moveToHistory = useCallback(
    (ids: readonly string[], answers: readonly PaymentVerificationEntry[]) => {
      change((rows) => asList(rows).filter(({ id }) => !ids.includes(id)));
      changeHistory((rows) => [...asList(rows), ...readRecords(answers)]);
    },
    [change, changeHistory],
  );

  /** Says why a write failed, and reads the list anew: someone else may have decided about the debit. */
  const tellFailure = async (debit: Debit, answer: FailedAnswer, otherwise: string) => {
    const title = debitName(debit);
    if (answer.status === null) showFailure(answer, otherwise, title);
    await settleDecision(answer, debit.id, list, ({ message }) => message || otherwise, title);
  };

  /**
   * Sends one of its boxes, or what is decided about it once `checkRows` has found it unchanged. `isDone` is asked of the
   * debit as it stands after a lost answer; undefined has left the list.
   */
  const patch = (id: string, action: string, isDone: (debit: Debit | undefined) => boolean, json?: object) =>
    sendChoice<PaymentVerificationEntry>(`/accounts/payment-verification/${encodeURIComponent(id)}/${action}`, {
      json,
      on401: 'refuse',
      wasDone: async () => {
        const { data } = await reload();
        return data && isDone(data.find((debit) => debit.id === id));
      },
    });

  return { list, replace, moveToHistory, patch, tellFailure };
}

export const readDebits = (entries: Entries) => asList(entries).map(readDebit);
