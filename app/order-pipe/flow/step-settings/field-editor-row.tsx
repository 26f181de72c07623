/*
 * Edits one field that a phase asks people to fill in: its label, answer type, choices and whether
 * it is required. Each input sends a complete new config to onChange, made from the draft by the
 * helpers of change-pipe, and the row shows the new value when the draft returns. Dragging is run
 * by the parent, which passes the handle's props and the two drag flags; data-field-index on the
 * row tells which position it stands for. The move buttons do the same job without dragging.
 */
import { GripVertical, Trash2 } from 'lucide-react';
import type { ComponentProps } from 'react';
import { ListInput } from '#app/foundation/ui/boxes/list-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { MoveButtons } from '#app/foundation/ui/move-buttons.tsx';
import { changePhase, editField, moveField } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { FieldError } from '#app/order-pipe/flow/field-error.tsx';
import { findPhase } from '#app/order-pipe/records/phases.ts';
import { LONGEST_NAME, type PhaseField, type PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { FIELD_TYPE_LABELS } from '#app/order-pipe/records/vocabulary.ts';

/**
 * The labels don't change, so the options are made once for all rows.
 */
const TYPES = Object.entries(FIELD_TYPE_LABELS).map(([value, label]) => ({ value, label }));

type FieldEditorRowProps = {
  phaseId: string;
  field: PhaseField;
  /**
   * The position within the phase's fields, from 0. Together with count it tells the move buttons
   * which ends are reached: with a count of 3, index 2 is the last.
   */
  index: number;
  count: number;
  /**
   * Undefined when the field is fine. The label box is then not marked as invalid.
   */
  problem?: string;
  draft: PipeConfig;
  onChange: (config: PipeConfig) => void;
  /** The field is being dragged, or another one over it. */
  isDragged: boolean;
  isDropTarget: boolean;
  /** For the handle that drags it. */
  handle: ComponentProps<'button'>;
};

/** One thing to fill in. */
export function FieldEditorRow(props: FieldEditorRowProps) {
  const { phaseId, field, index, count, problem, draft, onChange, isDragged, isDropTarget, handle } = props;
  const { id, label, type, options, required } = field;
  // Only for spoken names and labels of controls. A new field with an empty label would otherwise
  // leave them without an ending.
  const name = label || 'this';
  // Starts from the draft of this render, so two calls in one event would lose the first. Values
  // that belong together go into one call, as type and options do below.
  const change = (changes: Partial<PhaseField>) => onChange(editField(draft, phaseId, id, changes));
  const remove = () => {
    // Matched by id and not by index or label, since two fields may have the same label.
    const others = findPhase(draft, phaseId)?.fields.filter((other) => other.id !== id);
    onChange(changePhase(draft, phaseId, { fields: others }));
  };
  // Handle and move buttons appear from two fields on, as a single one has nowhere to go. A move
  // asks for index + by: from index 2 with by at -1 the field goes to index 1.
  return (
    <div
      data-field-index={index}
      className={classNames(
        'flex flex-col gap-2 rounded-lg border border-slate-300 p-3',
        isDragged && 'opacity-50',
        isDropTarget && 'border-t-4 border-t-brand',
      )}
    >
      {count > 1 && (
        <div className="flex items-center gap-1">
          <button
            type="button"
            aria-label={`Drag to reorder ${name}`}
            title="Drag to reorder"
            {...handle}
            className="flex size-8 cursor-grab! touch-none items-center justify-center rounded-lg text-slate-500 hover:bg-slate-100 phone:size-11 touch:size-11"
          >
            <GripVertical className="size-4" aria-hidden />
          </button>
          <MoveButtons
            what={name}
            isFirst={index === 0}
            isLast={index === count - 1}
            onMove={(by) => onChange(moveField(draft, phaseId, id, index + by))}
          />
        </div>
      )}
      <TextField
        label="What to record"
        aria-invalid={problem !== undefined || undefined}
        maxLength={LONGEST_NAME}
        placeholder="For example: Plate number"
        value={label}
        onChange={(text) => change({ label: text })}
      />
      <Field label="Answer type">
        {(box) => (
          <MobileSelect
            {...box}
            ariaLabel={`Answer type for ${name}`}
            className="field-box"
            options={TYPES}
            value={type}
            onChange={(chosen) => {
              // A field that becomes a list for the first time needs an array for its choices.
              // Switching to another type sends no options, so earlier choices aren't cleared
              // here, and on the way back they are found and not replaced by an empty list.
              const isNewList = chosen === 'select' && !options;
              change({ type: chosen as PhaseField['type'], ...(isNewList && { options: [] }) });
            }}
          />
        )}
      </Field>
      {type === 'select' && (
        <Field label="Choices" hint="Separate choices with commas.">
          {(box) => (
            <ListInput
              {...box}
              className="field-box"
              placeholder="Matt, Gloss"
              value={options ?? []}
              onChange={(choices) => change({ options: choices })}
            />
          )}
        </Field>
      )}
      <div className="flex items-center justify-between gap-2">
        <label className="flex min-h-8 items-center gap-2 phone:min-h-11 touch:min-h-11">
          <input
            type="checkbox"
            className="size-4 shrink-0 accent-brand"
            checked={required === true}
            onChange={({ target }) => change({ required: target.checked })}
          />
          Must be filled in
        </label>
        <Button small tone="quiet" onClick={remove} className="text-red-700!">
          <Trash2 className="size-4" aria-hidden />
          Remove
        </Button>
      </div>
      <FieldError text={problem} />
    </div>
  );
}
