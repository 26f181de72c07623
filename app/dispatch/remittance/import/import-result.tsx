/*
 * Shows the counts of a finished import in a notice that the user can close; the counts and the
 * closing both belong to the caller.
 */
import type { RemittanceImportResult } from '#app/dispatch/remittance/records.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';

/** What came of the last import. */
export function ImportResult({ result, onClose }: { result: RemittanceImportResult; onClose: () => void }) {
  // The last line depends on `fixed`: at 0 it is left out, at 1 it speaks of a "row", and from 2
  // on of "rows".
  const { totalInFile, matched, needsReview, duplicate, retroactivelyMatched: fixed } = result;
  return (
    <ClosableNotice tone="success" onClose={onClose}>
      <strong>Import complete — {formatNumber(totalInFile)} rows processed</strong>
      <p>
        {`Matched (ready to post): ${formatNumber(matched)} · Needs review: ${formatNumber(needsReview)} · Already imported: ${formatNumber(duplicate)}`}
      </p>
      {fixed > 0 && (
        <p>
          {`Also fixed ${formatNumber(fixed)} previously "Unknown receiver / no mobile" ${fixed > 1 ? 'rows' : 'row'} from earlier imports, using this file's data.`}
        </p>
      )}
    </ClosableNotice>
  );
}
