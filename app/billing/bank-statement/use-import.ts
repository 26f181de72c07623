/*
 * Sends one file to the service and keeps either its result or the text of its failure. The run is
 * registered with the statement's long runs, and the statement is told of new lines before the
 * result is shown.
 */
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import type { StatementImportResult } from './records.ts';
import type { Statement } from './use-statement.ts';

export type FileImport = ReturnType<typeof useImport>;

/** Brings a statement file of the bank into the system. What came of it stands on the page until the next one. */
export function useImport(statement: Statement) {
  // Undefined means that there is nothing to show, null that an import succeeded with an empty
  // answer.
  const [result, setResult] = useState<StatementImportResult | null>();
  const failure = useFailure();
  const { run, isBusy } = statement.runs;
  const close = () => {
    setResult(undefined);
    failure.clear();
  };

  const send = async (file: File) => {
    close();
    const form = new FormData();
    form.append('file', file);
    const answer = await request<StatementImportResult | null>('/bank-statement/import', { form, on401: 'refuse' });
    // A lost answer counts as an import as well, as the lines may have come in. Without an account
    // number '' is passed, which leaves the chosen account as it is.
    if (answer.ok || answer.isLost) statement.tellImport((answer.ok && answer.body?.accountNumber) || '');
    if (answer.ok) setResult(answer.body);
    else failure.tell(`Import of ${file.name}`, failureText(answer, 'Import failed'));
  };
  return {
    result,
    problem: failure.text,
    isRunning: isBusy('import'),
    start: (file: File) => run('import', () => send(file)),
    close,
  };
}
