import { Download, Upload } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { downloadText } from '#app/foundation/ui/download.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { readText } from '#app/foundation/ui/read-file.ts';
import { UploadButton } from '#app/foundation/ui/upload-button.tsx';
import { type ImportLine, importReport, readImport, sampleCsv } from './csv-import.ts';
import { friendlyDbError, tableLabel } from './records.ts';

type ImportDialogProps = { table: string; columns: readonly string[]; onImported: () => void; onClose: () => void };

type Report = { text: string; isGood: boolean };

/** Turns a file into records, one request a line. A second press sends only what was refused. */
export function ImportDialog({ table, columns, onImported, onClose }: ImportDialogProps) {
  const [file, setFile] = useState<{ name: string; count: number } | null>(null);
  const [waiting, setWaiting] = useState<readonly ImportLine[]>([]);
  const [report, setReport] = useState<Report | null>(null);

  const choose = async ([chosen]: File[]) => {
    if (!chosen) return;
    const text = await readText(chosen);
    if (text === null) {
      showMessage('Could not read the file. Choose it again.');
      return;
    }
    const lines = readImport(text);
    setFile({ name: chosen.name, count: lines.length });
    setWaiting(lines);
    setReport(null);
  };

  const run = async () => {
    if (!file) {
      showMessage('Please choose a CSV file first');
      return;
    }
    if (waiting.length === 0) {
      showMessage('CSV must have a header row and at least one data row');
      return;
    }
    setReport(null);
    const refused: ImportLine[] = [];
    const errors: string[] = [];
    for (const line of waiting) {
      const path = `/admin/db/table/${encodeURIComponent(table)}`;
      const answer = await request(path, { json: line.record, on401: 'refuse' });
      if (answer.ok) continue;
      if (answer.status === null) {
        // Sent again it could be there twice; one that never left can go with the next press.
        errors.push(
          `Row ${line.row}: Network error${answer.isLost ? ' (it may be saved, and is not sent again)' : ''}`,
        );
        if (!answer.isLost) refused.push(line);
      } else {
        errors.push(`Row ${line.row}: ${friendlyDbError(answer.message || JSON.stringify(answer.body))}`);
        refused.push(line);
      }
    }
    const imported = waiting.length - errors.length;
    setReport({ text: importReport(imported, waiting.length, errors), isGood: errors.length === 0 });
    setWaiting(refused);
    if (imported > 0 || refused.length < errors.length) onImported();
  };

  return (
    <Dialog
      title={`Bulk Import — ${tableLabel(table)}`}
      width="medium"
      onClose={onClose}
      onSubmit={run}
      unsaved={false}
      actions={
        <>
          <Button onClick={onClose}>Close</Button>
          <Button type="submit" tone="primary" busyText="Importing..." disabled={waiting.length === 0}>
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
        <UploadButton accept=".csv,.txt" onPick={choose}>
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
