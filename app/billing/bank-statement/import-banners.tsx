import { X } from 'lucide-react';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { StatementImportResult } from './records.ts';
import type { FileImport } from './use-import.ts';

/** What came of the last import. */
export function ImportBanners({ fileImport: { result, problem, close } }: { fileImport: FileImport }) {
  const closeButton = (
    <IconButton label="Close" onClick={close}>
      <X className="size-4" aria-hidden />
    </IconButton>
  );
  if (problem) {
    return (
      <Notice tone="error" actions={closeButton}>
        {problem}
      </Notice>
    );
  }
  if (result === undefined) return null;
  return (
    <Notice tone="success" actions={closeButton}>
      {result ? <Counts result={result} /> : 'Import complete'}
    </Notice>
  );
}

function Counts({ result: { imported, skipped, summary } }: { result: StatementImportResult }) {
  const matched = [
    `Matched payments: ${summary?.matched_payment ?? 0}`,
    `Vendors: ${summary?.matched_vendor ?? 0}`,
    `Expenses: ${summary?.matched_expense ?? 0}`,
    `Needs review: ${summary?.manual_review ?? 0}`,
  ];
  return (
    <>
      <p className="font-semibold">{`Import complete — ${imported ?? 0} new transactions`}</p>
      <p>{`${skipped ?? 0} rows skipped (already imported) · ${matched.join(' · ')}`}</p>
    </>
  );
}
