/*
 * Draws the editable list of a category's details and keeps no state of its own. An edit, a move
 * or a removal builds a new array of rows for onChange, and the screen follows once the parent
 * passes that array back. A row reports just its own new content or a step; the list knows the
 * index and puts the change in place.
 */
import { Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { BUILT_IN_FIELD_LABELS, type BuiltInField, VARIATION_FIELDS } from '#app/business/products/records.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { MoveButtons } from '#app/foundation/ui/move-buttons.tsx';
import { linkedTo, type SetupRow, withMovedRow } from './category-setup.ts';

/**
 * Six tracks, in the order of the headings, with the last for the buttons. The heading line and
 * each row are separate grids and line up only because they share this template, so a new column
 * needs a track here, a heading and a cell in the row. The zero minimum lets the first three
 * tracks shrink below the width of their content.
 */
const COLUMNS = 'grid grid-cols-[minmax(0,3fr)_minmax(0,2fr)_minmax(0,4fr)_5rem_3.5rem_6rem] items-center gap-2';

type VariationRowsProps = { rows: SetupRow[]; onChange: (rows: SetupRow[]) => void };

/** The details of a category: lines under headings, on phones a card each. */
export function VariationRows({ rows, onChange }: VariationRowsProps) {
  if (rows.length === 0) {
    return <p className="text-slate-600">No variations — orders for this category will only pick the product.</p>;
  }
  // Rows without a link put undefined into the set. That blocks nothing, since only the names in
  // VARIATION_FIELDS are looked up in it.
  const linked = new Set(rows.map(({ builtIn }) => builtIn));
  // The array methods here return copies and leave the parent's rows untouched: removing index 1
  // of three rows passes on the rows 0 and 2. The key comes from the row, not from its index, so a
  // moved row keeps its inputs and their focus.
  return (
    <div className="flex flex-col gap-2 phone:gap-3">
      <div aria-hidden className={`${COLUMNS} font-medium text-slate-600 text-xs phone:hidden`}>
        <span>Heading</span>
        <span>Catalog field</span>
        <span>Choices (comma separated)</span>
        <span className="text-center">Compulsory</span>
        <span className="text-center">In code</span>
      </div>
      {rows.map((row, index) => (
        <VariationRow
          key={row.key}
          row={row}
          linked={linked}
          isFirst={index === 0}
          isLast={index === rows.length - 1}
          onChange={(next) => onChange(rows.with(index, next))}
          onMove={(step) => onChange(withMovedRow(rows, index, step))}
          onRemove={() => onChange(rows.toSpliced(index, 1))}
        />
      ))}
    </div>
  );
}

type VariationRowProps = {
  row: SetupRow;
  /** The columns that some row is linked to. */
  linked: ReadonlySet<BuiltInField | undefined>;
  /**
   * Both ends go to MoveButtons; a single row is first and last at once.
   */
  isFirst: boolean;
  isLast: boolean;
  /**
   * Takes the complete row, because the list puts it in place of the old one: a partial row would
   * lose its other fields.
   */
  onChange: (row: SetupRow) => void;
  onMove: (step: -1 | 1) => void;
  onRemove: () => void;
};

function VariationRow({ row, linked, isFirst, isLast, onChange, onMove, onRemove }: VariationRowProps) {
  // The choices of sides are not typed here: the box is disabled and stays blank whatever
  // row.choices holds, and that text is not cleared by drawing it.
  const isSides = row.builtIn === 'sides';
  // A catalog field that another row holds is disabled, but the row's own stays open. If one row
  // has gsm and the next has sides, the second cannot pick gsm and still shows sides as its
  // choice. "Own field" is open to any number of rows and reaches linkedTo as undefined.
  return (
    <fieldset
      aria-label={row.label || 'New variation'}
      className={`${COLUMNS} phone:grid-cols-2 phone:gap-x-3 phone:gap-y-2 phone:rounded-lg phone:border phone:border-slate-200 phone:p-3`}
    >
      <Labelled text="Heading">
        <input
          className="field-box"
          placeholder="e.g. Material"
          autoComplete="off"
          // biome-ignore lint/a11y/noAutofocus: only the row that was just added has no id when it appears.
          autoFocus={!row.id}
          value={row.label}
          onChange={(event) => onChange({ ...row, label: event.target.value })}
        />
      </Labelled>
      <Labelled text="Catalog field">
        <select
          className="field-box"
          title="Link to a catalog column so the order still picks the exact product (its own rates and costing)"
          value={row.builtIn ?? ''}
          onChange={(event) => onChange(linkedTo(row, (event.target.value as BuiltInField) || undefined))}
        >
          <option value="">Own field</option>
          {VARIATION_FIELDS.map((field) => (
            <option key={field} value={field} disabled={field !== row.builtIn && linked.has(field)}>
              {BUILT_IN_FIELD_LABELS[field]}
            </option>
          ))}
        </select>
      </Labelled>
      <Labelled text="Choices (comma separated)" className="phone:col-span-2">
        <input
          className="field-box"
          placeholder={isSides ? 'Single, Double' : 'optional, e.g. Vinyl, Paper'}
          autoComplete="off"
          disabled={isSides}
          value={isSides ? '' : row.choices}
          onChange={(event) => onChange({ ...row, choices: event.target.value })}
        />
      </Labelled>
      <Tick text="Compulsory" checked={row.required} onChange={(required) => onChange({ ...row, required })} />
      <Tick text="In code" checked={row.inCode} onChange={(inCode) => onChange({ ...row, inCode })} />
      <div className="flex justify-end phone:col-span-2">
        <MoveButtons isFirst={isFirst} isLast={isLast} onMove={onMove} />
        <IconButton label="Remove" onClick={onRemove}>
          <Trash2 className="size-4" aria-hidden />
        </IconButton>
      </div>
    </fieldset>
  );
}

/** On wide screens the column's heading stands for the name. */
function Labelled({ text, className = '', children }: { text: string; className?: string; children: ReactNode }) {
  // Wide screens hide this text from sight only. The heading line is aria-hidden, so a screen
  // reader gets the name of the box from here.
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the box is the label's child.
    <label className={`flex min-w-0 flex-col gap-1 ${className}`}>
      <span className="font-medium text-slate-700 text-sm desk:sr-only">{text}</span>
      {children}
    </label>
  );
}

type TickProps = { text: string; checked: boolean; onChange: (checked: boolean) => void };

function Tick({ text, checked, onChange }: TickProps) {
  // The label wraps the box, so a click on the text or the space around it toggles it too; phones
  // get a taller target for that reason.
  return (
    <label className="flex min-h-9 items-center justify-center gap-2 text-slate-700 phone:min-h-11 phone:justify-start">
      <input
        type="checkbox"
        className="size-4 accent-brand phone:size-5"
        checked={checked}
        onChange={(event) => onChange(event.target.checked)}
      />
      <span className="desk:sr-only">{text}</span>
    </label>
  );
}
