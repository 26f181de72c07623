/*
 * Draws the three buttons of a pending receipt and leaves the work to its parent.
 */
import { Button } from '#app/foundation/ui/button.tsx';

type ReceiptActionsProps = {
  /** It is being verified or rejected. */
  isBusy: boolean;
  /** An edit of it is being saved. */
  isSaving: boolean;
  onEdit: () => void;
  onMatch: () => void;
  onReject: () => void;
};

export function ReceiptActions({ isBusy, isSaving, onEdit, onMatch, onReject }: ReceiptActionsProps) {
  // Edit rests during a decision and during a save, Match & Verify shows a decision only. Reject
  // stays open to a press, since its dialog shows whether the receipt is busy.
  return (
    <div className="flex gap-1.5 whitespace-nowrap">
      <Button small disabled={isBusy || isSaving} onClick={onEdit}>
        Edit
      </Button>
      <Button
        small
        tone="own"
        busy={isBusy}
        onClick={onMatch}
        className="border border-green-700 bg-white text-green-800 hover:bg-green-50 phone:flex-1"
      >
        Match & Verify
      </Button>
      <Button small onClick={onReject}>
        Reject
      </Button>
    </div>
  );
}
