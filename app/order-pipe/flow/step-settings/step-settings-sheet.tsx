/*
 * Shows the side dialog for one step of the pipe, which is either a custom phase or a built-in
 * stage. The sheet looks the step up in the draft and the board, then shows either the way back
 * for a hidden stage or Settings, which works out the problems and puts the sections together.
 * Edits leave through onChange as whole configs, while removing, hiding and showing again are
 * passed to the parent by id. Closing loses nothing, since the draft is the parent's.
 */
import { Lock, Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { roleLabel } from '#app/foundation/session/session.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { changePhase, setMoveTarget } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { checkCanHide, checkStepName, removalBlock } from '#app/order-pipe/flow/changes/checks.ts';
import { isLateHours, LATE_HOURS_RULE, type PipeIssue } from '#app/order-pipe/flow/changes/validate-pipe.ts';
import { FieldError } from '#app/order-pipe/flow/field-error.tsx';
import { SheetSection } from '#app/order-pipe/flow/sheet-section.tsx';
import type { PipeBoard } from '#app/order-pipe/records/board.ts';
import { canWarnLate, findPhase, laneOf, moveTargets, phaseName, stageGroup } from '#app/order-pipe/records/phases.ts';
import {
  type CustomPhase,
  HIDEABLE_STAGES,
  LONGEST_NAME,
  PIPE_TEAMS,
  type PipeConfig,
  type PipeContext,
  type TaskUser,
} from '#app/order-pipe/records/pipe.ts';
import { HIDE_EFFECT, STAGE_TEAM_LABEL } from '#app/order-pipe/records/vocabulary.ts';
import { ApprovalSection } from './approval-section.tsx';
import { AutomationsEditor } from './automations-editor.tsx';
import { FieldsSection } from './fields-section.tsx';
import { LateSection } from './late-section.tsx';
import { FlowPlaceSection, OrderSection } from './place-sections.tsx';

export type StepSettingsProps = {
  /** An own phase or a built-in stage. */
  stepId: string;
  draft: PipeConfig;
  onChange: (config: PipeConfig) => void;
  /**
   * Its stageLabels cover built-in stages alone when it comes from usePipeEditor, and they are
   * taken from the loaded board, not from the draft. That is why lookups here fall back to the
   * key.
   */
  ctx: PipeContext;
  /**
   * Those of the whole pipe; Settings narrows them to this step.
   */
  issues: readonly PipeIssue[];
  /** Null while they load. */
  people: readonly TaskUser[] | null;
};

type StepSettingsSheetProps = StepSettingsProps & {
  board: PipeBoard;
  onClose: () => void;
  /**
   * Unlike onChange, these callbacks carry just an id, so what happens to the draft is decided by
   * the parent.
   */
  onRequestRemove: (id: string) => void;
  onRequestHide: (stage: string) => void;
  onShowAgain: (stage: string) => void;
};

/** Everything that can be set for one phase. Each change goes into the draft at once, and nothing is stored here. */
export function StepSettingsSheet(props: StepSettingsSheetProps) {
  const { stepId, draft, board, ctx, onClose, onShowAgain } = props;
  // Undefined for a built-in stage. Everything below tells the two kinds apart by this.
  const phase = findPhase(draft, stepId);
  const stage = phase?.parent ?? stepId;
  // Searching by the parent lets a phase that was just added to the draft open before the board
  // has a column for it. If there is no built-in column for the stage, nothing is rendered.
  const column = board.columns.find(({ key, isCustom }) => key === stage && !isCustom);
  if (!column) return null;
  // Only a built-in stage can count as hidden here, and it is read from the draft, so showing it
  // again swaps the settings in without a save.
  const isHidden = !phase && draft.removedPhases.includes(stepId);
  return (
    <Dialog
      side
      title={phase ? phase.label.trim() || 'New step' : column.label}
      subtitle={phase ? ownText(phase, draft, ctx) : builtInText(column.description)}
      // Every edit is in the draft at once.
      unsaved={false}
      onClose={onClose}
      actions={
        <div className="flex flex-1 items-center justify-between gap-2">
          <p className="text-slate-600 text-sm">Changes are kept until you press Save changes.</p>
          <Button tone="primary" onClick={onClose}>
            Done
          </Button>
        </div>
      }
    >
      {isHidden ? (
        <SheetSection title="Hidden from the board" hint={HIDE_EFFECT[stepId]}>
          <Button onClick={() => onShowAgain(stepId)} className="self-start">
            Show on the board again
          </Button>
        </SheetSection>
      ) : (
        <Settings {...props} phase={phase} stage={stage} />
      )}
    </Dialog>
  );
}

/**
 * The lane and the status can differ. A step in the lane of an own stage called Engraving, whose
 * parent is labelled Making, is described as inside Engraving but with the status Making.
 */
function ownText({ id, parent, main }: CustomPhase, draft: PipeConfig, ctx: PipeContext): string {
  const stage = ctx.stageLabels[parent] ?? parent;
  return main
    ? `Your own stage. Orders here still count as ${stage} for Accounts, Dispatch and reports.`
    : `Your own step inside ${phaseName(draft, ctx, laneOf(draft, id))}. Orders here still have the status ${stage}.`;
}

function builtInText(description: string): ReactNode {
  return (
    <>
      <Lock className="mr-1 inline size-3" aria-hidden />
      Built-in stage. {description}
    </>
  );
}

type SettingsProps = StepSettingsSheetProps & { phase: CustomPhase | undefined; stage: string };

function Settings(props: SettingsProps) {
  const { stepId, draft, onChange, ctx, phase, stage, people, onRequestRemove, onRequestHide } = props;
  // From here on issues means those of this step, and the sections below get this shorter list
  // through settings.
  const issues = props.issues.filter((issue) => issue.stepId === stepId);
  const name = phase ? phase.label.trim() || 'New step' : (ctx.stageLabels[stepId] ?? stepId);
  const nameProblem = phase ? checkStepName(draft, ctx, phase.label, stepId) : null;
  const lateHours = draft.lateAfterHours[stepId];
  // No entry means that no warning is wanted, which is valid. Only a value that is present has to
  // pass the rule.
  const lateProblem = lateHours === undefined || isLateHours(lateHours) ? null : LATE_HOURS_RULE;
  // The step itself is filtered out of this list further down, so the section with the move
  // targets appears only from two members on.
  const group = stageGroup(draft, stage);
  // This answer depends on ctx alone and so doesn't change with edits to the draft, while the one
  // for hiding takes the draft into account. Either text replaces its button.
  const removalProblem = removalBlock(ctx, stepId);
  const hidingProblem = checkCanHide(draft, ctx, stepId);
  const settings = { stepId, draft, onChange, ctx, issues, people };
  // What no section shows beside its own input is listed at the end. Field and rule issues go by
  // their ids, but the name and late problems are recognised by their exact text. If validatePipe
  // worded one of them differently from the checks above, it would appear twice.
  const others = issues.filter(
    ({ fieldId, ruleId, message }) => !fieldId && !ruleId && message !== nameProblem && message !== lateProblem,
  );
  // A built-in stage skips the name, place, approval, fields, order and removal sections, and its
  // team is plain text. For a phase, the empty choice of team is stored as a null ownerRole, which
  // stands for the team of its stage.
  return (
    <>
      {phase && (
        <SheetSection title="Name">
          <input
            aria-label="Step name"
            className="field-box"
            maxLength={LONGEST_NAME}
            spellCheck={false}
            autoComplete="off"
            aria-invalid={nameProblem !== null || undefined}
            value={phase.label}
            onChange={({ target }) => onChange(changePhase(draft, stepId, { label: target.value }))}
          />
          <FieldError text={nameProblem} />
        </SheetSection>
      )}
      {phase ? (
        <SheetSection
          title="Who works on this step"
          hint="They and Admins fill in this step and move orders out of it."
        >
          <MobileSelect
            ariaLabel="Who works on this step"
            className="field-box"
            options={[
              { value: '', label: `${STAGE_TEAM_LABEL[stage] ?? ''} (same as ${ctx.stageLabels[stage] ?? stage})` },
              ...PIPE_TEAMS.map((role) => ({ value: role, label: roleLabel(role) })),
            ]}
            value={phase.ownerRole ?? ''}
            onChange={(role) => onChange(changePhase(draft, stepId, { ownerRole: role || null }))}
          />
        </SheetSection>
      ) : (
        <SheetSection title="Who works here">
          <p>{STAGE_TEAM_LABEL[stepId]}</p>
        </SheetSection>
      )}
      {phase && <FlowPlaceSection phase={phase} {...settings} />}
      {phase && <ApprovalSection phase={phase} {...settings} />}
      {canWarnLate(draft, ctx, stepId) && <LateSection {...settings} problem={lateProblem} />}
      {phase && <FieldsSection phase={phase} {...settings} />}
      {group.length > 1 && (
        <SheetSection title="Orders can go next to" hint="Each ticked step becomes a Move button on the order card.">
          <div>
            {group
              .filter((member) => member !== stepId)
              .map((member) => (
                <label key={member} className="flex min-h-8 items-center gap-2 phone:min-h-11 touch:min-h-11">
                  <input
                    type="checkbox"
                    className="size-4 shrink-0 accent-brand"
                    checked={moveTargets(draft, stepId).includes(member)}
                    onChange={({ target }) => onChange(setMoveTarget(draft, stepId, member, target.checked))}
                  />
                  {phaseName(draft, ctx, member)}
                </label>
              ))}
          </div>
        </SheetSection>
      )}
      <AutomationsEditor {...settings} stepName={name} />
      {phase && <OrderSection phase={phase} {...settings} />}
      {phase && (
        <SheetSection title="Remove this step">
          {removalProblem ? (
            <p>{removalProblem}</p>
          ) : (
            <Button tone="danger" onClick={() => onRequestRemove(stepId)} className="self-start">
              <Trash2 className="size-4" aria-hidden />
              Remove step
            </Button>
          )}
        </SheetSection>
      )}
      {HIDEABLE_STAGES.includes(stepId) && (
        <SheetSection title="Hide from the board" hint={HIDE_EFFECT[stepId]}>
          {hidingProblem ? (
            <p>{hidingProblem}</p>
          ) : (
            <Button onClick={() => onRequestHide(stepId)} className="self-start">
              Hide this stage
            </Button>
          )}
        </SheetSection>
      )}
      {others.map(({ message }) => (
        <FieldError key={message} text={message} />
      ))}
    </>
  );
}
