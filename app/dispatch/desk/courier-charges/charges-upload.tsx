/*
 * Sends a picked report to the service as a form and tells what came of it. The caller passes in
 * what is to happen once stored charges may have changed, which here can be after a failure too.
 */
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/** Takes what the courier platform charged in a month. */
export function ChargesUpload({ onImported }: { onImported: () => unknown }) {
  // The sending goes through run, so that the button can show that it is busy meanwhile.
  const { run, isBusy } = useLongRuns('courier charges');

  const send = async (file: File) => {
    const form = new FormData();
    form.append('file', file);
    const answer = await request<{ rowsProcessed?: number } | null>('/dispatch/courier-charges/import', {
      form,
      on401: 'refuse',
    });
    // Names the file, so that the message can be told from that of another import.
    const title = `Import of ${file.name}`;
    // If the answer got lost, the service may have stored the charges all the same, so the list is
    // loaded anew. After a plain refusal it stays as it is.
    if (!answer.ok) {
      showMessage(`Failed to import report: ${failureText(answer, 'Could not read this file')}`, { title });
      if (answer.isLost) onImported();
      return;
    }
    // The body may be null or lack the count, and then the message leaves it out. A count of 0 is
    // still told, as " — 0 row(s) matched by AWB".
    const count = answer.body?.rowsProcessed;
    const matched = count === undefined ? '' : ` — ${count} row(s) matched by AWB`;
    showMessage(`Shipping Charges report imported${matched}.`, { title });
    onImported();
  };

  return (
    <UploadButton
      accept=".xlsx,.xls,.csv"
      title="Upload Bigship's monthly 'Shipping Charges' export — matches rows to shipments by AWB and fills in the Actual column"
      busy={isBusy()}
      busyText="Reading…"
      onPick={([file]) => file && run('import', () => send(file))}
    >
      📥 Upload Shipping Charges Report
    </UploadButton>
  );
}
