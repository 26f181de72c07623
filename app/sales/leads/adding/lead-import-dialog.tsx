/*
 * Turns CSV text into rows, sends them all in one request and tells what came of it. A chosen file
 * and a paste end up in the same `text`, so the box shows what will be sent, and a file takes the
 * place of what stood there. importLeads parses that text, puts the phones into plain form and
 * sends the rows with the chosen list. The outcome goes into `failure` or `result`, or into a
 * message box if the dialog has been closed in the meantime and rows have failed.
 */
import { Download, Upload } from 'lucide-react';
import { useState } from 'react';
import type { Lead, LeadImportList } from '#app/business/leads/leads.ts';
import { readLeads } from '#app/business/leads/read-leads.ts';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { readCsvRecords } from '#app/foundation/text/csv.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { lastTenDigits, readPhone } from '#app/foundation/text/phones.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { downloadText } from '#app/foundation/ui/files/download.ts';
import { readText as readFileText } from '#app/foundation/ui/files/read-file.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { LEADS_PATH } from '#app/sales/leads/use-lead-filters.ts';
import { LEAD_COLUMNS, SAMPLE_LEADS } from './sample-leads.ts';

type LeadImportDialogProps = {
  /** Kept by the page for the next import. */
  list: LeadImportList;
  onChooseList: (list: LeadImportList) => void;
  /** Loads the leads anew. */
  onImported: () => void;
  onClose: () => void;
};

/** Takes leads over from a spreadsheet, as a file or pasted. */
export function LeadImportDialog({ list, onChooseList, onImported, onClose }: LeadImportDialogProps) {
  const [text, setText] = useState('');
  // Null until an import has been answered, and again from the start of the next one.
  const [result, setResult] = useState<LeadImportResult | null>(null);
  const failure = useFailure();
  // Asked after the request, since the dialog can be closed while an import is still under way.
  const isGone = useIsGone();
  const { run, isBusy } = useLongRuns('leads');

  // Without a file nothing happens. A file that can't be read gives a problem instead of a text,
  // and what stood in the box before stays there.
  const chooseFile = async ([file]: File[]) => {
    if (!file) return;
    const read = await readFileText(file);
    if ('problem' in read) showMessage(read.problem);
    else setText(read.text);
  };
  const importLeads = async () => {
    const title = 'Import of leads';
    // Both are cleared before sending, so that the outcome of an earlier import doesn't stand
    // beside the new one.
    setResult(null);
    failure.clear();
    // Done once, ahead of the request, so that the rows that are sent and the rows that
    // areOwnLeads looks for are the same.
    const rows = readCsvRecords(text).map(withPlainPhone);
    const answer = await request<LeadImportResult | null>('/crm/leads/bulk-import', {
      json: { rows, list },
      on401: 'refuse',
      // Agents are told of the contacts that they share.
      toMany: true,
      // Tells from the stored leads whether the import took effect, for when the answer itself
      // can't.
      wasDone: () => areOwnLeads(rows),
    });
    // A lost answer can hide an import that went through, so the leads are loaded anew then too.
    // This has to come before the return below, which ends each failed import.
    if (answer.ok || answer.isLost) onImported();
    if (!answer.ok) return failure.tell(title, failureText(answer, 'Could not import the leads.'));
    // An empty body is taken as an outcome without counts or errors, and the notice then says no
    // more than that the import is complete.
    const imported = answer.body ?? {};
    const errors = errorsOf(imported);
    // With the dialog gone its notice can't be seen, so errors go into a message box. An import
    // without errors ends quietly there.
    if (isGone() && errors.length > 0) showMessage(errors.join('\n'), { title });
    else setResult(imported);
  };

  return (
    <Dialog
      title="Import leads from CSV"
      onClose={onClose}
      onSubmit={() => run('import', importLeads)}
      busy={isBusy('import')}
      actions={
        <>
          <Button onClick={onClose}>Close</Button>
          <Button type="submit" tone="primary" busyText="Importing..." disabled={text.trim() === ''}>
            Import leads
          </Button>
        </>
      }
    >
      <div className="flex flex-col items-start gap-2 rounded-lg bg-slate-100 p-3">
        <div className="flex w-full flex-wrap items-center justify-between gap-2">
          <p className="text-slate-700">Required: name, phone</p>
          <Button small onClick={() => downloadText('leads_sample.csv', SAMPLE_LEADS, 'text/csv')}>
            <Download className="size-4" aria-hidden /> Download Sample
          </Button>
        </div>
        <code className="break-all text-slate-600 text-xs">{LEAD_COLUMNS}</code>
      </div>
      <div className="flex flex-wrap items-center gap-2">
        <span className="font-medium text-slate-700">Upload CSV file</span>
        <UploadButton small accept=".csv" onPick={chooseFile}>
          <Upload className="size-4" aria-hidden /> Choose file
        </UploadButton>
        {text !== '' && <span className="text-green-800">Loaded</span>}
      </div>
      <Field label="Or paste CSV content">
        {(box) => (
          <textarea
            {...box}
            rows={5}
            placeholder={SAMPLE_LEADS}
            value={text}
            onChange={({ target }) => setText(target.value)}
            className="field-box whitespace-pre font-mono text-xs"
          />
        )}
      </Field>
      <div>
        <ChoiceButtons
          label="Import into"
          choices={LEAD_IMPORT_LISTS}
          value={list}
          onChange={onChooseList}
          className="grid-cols-2"
        />
        {list === 'RESERVED' && (
          <p className="mt-1.5 text-slate-600 text-xs">
            The auto dialer calls reserved leads only after your new leads run out. No automatic follow-ups are
            scheduled for them.
          </p>
        )}
      </div>
      <Notice tone="warning">Duplicate detection is automatic. Agents will be notified of shared contacts.</Notice>
      {failure.text && <Notice tone="error">{failure.text}</Notice>}
      {result && <Result result={result} />}
    </Dialog>
  );
}

