/*
 * Describes one stage or step in a side dialog, read only, from the board it is given. The id is
 * looked up both among the columns, for label and count, and in the config, for the phase, its
 * rules and its late hours. A built-in stage has no phase of its own, so the parts about approval
 * and fields appear just for added ones. MoveList renders both directions of the moves, and the
 * Edit button hands over to the caller.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import type { PipeBoard, PipeMove } from '#app/order-pipe/records/board.ts';
import { findPhase, stageOf } from '#app/order-pipe/records/phases.ts';
import { approverLabel, describeRule } from '#app/order-pipe/records/vocabulary.ts';
import { SheetSection } from './sheet-section.tsx';

type StageDetailsPanelProps = {
  board: PipeBoard;
  id: string;
  onClose: () => void;
  onEdit: () => void;
  /** The pipe is being read for editing. */
  busy: boolean;
};

/** What a stage or step does, for those who only look. It tells of the saved pipe. */
export function StageDetailsPanel({ board, id, onClose, onEdit, busy }: StageDetailsPanelProps) {
  const { columns, config, moves, isAdmin } = board;
  const column = columns.find(({ key }) => key === id);
  const stage = stageOf(config, id);
  // The column of the stage the phase belongs to, skipping added columns. For a built-in stage
  // this can be the same column as above.
  const stageColumn = columns.find(({ key, isCustom }) => key === stage && !isCustom);
  const stageLabel = stageColumn?.label ?? stage;
  // Falls back to the stage's label and at last to the bare id, so the dialog has a title even
  // without a column.
  const title = column?.label ?? stageColumn?.label ?? id;
  const phase = findPhase(config, id);
  const count = column?.count ?? 0;
  // Undefined when no warning time is set, and then the sentence about red cards is left out.
  const lateAfter = config.lateAfterHours[id];
  // Actions that are switched off do nothing, so they aren't told here.
  const rules = config.automations.filter(({ phaseId, enabled }) => phaseId === id && enabled);
  // An order in an added phase keeps the status of its stage, so the system moves of that stage
  // are open to it as well. A phase 'pack' in IN_PRODUCTION gets the moves from 'pack' plus the
  // system moves from IN_PRODUCTION, but not the custom moves that start at the stage itself.
  const out = moves.filter(({ from, isCustom }) => from === id || (phase && from === stage && !isCustom));
  return (
    <Dialog
      side
      title={title}
      subtitle={
        phase
          ? phase.main
            ? `Your own stage. Orders here still count as ${stageLabel}.`
            : `Your own step. Orders here still have the status ${stageLabel}.`
          : column?.description
      }
      onClose={onClose}
      actions={
        <div className="flex flex-1 flex-wrap items-center justify-between gap-2">
          <p className="text-slate-600 text-sm">
            {isAdmin ? 'Admins can change this.' : 'Only Admins change the pipe.'}
          </p>
          {isAdmin && (
            <Button tone="primary" busy={busy} onClick={onEdit}>
              Edit the pipe
            </Button>
          )}
        </div>
      }
    >
      <SheetSection title={`${count} ${count === 1 ? 'order' : 'orders'} here now`}>
        {lateAfter !== undefined && <p>Cards turn red after {lateAfter} hours here.</p>}
        {phase?.approvalRole && <p>Orders wait here until {approverLabel(phase.approvalRole)} approve them.</p>}
      </SheetSection>
      <SheetSection title="Where orders can go next">
        <MoveList moves={out} end="to" board={board} empty="Nowhere. This is the end of the process." />
      </SheetSection>
      <SheetSection title="How orders arrive here">
        <MoveList moves={moves.filter(({ to }) => to === id)} end="from" board={board} empty="No move leads here." />
      </SheetSection>
      {rules.length > 0 && (
        <SheetSection title="Automatic actions">
          <ul className="flex flex-col gap-1">
            {rules.map((rule) => (
              <li key={rule.id}>{describeRule(rule, column?.label ?? id)}</li>
            ))}
          </ul>
        </SheetSection>
      )}
      {phase && phase.fields.length > 0 && (
        <SheetSection title="Things to fill in">
          <ul className="flex flex-col gap-1">
            {phase.fields.map((field) => (
              <li key={field.id}>
                {field.label}
                {field.required && ', must be filled in'}
              </li>
            ))}
          </ul>
        </SheetSection>
      )}
    </Dialog>
  );
}

/**
 * The end says which side of a move to name: 'to' for where orders go, 'from' for where they come
 * from.
 */
type MoveListProps = { moves: readonly PipeMove[]; end: 'from' | 'to'; board: PipeBoard; empty: string };

function MoveList({ moves, end, board: { columns }, empty }: MoveListProps) {
  if (moves.length === 0) return <p>{empty}</p>;
  // START isn't a column but the origin of new orders, so it has a wording of its own. Other keys
  // without a column are shown as they are. Returns stand out in amber.
  return (
    <ul className="flex flex-col gap-1">
      {moves.map((move) => (
        <li key={`${move.from} ${move.to} ${move.label}`}>
          <strong className={move.isReturn ? 'text-amber-800' : 'text-slate-900'}>
            {move[end] === 'START' ? 'New order' : (columns.find(({ key }) => key === move[end])?.label ?? move[end])}
          </strong>
          . {move.isCustom ? 'Move button on the order card' : move.label}
        </li>
      ))}
    </ul>
  );
}
