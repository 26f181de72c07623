/*
 * Lets contacts be pasted, picked as a file or filled in from a sample, and starts their import.
 * The text, the file name, the outcome and the progress are kept outside the component, so a panel
 * that is opened again shows an import that is still going on. Each way of entering writes to that
 * same state, and submitting sends whatever text stands there then.
 */
import { FileUp } from 'lucide-react';
import { useEffect } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FoldingSection } from '#app/marketing/broadcasts/folding-section.tsx';
import { changeImport, forgetDoneImport, importContacts, openContactFile, useContactImport } from './contact-import.ts';
import { CONTACT_COLUMNS, SAMPLE_CONTACTS } from './contact-rows.ts';

/** Takes contacts over from a spreadsheet, as a file or pasted. */
export function ImportPanel() {
  const { text, fileName, outcome, progress } = useContactImport();
  // The progress text doubles as the sign of a running import. It is emptied on success and on
  // failure, before the marketing records are loaded again.
  const isRunning = progress !== '';
  // The function is returned, not called, so it runs as the clean-up when the panel goes away.
  // After a success the text is empty and the notice is forgotten; after a failed batch the text
  // is still there, and everything stays for another try.
  useEffect(() => forgetDoneImport, []);
  return (
    <FoldingSection title="Import Contacts">
      <Form onSubmit={importContacts} busy={isRunning} className="flex flex-col gap-3">
        <p className="break-words text-slate-600">Paste CSV with headers: {CONTACT_COLUMNS.replaceAll(',', ', ')}</p>
        <div className="flex flex-wrap items-center gap-2">
          <Button small onClick={() => changeImport({ text: SAMPLE_CONTACTS, fileName: '', outcome: null })}>
            Use sample
          </Button>
          <UploadButton small accept=".csv,text/csv" onPick={([file]) => file && openContactFile(file)}>
            <FileUp className="size-4" aria-hidden /> Upload CSV File
          </UploadButton>
        </div>
        {fileName && <p className="break-all text-slate-600">Selected: {fileName}</p>}
        <textarea
          aria-label="Contacts as CSV"
          rows={10}
          placeholder={`Paste contacts here...\n\n${SAMPLE_CONTACTS}`}
          value={text}
          onChange={({ target }) => changeImport({ text: target.value })}
          className="field-box whitespace-pre font-mono text-xs"
        />
        {outcome && (
          <ClosableNotice tone={outcome.tone} onClose={() => changeImport({ outcome: null })}>
            {outcome.text}
          </ClosableNotice>
        )}
        {progress && (
          <p role="status" className="text-blue-800">
            {progress}
          </p>
        )}
        <Button type="submit" tone="primary" busyText="Importing...">
          Import Contacts
        </Button>
      </Form>
    </FoldingSection>
  );
}
