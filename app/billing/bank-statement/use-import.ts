import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { StatementImportResult } from './records.ts';
import type { Statement } from './use-statement.ts';

export type FileImport = ReturnType<typeof useImport>;

/** Brings a statement file of the bank into the system. What came of it stands on the page until the next one. */
export function useImport(statement: Statement) {
  const [outcome, setOutcome] = useState<{ result?: StatementImportResult | null; problem?: string }>({});
  const { run, isBusy } = useBusy();

  const send = async (file: File) => {
    setOutcome({});
    const form = new FormData();
    form.append('file', file);
    const answer = await request<StatementImportResult | null>('/bank-statement/import', { form, on401: 'refuse' });
    if (answer.ok || answer.isLost) statement.tellImport((answer.ok && answer.body?.accountNumber) || '');
    setOutcome(answer.ok ? { result: answer.body } : { problem: failureText(answer, 'Import failed') });
  };
  return {
    ...outcome,
    isRunning: isBusy(),
    start: (file: File) => run('import', () => send(file)),
    close: () => setOutcome({}),
  };
}
