/*
 * Offers one upload button that hands the picked report to `attachDeliveredReport` with
 * `ALL_IMPORTS` as its target, so the request names no single import. It asks `isAttaching`
 * without a target to disable itself, and with `ALL_IMPORTS` to show its own run as busy. A pick
 * without a file does nothing.
 */
import { REPORT_TYPES } from '#app/dispatch/remittance/records.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { ALL_IMPORTS, type Attach } from './use-attach.ts';

/** Finds the receivers of all rows that lack them, whatever import they came with. */
export function FixUnmatchedButton({ attach: { attachDeliveredReport, isAttaching } }: { attach: Attach }) {
  return (
    <UploadButton
      accept={REPORT_TYPES}
      title="Upload a Delivered Orders Report to automatically fill in receiver name/mobile and re-match every 'Unknown receiver / no mobile' row across all imports — every regular import now does this automatically too, this is just for catching up a backlog on demand."
      disabled={isAttaching()}
      busy={isAttaching(ALL_IMPORTS)}
      onPick={([file]) => file && attachDeliveredReport(ALL_IMPORTS, file)}
    >
      Fix Unmatched Rows
    </UploadButton>
  );
}
