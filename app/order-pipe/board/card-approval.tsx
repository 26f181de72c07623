/*
 * Draws the approval part of an open card. Without the right to approve, a person only reads who
 * can decide. With it, there are two states held by `sendBackTo`: while it is null the approve and
 * send-back buttons show, and once a target is chosen they give way to a box for the reason.
 * Either way the decision leaves through `onMove` with the target and the note.
 */
import { ShieldCheck } from 'lucide-react';
import { useState } from 'react';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { PipeBoard } from '#app/order-pipe/records/board.ts';
import { approverLabel } from '#app/order-pipe/records/vocabulary.ts';
import { type CardRights, columnLabel } from './card-rights.ts';

const LONGEST_NOTE = 300;

type CardApprovalProps = {
  rights: CardRights;
  role: string;
  board: PipeBoard;
  busy: boolean;
  onMove: (target: string, note: string) => Promise<void>;
};

/** The gate of a column that orders leave only by an approval, or back with a reason. */
export function CardApproval({ rights, role, board, busy, onMove }: CardApprovalProps) {
  const { mayApprove, approveTargets, sendBackTargets } = rights;
  // One text serves both boxes, which is sound only because they are not shown together and
  // `choose` empties it between them.
  const [note, setNote] = useState('');
  const [sendBackTo, setSendBackTo] = useState<string | null>(null);
  // Choosing a target and cancelling both pass through here. Clearing the note keeps words typed
  // for an approval from going out as the reason for a return, or the other way round.
  const choose = (target: string | null) => {
    setSendBackTo(target);
    setNote('');
  };
  const noteBox = { maxLength: LONGEST_NOTE, value: note, onChange: setNote };
  // False means that no target is chosen. The markup compares with `false` itself, since a
  // column's label could be an empty text, which is falsy too.
  const back = sendBackTo !== null && columnLabel(board, sendBackTo);
  return (
    <div className="flex flex-col gap-2">
      <p className="flex items-center gap-1.5 font-medium text-slate-800">
        <ShieldCheck className="size-4 shrink-0 text-indigo-700" aria-hidden />
        Needs approval by {approverLabel(role)}
      </p>
      {!mayApprove && (
        <p className="text-slate-600 text-xs">
          Only {approverLabel(role)}
          {role !== 'ADMIN' && ' and Admins'} can approve or send it back.
        </p>
      )}
      {mayApprove && back === false && (
        <>
          {approveTargets.length > 0 && <TextField label="Note for the approval (optional)" {...noteBox} />}
          {approveTargets.map((target) => (
            <Button key={target} small tone="primary" busy={busy} onClick={() => onMove(target, note)}>
              {approveTargets.length === 1 ? 'Approve' : `Approve and move to ${columnLabel(board, target)}`}
            </Button>
          ))}
          {sendBackTargets.map((target) => (
            <Button key={target} small onClick={() => choose(target)}>
              Send back to {columnLabel(board, target)}
            </Button>
          ))}
        </>
      )}
      {sendBackTo !== null && mayApprove && (
        <>
          <TextField label={`Why is it going back to ${back}?`} {...noteBox} autoFocus />
          <div className="flex flex-wrap gap-2">
            <Button small tone="primary" disabled={!note.trim()} busy={busy} onClick={() => onMove(sendBackTo, note)}>
              Send back to {back}
            </Button>
            <Button small onClick={() => choose(null)}>
              Cancel
            </Button>
          </div>
        </>
      )}
    </div>
  );
}
