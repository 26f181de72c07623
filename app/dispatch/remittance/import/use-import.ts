/*
 * Keeps the choices for a remittance import, sends them and turns the answer into one result. The
 * form goes out through `sendNew`, which also gets the list of imports, so that an import whose
 * answer got lost can still be told from its row there. A success clears the files, stores the
 * result and calls `onImported`; a failure leaves the files chosen and sets the failure text.
 * `run` wraps the whole course, which gives the panel its busy mark.
 */
import { useState } from 'react';
import type { RemittanceImportResult, RemittanceSession, RemittanceSource } from '#app/dispatch/remittance/records.ts';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useEarlierRun, useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';

type ImportOptions = {
  sessions: Pick<ServiceLoad<RemittanceSession[]>, 'reload' | 'reloadIfOld'>;
  onImported: (result: RemittanceImportResult) => void;
  /** It may have been imported all the same: the list of imports tells. */
  onLost: () => unknown;
};

/** What is chosen for the next import, and what came of the last one. It outlives the closed panel. */
export function useImport({ sessions, onImported, onLost }: ImportOptions) {
  const [source, setSource] = useState<RemittanceSource>('BIGSHIP');
  const [remittanceFile, setRemittanceFile] = useState<File | null>(null);
  const [deliveredFile, setDeliveredFile] = useState<File | null>(null);
  const failure = useFailure();
  const { run, isBusy } = useLongRuns('remittance');
  // The key "import" has to be the same here, in `isImporting` and in `run`, or the busy mark
  // would not belong to this run.
  useEarlierRun(isBusy('import'), onLost);
  const [result, setResult] = useState<RemittanceImportResult | null>(null);

  const sendNew = useSendNew<RemittanceSession, Pick<RemittanceSession, 'channel' | 'fileName'>>({
    isBegun: remittanceFile !== null,
    list: sessions,
    isSent: holdsSent,
  });

  const importReports = async (file: File) => {
    // What the last attempt left is cleared first, so an old result or failure never stands beside
    // a new import that is under way.
    failure.clear();
    setResult(null);
    const form = importForm(source, file, deliveredFile);
    const sent = await sendNew({ channel: source, fileName: file.name }, () =>
      request<RemittanceImportResult | null>('/remittance/import', { form, on401: 'refuse' }),
    );
    if (!sent.ok) {
      // An import that arrived or whose answer got lost may have changed the rows, so the caller
      // is told before the failure is shown.
      if (sent.arrived || sent.isLost) onLost();
      return failure.tell(`Import of ${file.name}`, failureText(sent, 'Import failed'));
    }
    // Cleared only after a success: after a failure the same files can be sent again without
    // choosing them anew. The source stays in either case.
    setRemittanceFile(null);
    setDeliveredFile(null);
    // What is known is laid over zeroes. The answer's body comes first, then the row from the
    // list; with neither, all counts stay 0.
    const imported = { ...NOTHING_IMPORTED, ...(sent.body ?? (sent.row && resultOf(sent.row))) };
    setResult(imported);
    onImported(imported);
  };

  return {
    source,
    setSource,
    remittanceFile,
    setRemittanceFile,
    deliveredFile,
    setDeliveredFile,
    isImporting: isBusy('import'),
    failure: failure.text,
    result,
    closeResult: () => setResult(null),
    // Does nothing without a remittance file. The file is handed on as an argument, so
    // `importReports` needn't deal with null.
    importRemittance: async () => remittanceFile && run('import', () => importReports(remittanceFile)),
  };
}

export type Import = ReturnType<typeof useImport>;

/**
 * The base that gives each count a number even when only some of them are known.
 */
const NOTHING_IMPORTED: RemittanceImportResult = {
  sessionId: '',
  totalInFile: 0,
  matched: 0,
  needsReview: 0,
  duplicate: 0,
  retroactivelyMatched: 0,
};

/** What the list of imports tells of one whose answer got lost. */
function resultOf(session: RemittanceSession): Partial<RemittanceImportResult> {
  // A row with 10 found, 7 matched, 2 to review and 1 duplicate gives just those counts. It has
  // none for rows fixed in earlier imports, so that one stays 0 in the result.
  const { id: sessionId, rowsFound: totalInFile, rowsMatched, rowsNeedReview, rowsDuplicate: duplicate } = session;
  return { sessionId, totalInFile, matched: rowsMatched, needsReview: rowsNeedReview, duplicate };
}

/** The service reads the fields in this order. */
function importForm(source: RemittanceSource, remittanceFile: File, deliveredFile: File | null): FormData {
  const form = new FormData();
  form.append('source', source);
  form.append('remittanceFile', remittanceFile);
  // Left out rather than sent as null, which `FormData` would turn into the text "null".
  if (deliveredFile) form.append('deliveredOrdersFile', deliveredFile);
  return form;
}
