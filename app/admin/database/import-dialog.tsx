import { Download, Upload } from 'lucide-react';
import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { downloadText } from '#app/foundation/ui/files/download.ts';
import { readText } from '#app/foundation/ui/files/read-file.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { sampleCsv } from './csv-import.ts';
import { importOf } from './import-run.ts';
import { tableLabel } from './records.ts';

type ImportDialogProps = { table: string; columns: readonly string[]; onImported: () => void; onClose: () => void };

/** Turns a file into records, one request a line. A second press sends only what was refused or not yet tried. */
export function ImportDialog({ table, columns, onImported, onClose }: ImportDialogProps) {
  const { useLatest, ...run } = importOf(table);
  const { file, waiting, report, isRunning } = useLatest();

  const choose = async ([chosen]: File[]) => {
    if (!chosen) return;
    const read = await readText(chosen);
    if ('problem' in read) showMessage(read.problem);
    else if (!run.open(chosen.name, read.text, columns)) {
      showMessage(`${chosen.name} has none of the columns of ${tableLabel(table)}. The sample CSV shows them.`);
    }
  };

  const close = () => {
    run.close();
    onClose();
  };

  const send = async () => {
    if (waiting.length === 0) showMessage('CSV must have a header row and at least one data row');
    else if (await run.run()) onImported();
  };

  const isSent = file !== null && file.count > 0 && waiting.length === 0;
  return (
    <Dialog
      title={`Bulk Import — ${tableLabel(table)}`}
      width="medium"
      onClose={close}
      unsaved={false}
      actions={
        <>
          <Button onClick={close}>Close</Button>
          <Button
            tone="primary"
            busy={isRunning}
            busyText="Importing..."
            onClick={send}
            disabled={!file || file.isBlank || isSent}
          >
            <Upload className="size-4" aria-hidden /> Import Records
          </Button>
        </>
      }
    >
      <Step title="Step 1 — Download sample CSV" text="Get the correct column headers for this table pre-filled.">
        <Button
          onClick={() =>
            columns.length === 0
              ? showMessage('Open a table first')
              : downloadText(`${table}_sample.csv`, sampleCsv(columns), 'text/csv')
          }
        >
          <Download className="size-4" aria-hidden /> Download Sample CSV
        </Button>
      </Step>
      <Step title="Step 2 — Choose your CSV file" text="Select a .csv file from your computer to import.">
        <UploadButton accept=".csv,.txt" disabled={isRunning} onPick={choose}>
          <Upload className="size-4" aria-hidden /> Choose CSV File
        </UploadButton>
        {file && (
          <p className="break-words">
            ✅ {file.name} — {file.count} data rows ready
          </p>
        )}
      </Step>
      <Step
        title="Step 3 — Import records"
        text={
          <>
            Fields <code>id</code>, <code>createdAt</code>, <code>updatedAt</code> are auto-generated and should not be
            in your CSV.
          </>
        }
      />
      {report && (
        <pre
          role="status"
          className={classNames(
            'whitespace-pre-wrap break-words rounded-lg border p-3 text-xs',
            report.isGood
              ? 'border-green-200 bg-green-50 text-green-900'
              : 'border-orange-200 bg-orange-50 text-orange-900',
          )}
        >
          {report.text}
        </pre>
      )}
    </Dialog>
  );
}

function Step({ title, text, children }: { title: string; text: ReactNode; children?: ReactNode }) {
  return (
    <section className="flex flex-col items-start gap-2 rounded-lg border border-slate-200 p-3">
      <h3 className="font-medium">{title}</h3>
      <p className="text-slate-500">{text}</p>
      {children}
    </section>
  );
}
