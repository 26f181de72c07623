/*
 * Draws the form for an import: the choice of courier, a file field for each of the two reports,
 * and the button that sends them. It holds no state of its own; each choice goes into `upload`,
 * which also supplies the busy mark and the failure text, so closing the panel loses nothing. The
 * chosen source changes the help and the field labels, not the fields themselves.
 */
import { REMITTANCE_SOURCES, REPORT_TYPES, type RemittanceSource } from '#app/dispatch/remittance/records.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import type { Import } from './use-import.ts';

/**
 * Built from the table, so a source added there appears as a choice here without further work. The
 * cast is needed because `Object.entries` types its keys as plain strings.
 */
const SOURCES = Object.entries(REMITTANCE_SOURCES).map(([value, { label }]) => ({
  value: value as RemittanceSource,
  label,
}));

/**
 * Both sets of words need the same keys, as the form reads them without knowing which one it got.
 */
const BIGSHIP_WORDS = {
  help: 'Upload both Bigship exports. The Remittance Report is required; the Delivered Orders Report supplies the order number / receiver mobile used for matching, so include it whenever you have it.',
  remittance: 'Remittance Report',
  delivered: 'Delivered Orders Report',
};
const FSHIP_WORDS = {
  help: 'Upload both Fship exports. The COD remittance file (codInvoice) is required; the DeliveredOrders report supplies the customer name / mobile used for matching (joined by AWB, or by Order ID), so include it whenever you have it.',
  remittance: 'Fship COD Remittance (codInvoice)',
  delivered: 'Fship DeliveredOrders Report',
};

/** Takes a courier's reports and lets the service match them with orders. */
export function ImportPanel({ upload }: { upload: Import }) {
  // `BIGSHIP` has its own words and any other source takes the Fship ones, so a source that needs
  // different help has to be told apart here.
  const words = upload.source === 'BIGSHIP' ? BIGSHIP_WORDS : FSHIP_WORDS;
  // Only the remittance report is a condition for sending: the button stays disabled until it is
  // chosen, while the delivered orders report may be missing.
  return (
    <Form
      aria-label="Import Reports"
      busy={upload.isImporting}
      onSubmit={upload.importRemittance}
      className="flex flex-col gap-4 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <ChoiceButtons
        label="Courier:"
        choices={SOURCES}
        value={upload.source}
        onChange={upload.setSource}
        className="max-w-md grid-cols-3"
      />
      <p className="max-w-3xl text-slate-600">{words.help}</p>
      <div className="grid grid-cols-2 gap-4 phone:grid-cols-1">
        <Field label={`${words.remittance} (required)`}>
          {({ id }) => (
            <FileChooser
              id={id}
              accept={REPORT_TYPES}
              file={upload.remittanceFile}
              onChange={upload.setRemittanceFile}
            />
          )}
        </Field>
        <Field label={`${words.delivered} (recommended)`}>
          {({ id }) => (
            <FileChooser id={id} accept={REPORT_TYPES} file={upload.deliveredFile} onChange={upload.setDeliveredFile} />
          )}
        </Field>
      </div>
      <div className="flex flex-wrap items-center gap-3">
        <Button type="submit" tone="primary" disabled={!upload.remittanceFile} busyText="Importing…">
          Upload & Match
        </Button>
        {upload.failure && (
          <p role="alert" className="min-w-0 break-words text-red-700">
            {upload.failure}
          </p>
        )}
      </div>
    </Form>
  );
}
