/*
 * Edits the layout in which the page takes its size from the stickers, so the user sets the
 * columns, rows and margin as well. Typed text goes to the parent on each edit, and the computed
 * sheet comes back for the warnings.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { SettingRow } from '../panel-box.tsx';
import { isTooLarge, lengthOf } from '../sheet.ts';
import { GapRow, LengthBox, Problem, SizeRow, StrokeRow, Unit } from './boxes.tsx';
import type { LayoutProps } from './layout-box.tsx';

/**
 * The branding warning appears below this margin, not at exactly 0.15, and only when the sheet has
 * a line of text. It does not stop the user from going on.
 */
const LEAST_MARGIN_IN = 0.15;

/** A sheet that is as large as its stickers need. */
export function SheetSettings({ settings, sheet, onChange }: LayoutProps) {
  // Renamed because `sheet` is already the computed sheet; `typed` holds the texts in the boxes.
  const { sheet: typed, stroke } = settings;
  const change = (changed: Partial<typeof typed>) => onChange({ sheet: { ...typed, ...changed } });
  // The number serves the comparison and the hint below, while the box goes on showing the text as
  // typed.
  const margin = lengthOf(typed.margin);
  // The page grows with these values: 3 columns of 2 in with gaps of 0.1 in and a margin of 0.25
  // in make it 6 + 0.2 + 0.5 = 6.7 in wide.
  return (
    <>
      <SizeRow sizes={typed} onChange={change} />
      <GapRow sizes={typed} onChange={change} />
      <CountRow label="Cols" value={typed.cols} onChange={(cols) => change({ cols })} />
      <CountRow label="Rows" value={typed.rows} onChange={(rows) => change({ rows })} />
      <SettingRow label="Margin">
        <LengthBox
          label="Outer white margin on all sides"
          step={0.05}
          value={typed.margin}
          onChange={(changed) => change({ margin: changed })}
        />
        <Unit>in</Unit>
      </SettingRow>
      <StrokeRow name="Stroke" stroke={stroke} onChange={(changed) => onChange({ stroke: changed })} />
      {sheet.line.text && margin < LEAST_MARGIN_IN && (
        <p className="text-amber-800 text-xs">
          Margin is too small for the branding line — it may overlap the stickers or get cut off.
        </p>
      )}
      <p className="text-slate-500 text-xs">
        {margin} in white margin added on all sides · stroke is drawn inside each sticker's edge
      </p>
      {isTooLarge(settings, sheet) && <Problem>Enter a valid size and whole-number columns / rows (min 1).</Problem>}
    </>
  );
}

type CountRowProps = { label: string; value: string; onChange: (typed: string) => void };

function CountRow({ label, value, onChange }: CountRowProps) {
  // Takes the leading whole number, so "3.7" counts as 3 here. An empty text gives NaN, which the
  // buttons replace with a starting value.
  const count = Number.parseInt(value, 10);
  // From "3" the buttons lead to "2" and "4". Removing stops at 1, and from an empty box both
  // buttons give "1". What is typed into the box itself is passed on without these limits.
  return (
    <SettingRow label={label}>
      <Button
        boxes="unused"
        small
        title="Remove one"
        aria-label="Remove one"
        onClick={() => onChange(String(Math.max(1, (count || 1) - 1)))}
      >
        −
      </Button>
      <LengthBox label={label} whole step={1} value={value} onChange={onChange} />
      <Button
        boxes="unused"
        small
        title="Add one"
        aria-label="Add one"
        onClick={() => onChange(String((count || 0) + 1))}
      >
        +
      </Button>
    </SettingRow>
  );
}
