/*
 * Sends a picked report file to the service and opens a dialog on the preview that comes back. The
 * preview state decides whether the dialog exists: a usable answer sets it, closing clears it, and
 * a failed read leaves it as it was. Button and dialog share one `runs`, and the button's busy
 * text tells confirming from reading by it.
 */
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { type DeliveredReportPreview, readPreview } from './delivered-report.ts';

/**
 * The dynamic import keeps the dialog's code apart from the code that this button needs at once.
 */
const DeliveredReportDialog = late(async () => (await import('./delivered-report-dialog.tsx')).DeliveredReportDialog);

/** Takes a courier's report of delivered parcels, and shows which shipments they are. */
export function ReportUpload({ onDelivered }: { onDelivered: () => Promise<unknown> }) {
  const [preview, setPreview] = useState<DeliveredReportPreview | null>(null);
  const runs = useLongRuns('delivered report');

  const read = async (file: File) => {
    const form = new FormData();
    form.append('file', file);
    const answer = await request<Partial<DeliveredReportPreview> | null>('/dispatch/delivered-report/preview', {
      form,
      isForAnswer: true,
      on401: 'refuse',
    });
    // An ok answer may still have a null body, so both are tested before readPreview fills in what
    // the service left out.
    if (answer.ok && answer.body) setPreview(readPreview(answer.body));
    else {
      // An ok answer without a body has no failure to describe: the reason stays empty, and the
      // message falls back to "Could not read this file".
      const reason = answer.ok ? '' : failureText(answer, '');
      showMessage(`Failed to read report: ${reason || 'Could not read this file'}`, { title: file.name });
    }
  };

  return (
    <>
      <UploadButton
        accept=".xlsx,.xls,.csv"
        title="Upload the Delivered Orders Report exported from Bigship — matches rows against open shipments by AWB / order number / phone, then bulk-marks the matches delivered and sends the feedback WhatsApp"
        busy={runs.isBusy()}
        busyText={runs.isBusy('confirm') ? 'Marking delivered…' : 'Reading…'}
        onPick={([file]) => file && runs.run('read', () => read(file))}
      >
        📥 Upload Delivered Report
      </UploadButton>
      {preview && (
        <DeliveredReportDialog
          preview={preview}
          runs={runs}
          onClose={() => setPreview(null)}
          onDelivered={onDelivered}
        />
      )}
    </>
  );
}
