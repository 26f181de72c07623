/*
 * Lists the fields of a custom phase as editable rows that can be dragged into another order, with
 * a button below that appends a new one. The only state kept here is the drag in progress, which
 * lives in the hook. Adding, moving and editing each hand a config to onChange, and the rows
 * change once the parent passes the new draft back down.
 */
import { Plus } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { changePhase, moveField } from '#app/order-pipe/flow/changes/change-pipe.ts';
import type { PipeIssue } from '#app/order-pipe/flow/changes/validate-pipe.ts';
import { SheetSection } from '#app/order-pipe/flow/sheet-section.tsx';
import { type CustomPhase, MOST_FIELDS, makePipeId, type PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { FieldEditorRow } from './field-editor-row.tsx';
import { useFieldDrag } from './use-field-drag.ts';

type FieldsSectionProps = {
  phase: CustomPhase;
  draft: PipeConfig;
  onChange: (config: PipeConfig) => void;
  issues: readonly PipeIssue[];
};

/** What the team records at the step. */
export function FieldsSection({ phase, draft, onChange, issues }: FieldsSectionProps) {
  const { id, fields } = phase;
  // The hook calls back only if the field ended on another index, so dropping it on its own row
  // leaves the draft alone. Dragging the first of three fields onto the last row calls moveField
  // with index 2.
  const { drag, handleOf } = useFieldDrag((fieldId, index) => onChange(moveField(draft, id, fieldId, index)));
  // Using >= also blocks adding when a phase already holds more than the limit.
  const isFull = fields.length >= MOST_FIELDS;
  const add = () => {
    // The id is made right away because it is the row's key and what issues are matched by.
    const field = { id: makePipeId('f_'), label: '', type: 'text', required: false } as const;
    onChange(changePhase(draft, id, { fields: [...fields, field] }));
  };
  return (
    <SheetSection
      title="Things to fill in here"
      hint="Things the team records at this step. An order can't leave the step until the required ones are filled in."
    >
      {fields.map((field, index) => (
        <FieldEditorRow
          key={field.id}
          phaseId={id}
          field={field}
          index={index}
          count={fields.length}
          problem={issues.find(({ fieldId }) => fieldId === field.id)?.message}
          draft={draft}
          onChange={onChange}
          isDragged={drag?.fieldId === field.id}
          isDropTarget={drag !== null && drag.fieldId !== field.id && drag.to === index}
          handle={handleOf(field.id, index)}
        />
      ))}
      <Button disabled={isFull} onClick={add} className="self-start">
        <Plus className="size-4" aria-hidden />
        Add something to fill in
      </Button>
      {isFull && <p className="text-slate-600 text-xs">A step can have at most {MOST_FIELDS}.</p>}
    </SheetSection>
  );
}
