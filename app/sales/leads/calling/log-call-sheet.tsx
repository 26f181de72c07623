/*
 * Shows whom a call was made to and puts the call report into a dialog, with a way to cancel. What
 * belongs to the sheet itself is picked out of the props, and the rest goes on to the report
 * unchanged, so the note and the logging stay with the caller. The line about the next lead
 * appears only when a way to stop the dialer is given.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { CallReport, type CallReportProps } from './call-report.tsx';

type LogCallSheetProps = CallReportProps & {
  name: string;
  phone: string;
  /** Closing the sheet drops the note. */
  forgetsNote?: boolean;
  /**
   * Serves both the Cancel button and the dialog's own closing.
   */
  onCancel: () => void;
  /** Present while the power dialer goes on after it. */
  onStopDialer?: () => void;
};

/** Asks how a call went. */
export function LogCallSheet({ name, phone, forgetsNote, onCancel, onStopDialer, ...report }: LogCallSheetProps) {
  // The name was taken out of the rest above, so the report gets it separately.
  return (
    <Dialog
      title="Log call"
      onClose={onCancel}
      // Elsewhere the note is there again when the sheet is.
      unsaved={forgetsNote === true && report.note !== ''}
      actions={<Button onClick={onCancel}>Cancel</Button>}
    >
      <div className="flex flex-col gap-3">
        <div className="break-words">
          <p className="font-semibold text-base text-slate-900">{name}</p>
          <p className="text-slate-600 tabular-nums">{phone}</p>
        </div>
        <CallReport
          {...report}
          name={name}
          box={{ 'aria-label': 'Call notes', placeholder: 'Call notes (optional)...', rows: 3 }}
          legend="Call outcome"
        >
          {onStopDialer && (
            <p className="flex flex-wrap items-center justify-center gap-x-3 text-slate-600 text-xs">
              Next lead will auto-dial after logging
              <Button small onClick={onStopDialer}>
                Stop dialer
              </Button>
            </p>
          )}
        </CallReport>
      </div>
    </Dialog>
  );
}
