/*
 * Holds the rows and small pieces from which the settings of the layouts are built. Values travel
 * as typed text rather than as numbers, so an empty or unfinished entry can be kept as it stands.
 * None of the rows has state of its own: each shows what it is given and reports edits to its
 * caller.
 */
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { ColorBox } from '../color-box.tsx';
import { SettingRow } from '../panel-box.tsx';
import type { StickerSettings } from '../sheet.ts';

type LengthBoxProps = {
  /** The tooltip, and the name for screen readers. */
  label: string;
  placeholder?: string;
  step: number;
  whole?: boolean;
  value: string;
  onChange: (typed: string) => void;
};

/**
 * One label becomes both tooltip and accessible name, as no visible label is tied to the input
 * itself. The first argument of the inner `onChange` is dropped, and callers get the typed text.
 */
export function LengthBox({ label, onChange, ...rest }: LengthBoxProps) {
  return (
    <NumberInput
      {...rest}
      aria-label={label}
      title={label}
      onChange={(_, typed) => onChange(typed)}
      className="field-box min-w-0 flex-1 px-2"
    />
  );
}

/**
 * Keeps its width in a narrow row, so that the length box beside it does the shrinking.
 */
export function Unit({ children }: { children: string }) {
  return <span className="shrink-0 text-slate-500 text-xs">{children}</span>;
}

/**
 * The type is taken from the custom layout, but any settings with these fields fit, which is how
 * the shape and sheet layouts use the same rows.
 */
type Sizes = StickerSettings['custom'];
/**
 * `onChange` gets just the edited field, for example `{ width: '2.5' }`, and the caller must merge
 * it into the rest.
 */
type SizesProps = { sizes: Sizes; onChange: (changed: Partial<Sizes>) => void };

export function SizeRow({ sizes, onChange }: SizesProps) {
  return (
    <SettingRow label="Size">
      <LengthBox
        label="Width"
        placeholder="W"
        step={0.05}
        value={sizes.width}
        onChange={(width) => onChange({ width })}
      />
      <Unit>×</Unit>
      <LengthBox
        label="Height"
        placeholder="H"
        step={0.05}
        value={sizes.height}
        onChange={(height) => onChange({ height })}
      />
      <Unit>in</Unit>
    </SettingRow>
  );
}

/**
 * `between` extends the names of the boxes and nothing else. It needs its own leading space: "
 * between cuts" gives "Horizontal gap between cuts".
 */
export function GapRow({ sizes, onChange, between = '' }: SizesProps & { between?: string }) {
  return (
    <SettingRow label="Gap">
      <LengthBox
        label={`Horizontal gap${between}`}
        placeholder="H"
        step={0.01}
        value={sizes.gapH}
        onChange={(gapH) => onChange({ gapH })}
      />
      <LengthBox
        label={`Vertical gap${between}`}
        placeholder="V"
        step={0.01}
        value={sizes.gapV}
        onChange={(gapV) => onChange({ gapV })}
      />
      <Unit>in</Unit>
    </SettingRow>
  );
}

type Stroke = StickerSettings['stroke'];
type StrokeRowProps = { name: 'Border' | 'Stroke'; stroke: Stroke; onChange: (stroke: Stroke) => void };

/** One setting, whatever the layout calls it. */
export function StrokeRow({ name, stroke, onChange }: StrokeRowProps) {
  // Every change copies the other fields along. Unticking the box therefore hides the width and
  // the colour but keeps them for when it is ticked again.
  return (
    <div className="flex min-h-9 items-center gap-1.5">
      <label className="flex shrink-0 items-center gap-1.5 text-slate-700 text-xs phone:min-h-11">
        <input
          type="checkbox"
          checked={stroke.isOn}
          onChange={({ target }) => onChange({ ...stroke, isOn: target.checked })}
        />
        {name}
      </label>
      {stroke.isOn && (
        <>
          <LengthBox
            label={`${name} width`}
            step={0.25}
            value={stroke.width}
            onChange={(width) => onChange({ ...stroke, width })}
          />
          <Unit>pt</Unit>
          <ColorBox
            label={`${name} colour`}
            value={stroke.color}
            onChange={(color) => onChange({ ...stroke, color })}
          />
        </>
      )}
    </div>
  );
}

export function Problem({ children }: { children: string }) {
  return <p className="text-red-700 text-xs">{children}</p>;
}
