/*
 * Takes CSV text from a file or from typing, turns it into rows and sends them to the service. A
 * chosen file only fills the text box, so both ways meet in `text`, and nothing is sent before the
 * form is submitted. After a successful import `onImported` lets the parent load its customers
 * again, and the counts stand under the form.
 */
import { ChevronDown, Upload } from 'lucide-react';
import { useState } from 'react';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { readCsvRecords } from '#app/foundation/text/csv.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { readText as readFileText } from '#app/foundation/ui/files/read-file.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { forgetSentText } from '#app/foundation/ui/page/typing.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { SAMPLE_CONTACTS } from './sample-contacts.ts';

/**
 * What the service answers to an import. The type is no proof of what arrives, so the counts pass
 * through `readAmount` and the errors through `errorsOf` before they are shown.
 */
type ImportResult = { created: number; updated: number; skipped: number; errors: string[] };

/** Takes customers over from a spreadsheet, as a file or pasted. */
export function ImportBox({ onImported }: { onImported: () => Promise<unknown> }) {
  /** Phones begin with the customers. */
  const [isOpen, setIsOpen] = useState(false);
  // The one source of the import: a file that is read replaces what was typed, while a file with a
  // problem, or a choice without a file, leaves it as it was.
  const [text, setText] = useState('');
  const [result, setResult] = useState<ImportResult | null>(null);
  const { run, isBusy } = useLongRuns('customer directory');
  const isGone = useIsGone();

  const chooseFile = async ([file]: File[]) => {
    if (!file) return;
    const read = await readFileText(file);
    if ('problem' in read) showMessage(read.problem);
    else setText(read.text);
  };

  // Reads the rows, sends them, tells the outcome and has the customers loaded again. Its promise
  // ends only after that reload, so a caller that waits for it also waits for the new list.
  const importContacts = async () => {
    // Blank text already turns the button off. This stops text that isn't blank but holds no
    // records, before any request is made.
    const rows = readCsvRecords(text);
    if (rows.length === 0) {
      showMessage('Paste CSV data or upload a CSV file first');
      return;
    }
    const title = 'Import of customers';
    // The summary of an earlier import must not stand beside a new one that is still running or
    // fails.
    setResult(null);
    const answer = await request<ImportResult | null>('/customer-directory/import', {
      json: { rows },
      on401: 'refuse',
    });
    if (answer.ok) {
      // It was sent as rows, in which nobody knows the text again.
      forgetSentText(text);
      // An answer without a body still counts as a success, with 0 for each figure and no errors.
      const imported = answer.body ?? { created: 0, updated: 0, skipped: 0, errors: [] };
      // When the box is gone by now, its summary can't be seen, so errors go to a message box
      // instead. Without errors nothing needs to be said there.
      const errors = errorsOf(imported);
      if (isGone() && errors.length > 0) showMessage(errors.join('\n'), { title });
      else setResult(imported);
      await onImported();
    } else {
      showFailure(answer, 'Could not import the customers.', title);
      // With a lost answer the rows may have been taken over all the same, so the customers are
      // loaded again here too. After any other failure the list stays as it is.
      if (answer.isLost) await onImported();
    }
  };

  // `run` and `isBusy` must use the same key, or the form wouldn't show that the import is
  // running. On phones the buttons and the text box are hidden by class until `isOpen`, but stay
  // in the page.
  return (
    <Form
      onSubmit={() => run('import', importContacts)}
      busy={isBusy('import')}
      className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3"
    >
      <div className="flex flex-wrap items-center gap-2">
        <h2 className="mr-auto min-w-0 flex-1 font-semibold text-slate-900">Import customer contacts from Excel CSV</h2>
        <IconButton
          label="Import"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
          className="desk:hidden aria-expanded:rotate-180"
        >
          <ChevronDown className="size-4" aria-hidden />
        </IconButton>
        <div className={classNames('flex flex-wrap gap-2 phone:basis-full', !isOpen && 'phone:hidden')}>
          <UploadButton accept=".csv,.txt" onPick={chooseFile}>
            <Upload className="size-4" aria-hidden /> Upload CSV
          </UploadButton>
          <Button type="submit" tone="primary" busyText="Importing..." disabled={text.trim() === ''}>
            Import contacts
          </Button>
        </div>
      </div>
      <textarea
        aria-label="Customers as CSV"
        rows={2}
        placeholder={SAMPLE_CONTACTS}
        value={text}
        onChange={({ target }) => setText(target.value)}
        className={classNames('field-box whitespace-pre font-mono text-xs', !isOpen && 'phone:hidden')}
      />
      {result && <ImportSummary {...result} />}
    </Form>
  );
}

/** The first of them. */
function errorsOf({ errors }: ImportResult): string[] {
  // Anything but a list counts as no errors. Of seven errors the first three are shown, which
  // keeps the summary and the message short.
  return Array.isArray(errors) ? errors.slice(0, 3).map(readText) : [];
}

function ImportSummary(result: ImportResult) {
  const { created, updated, skipped } = result;
  const errors = errorsOf(result);
  const count = (value: number) => formatNumber(readAmount(value));
  return (
    <div role="status">
      <p className="font-medium text-slate-800">
        Created: {count(created)} · Updated: {count(updated)} · Skipped: {count(skipped)}
      </p>
      {errors.length > 0 && <p className="break-words text-red-700">{errors.join(' | ')}</p>}
    </div>
  );
}
