import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { CallReport, type CallReportProps } from './call-report.tsx';

type LogCallSheetProps = CallReportProps & {
  name: string;
  phone: string;
  /** Closing the sheet drops the note. */
  forgetsNote?: boolean;
  onCancel: () => void;
  /** What comes after it. */
  hint?: string | false;
};

/** Asks how a call went. */
export function LogCallSheet({ name, phone, forgetsNote, onCancel, hint, ...report }: LogCallSheetProps) {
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
          box={{ 'aria-label': 'Call notes', placeholder: 'Call notes (optional)...', rows: 3 }}
          legend="Call outcome"
        >
          {hint && <p className="text-center text-slate-500 text-xs">{hint}</p>}
        </CallReport>
      </div>
    </Dialog>
  );
}
