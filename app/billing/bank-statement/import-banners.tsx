/*
 * Shows one closable notice about an import: the problem if there is one, or else the success with
 * its counts. Closing either goes through the same close of the import.
 */
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import type { StatementImportResult } from './records.ts';
import type { FileImport } from './use-import.ts';

/** What came of the last import. */
export function ImportBanners({ fileImport: { result, problem, close } }: { fileImport: FileImport }) {
  if (problem) {
    return (
      <ClosableNotice tone="error" onClose={close}>
        {problem}
      </ClosableNotice>
    );
  }
  // Undefined means there is nothing to tell, while another empty result, such as null, still
  // reports a completed import, only without counts.
  if (result === undefined) return null;
  return (
    <ClosableNotice tone="success" onClose={close}>
      {result ? <Counts result={result} /> : 'Import complete'}
    </ClosableNotice>
  );
}

function Counts({ result: { imported, skipped, summary } }: { result: StatementImportResult }) {
  // A count that is missing, or a missing summary, shows as 0.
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
