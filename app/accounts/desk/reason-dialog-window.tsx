import { type ReactNode, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';

export type ReasonDialogProps = {
  title: ReactNode;
  /** What is decided on, since the dialog may cover it: "QV-2145 · Spice Route Kitchen". */
  subject: string;
  /** What comes of it. */
  text?: string;
  placeholder: string;
  /** The button, and what it says while the reason is on its way: "Reject Order", "Rejecting...". */
  action: string;
  busyText: string;
  /** Said when the button is pressed without a reason. Without this text the button rests until there is one. */
  blankText?: string;
  /** The record is busy with something else, or still with an earlier attempt. */
  busy: boolean;
  /** Gets the reason as typed, and closes the dialog when it is time. */
  onSend: (reason: string) => Promise<unknown>;
  onClose: () => void;
};

export function ReasonDialogWindow(props: ReasonDialogProps) {
  const { title, subject, text, placeholder, action, busyText, blankText, busy, onSend, onClose } = props;
  const [reason, setReason] = useState('');
  const isBlank = reason.trim() === '';
  const send = async () => {
    if (!isBlank) await onSend(reason);
    else if (blankText) showMessage(blankText);
  };
  return (
    <Dialog
      title={title}
      onClose={onClose}
      busy={busy}
      onSubmit={send}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button
            type="submit"
            tone={blankText ? 'danger' : 'primary'}
            disabled={isBlank && !blankText}
            busyText={busyText}
          >
            {action}
          </Button>
        </>
      }
    >
      <p className="break-words font-medium">{subject}</p>
      {text && <p className="text-slate-600">{text}</p>}
      <textarea
        className="field-box"
        rows={3}
        aria-label="Reason"
        placeholder={placeholder}
        value={reason}
        onChange={({ target }) => setReason(target.value)}
      />
    </Dialog>
  );
}