/**
 * The order here is that of the buttons. The list may stand below the dialog because it is read
 * only on rendering, when the module has run to its end.
 */
const LEAD_IMPORT_LISTS: readonly { value: LeadImportList; label: string }[] = [
  { value: 'NEW', label: 'New leads' },
  { value: 'RESERVED', label: 'Reserved leads' },
];

/** A number is found again by its ten digits. */
function withPlainPhone(row: Record<string, string>): Record<string, string> {
  // A row without a phone is read as ''. Where readPhone finds no number, the row goes on
  // unchanged rather than being dropped, so the service still gets each row.
  const phone = readPhone(row.phone ?? '');
  return phone ? { ...row, phone } : row;
}

/** Whether all that a file holds stands among the user's own leads. */
async function areOwnLeads(rows: readonly Record<string, string>[]): Promise<boolean> {
  const answer = await request<Lead[]>(`${LEADS_PATH}?myOnly=true`, { on401: 'refuse' });
  // A lookup that fails proves nothing, so it counts as not imported.
  if (!answer.ok) return false;
  // Both sides are cut down to their last ten digits, so a stored +919876500044 matches a row with
  // 9876500044. The set spares a walk through all leads for each row.
  const phones = new Set(readLeads(answer.body).map(({ phone }) => lastTenDigits(phone)));
  // A single row whose phone isn't found makes the whole answer no.
  return rows.every(({ phone = '' }) => phones.has(lastTenDigits(phone)));
}

/** What came of an import. Any of it can be missing. */
type LeadImportResult = {
  /**
   * Shown even when it is 0, and left out only when it is missing.
   */
  success?: number;
  /** Rows that are leads of the agent already. */
  alreadyExists?: number;
  duplicates?: number;
  skipped?: number;
  /**
   * Typed as a list, but checked in errorsOf before use.
   */
  errors?: string[];
};

/** The first of them. */
function errorsOf({ errors }: LeadImportResult): string[] {
  // Anything but a list gives no errors. Of seven errors the first five are shown and the other
  // two are not, which keeps the notice and the message box short.
  return Array.isArray(errors) ? errors.slice(0, 5).map(readText) : [];
}

/**
 * Any error turns the notice from success to warning, even if other rows were imported.
 */
function Result({ result }: { result: LeadImportResult }) {
  const errors = errorsOf(result);
  // These share one rule: a count gets its line only above 0, and a missing one is taken as 0.
  // With 3 duplicates and 0 skipped, only the duplicates are told.
  const counts = [
    ['Already in your leads (not added again)', result.alreadyExists],
    ['Duplicates', result.duplicates],
    ['Skipped', result.skipped],
  ] as const;
  return (
    <Notice tone={errors.length > 0 ? 'warning' : 'success'}>
      <p className="font-medium">Import complete</p>
      {result.success !== undefined && <p>Imported: {formatNumber(readAmount(result.success))}</p>}
      {counts.map(
        ([label, count]) =>
          (readAmount(count) ?? 0) > 0 && (
            <p key={label}>
              {label}: {formatNumber(readAmount(count))}
            </p>
          ),
      )}
      {errors.map((error, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two rows can fail for the same reason.
        <p key={index} className="text-red-700">
          {error}
        </p>
      ))}
    </Notice>
  );
}
