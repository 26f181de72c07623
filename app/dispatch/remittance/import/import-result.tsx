import { X } from 'lucide-react';
import type { RemittanceImportResult } from '#app/dispatch/remittance/records.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

/** What came of the last import. */
export function ImportResult({ result, onClose }: { result: RemittanceImportResult; onClose: () => void }) {
  const { totalInFile, matched, needsReview, duplicate, retroactivelyMatched: fixed } = result;
  return (
    <Notice
      tone="success"
      actions={
        <IconButton label="Close" onClick={onClose}>
          <X className="size-4" aria-hidden />
        </IconButton>
      }
    >
      <strong>Import complete — {formatNumber(totalInFile)} rows processed</strong>
      <p>
        {`Matched (ready to post): ${formatNumber(matched)} · Needs review: ${formatNumber(needsReview)} · Already imported: ${formatNumber(duplicate)}`}
      </p>
      {fixed > 0 && (
        <p>
          {`Also fixed ${formatNumber(fixed)} previously "Unknown receiver / no mobile" ${fixed > 1 ? 'rows' : 'row'} from earlier imports, using this file's data.`}
        </p>
      )}
    </Notice>
  );
}
