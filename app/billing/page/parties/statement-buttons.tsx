/*
 * Renders three buttons for one party: Edit opens the details form through the ledger, and the
 * other two download the statement as a PDF or as a workbook. The PDF is asked for by a path with
 * the customer's id, while the workbook is made from the statement already at hand. Both downloads
 * go through one useBusy under the separate keys 'pdf' and 'workbook', so each button shows its
 * own progress.
 */
import { FileDown, Lock, Pencil, Sheet } from 'lucide-react';
import { downloadServicePdf } from '#app/billing/pdf/service-pdf.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { missWriter } from '#app/foundation/ui/files/download.ts';
import { useFocusAfter } from '#app/foundation/ui/windows/focus-back.ts';
import { downloadPartyStatementXlsx } from './download-party-statement.ts';
import { editHint } from './party-texts.ts';
import type { PartyStatement } from './records.ts';
import type { PartyLedger } from './use-party-ledger.ts';

type StatementButtonsProps = { ledger: PartyLedger; statement: PartyStatement; compact: boolean };

/** What can be done with a party and its statement. */
export function StatementButtons({ ledger, statement, compact }: StatementButtonsProps) {
  const { edit, startPartyEdit } = ledger;
  const { customer, editLock } = statement;
  const { run, isBusy } = useBusy();
  const editButton = useFocusAfter(edit !== null);
  // Without an editLock the pencil is shown, yet the button is disabled all the same, because a
  // missing lock doesn't count as leave to edit.
  const EditGlyph = editLock && !editLock.canEdit ? Lock : Pencil;
  // The id is encoded so that it stays one segment of the path: 'a/b' becomes 'a%2Fb'.
  const pdfPath = `/billing/parties/${encodeURIComponent(customer.id)}/statement/pdf`;

  const saveWorkbook = async () => {
    try {
      await downloadPartyStatementXlsx(statement);
    } catch {
      // The failure ends here, so run sees a rejection only if missWriter itself rejects.
      await missWriter();
    }
  };

  return (
    <div className={compact ? 'grid w-full grid-cols-3 gap-2' : 'flex flex-wrap gap-2'}>
      <Button
        small
        ref={editButton}
        title={editHint(editLock)}
        disabled={edit !== null || !editLock?.canEdit}
        onClick={() => startPartyEdit(statement)}
      >
        <EditGlyph className="size-4" aria-hidden />
        Edit
      </Button>
      <Button
        small
        title="Download Statement PDF"
        busy={isBusy('pdf')}
        onClick={() => run('pdf', () => downloadServicePdf(pdfPath, `Statement_${customer.businessName}.pdf`))}
      >
        <FileDown className="size-4" aria-hidden />
        {compact ? 'PDF' : 'Download Statement PDF'}
      </Button>
      <Button small title="Download Excel" busy={isBusy('workbook')} onClick={() => run('workbook', saveWorkbook)}>
        <Sheet className="size-4" aria-hidden />
        {compact ? 'Excel' : 'Download Excel'}
      </Button>
    </div>
  );
}
