import { useState } from 'react';
import type { RemittanceImportResult, RemittanceSource } from '#app/dispatch/remittance/records.ts';
import { failureText, request } from '#app/foundation/service/request.ts';

type ImportOptions = {
  onImported: (result: RemittanceImportResult) => void;
  /** It may have been imported all the same: the list of imports tells. */
  onLost: () => unknown;
};

/** What is chosen for the next import, and what came of the last one. It outlives the closed panel. */
export function useImport({ onImported, onLost }: ImportOptions) {
  const [source, setSource] = useState<RemittanceSource>('BIGSHIP');
  const [remittanceFile, setRemittanceFile] = useState<File | null>(null);
  const [deliveredFile, setDeliveredFile] = useState<File | null>(null);
  const [isImporting, setIsImporting] = useState(false);
  const [failure, setFailure] = useState('');
  const [result, setResult] = useState<RemittanceImportResult | null>(null);

  const importRemittance = async () => {
    if (!remittanceFile || isImporting) return;
    setIsImporting(true);
    setFailure('');
    setResult(null);
    const answer = await request<RemittanceImportResult | null>('/remittance/import', {
      form: importForm(source, remittanceFile, deliveredFile),
      on401: 'refuse',
    });
    setIsImporting(false);
    if (!answer.ok) {
      if (answer.isLost) onLost();
      return setFailure(failureText(answer, 'Import failed'));
    }
    setRemittanceFile(null);
    setDeliveredFile(null);
    const imported = { ...NOTHING_IMPORTED, ...answer.body };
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
    isImporting,
    failure,
    result,
    closeResult: () => setResult(null),
    importRemittance,
  };
}

export type Import = ReturnType<typeof useImport>;

const NOTHING_IMPORTED: RemittanceImportResult = {
  sessionId: '',
  totalInFile: 0,
  matched: 0,
  needsReview: 0,
  duplicate: 0,
  retroactivelyMatched: 0,
};

/** The service reads the fields in this order. */
function importForm(source: RemittanceSource, remittanceFile: File, deliveredFile: File | null): FormData {
  const form = new FormData();
  form.append('source', source);
  form.append('remittanceFile', remittanceFile);
  if (deliveredFile) form.append('deliveredOrdersFile', deliveredFile);
  return form;
}
