/*
 * Asks for the name and the approver of a new step or stage and hands both to `onAdd` once the
 * name passes `checkStepName`. The request in `adding` decides the wording: a stage of its own, or
 * a step inside a lane. The same form works in two places. With a `place` it is positioned on the
 * picture and reports its size once; without one it flows with the page.
 */
import { X } from 'lucide-react';
import { type CSSProperties, useEffect, useId, useRef, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { checkStepName } from '#app/order-pipe/flow/changes/checks.ts';
import type { Box } from '#app/order-pipe/flow/diagram/layout-flow.ts';
import { FieldError } from '#app/order-pipe/flow/field-error.tsx';
import { phaseName } from '#app/order-pipe/records/phases.ts';
import { LONGEST_NAME, type PipeConfig, type PipeContext } from '#app/order-pipe/records/pipe.ts';
import type { AddRequest, NewPhaseEntry } from './add-phase.ts';
import { ApprovalChoice } from './approval-choice.tsx';

type AddPhaseFormProps = {
  draft: PipeConfig;
  ctx: PipeContext;
  adding: AddRequest;
  onCancel: () => void;
  onAdd: (entry: NewPhaseEntry) => void;
  /** Its place on the picture; without one it stands in the column of a phone. */
  place?: Pick<Box, 'x' | 'y' | 'w'>;
  /** Tells how much room it takes. */
  onShown?: (box: Box) => void;
};

/** Names a new step or stage. Render it with the request as its `key`, so that each begins afresh. */
export function AddPhaseForm({ draft, ctx, adding, onCancel, onAdd, place, onShown }: AddPhaseFormProps) {
  // `laneKey` names the neighbour or the container in the heading, and `parent` is the stage whose
  // status the orders keep, as the hint below the box explains.
  const { own, parent, laneKey } = adding;
  const [name, setName] = useState('');
  const [tried, setTried] = useState(false);
  const [approver, setApprover] = useState<string | null>(null);
  const form = useRef<HTMLFormElement>(null);
  const box = useRef<HTMLInputElement>(null);
  const id = useId();
  // Nothing is reported before the first attempt, so an untouched box shows no error. After that
  // the name is checked on each render, and the message changes or disappears while the person
  // types.
  const problem = tried ? checkStepName(draft, ctx, name) : null;
  const lane = phaseName(draft, ctx, laneKey);
  // A stage without a label is shown by its key.
  const stage = ctx.stageLabels[parent] ?? parent;

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it opens.
  useEffect(() => {
    // The form may lie anywhere on the picture, and the browser would otherwise scroll to the
    // focused box by itself.
    box.current?.focus({ preventScroll: true });
    // The height depends on the rendered content, so it can be measured only now. It completes the
    // given x, y and width to a full box; without a `place` nothing is reported.
    if (place && form.current) onShown?.({ ...place, h: form.current.offsetHeight });
  }, []);

  // Position and width go together with the `absolute` class below. Both depend on `place`, so in
  // a plain column neither applies.
  const style: CSSProperties | undefined = place && { left: place.x, top: place.y, width: place.w };
  return (
    <form
      ref={form}
      data-no-pan
      style={style}
      onSubmit={(event) => {
        // Keeps the browser from submitting the form itself, which would load the page anew.
        event.preventDefault();
        setTried(true);
        // The name is checked again here because `problem` is still null on the first attempt,
        // even for a bad name. A refused name leaves the form open with its text.
        if (!checkStepName(draft, ctx, name)) onAdd({ name, approver });
      }}
      onKeyDown={(event) => {
        if (event.key !== 'Escape') return;
        // Escape ends only the adding. Handlers further out don't get the key and so can't close
        // or reset something else with the same press.
        event.stopPropagation();
        onCancel();
      }}
      className={classNames(
        'flex flex-col gap-2 rounded-lg border border-slate-300 bg-white p-3 text-slate-700 text-sm shadow-lg',
        place && 'absolute',
      )}
    >
      <label htmlFor={id} className="font-semibold text-slate-900">
        {own ? `New stage after ${lane}` : `New step inside ${lane}`}
      </label>
      <input
        ref={box}
        id={id}
        className="field-box"
        value={name}
        maxLength={LONGEST_NAME}
        autoComplete="off"
        spellCheck={false}
        placeholder={`For example: ${own ? 'Design' : 'Lamination'}`}
        aria-invalid={problem !== null || undefined}
        aria-describedby={`${id}-note`}
        onChange={({ target }) => setName(target.value)}
      />
      {problem ? (
        <FieldError id={`${id}-note`} text={problem} />
      ) : (
        <p id={`${id}-note`} className="text-slate-600 text-xs">
          {own
            ? `Shown as its own stage. Orders in it still count as ${stage}.`
            : `Orders in it keep the status ${stage}.`}
        </p>
      )}
      <ApprovalChoice approver={approver} onChange={setApprover} />
      <div className="flex items-center gap-2">
        <Button type="submit" tone="primary" className="flex-1">
          {own ? 'Add stage' : 'Add step'}
        </Button>
        <IconButton label="Cancel adding" onClick={onCancel}>
          <X className="size-4" aria-hidden />
        </IconButton>
      </div>
    </form>
  );
}
