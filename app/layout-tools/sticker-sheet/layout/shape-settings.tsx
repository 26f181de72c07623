/*
 * Edits the layout whose stickers the plotter cuts out. The chosen kind decides which boxes
 * appear, and each edit is merged into `shape` and sent to the parent, which holds the values.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { CUT_SHAPES, type CutShape } from '../modes.ts';
import { SettingRow } from '../panel-box.tsx';
import { isTooLarge } from '../sheet.ts';
import { GapRow, LengthBox, Problem, SizeRow, Unit } from './boxes.tsx';
import type { LayoutProps } from './layout-box.tsx';

/** Shapes that the plotter cuts. */
export function ShapeSettings({ settings, sheet, onChange }: LayoutProps) {
  const { shape } = settings;
  // Fields that the present kind hides are copied along too, so a corner radius typed for ROUNDED
  // is still there after a change to CIRCLE and back.
  const change = (changed: Partial<typeof shape>) => onChange({ shape: { ...shape, ...changed } });
  // A circle shows one box, which sets `width` and leaves `height` as it was. Gaps are measured
  // between cuts, while the bleed enlarges only the print: a 2 in shape with 0.1 in of bleed
  // prints 2.2 in wide. With a gap of 0.1 in, neighbouring prints would then overlap by 0.1 in,
  // and the drawing code ends each one halfway.
  return (
    <>
      <SettingRow label="Shape">
        <MobileSelect
          ariaLabel="Shape"
          className="field-box"
          options={CUT_SHAPES}
          value={shape.kind}
          onChange={(kind) => change({ kind: kind as CutShape })}
        />
      </SettingRow>
      {shape.kind === 'CIRCLE' ? (
        <SettingRow label="Dia">
          <LengthBox
            label="Diameter"
            placeholder="Diameter"
            step={0.05}
            value={shape.width}
            onChange={(width) => change({ width })}
          />
          <Unit>in</Unit>
        </SettingRow>
      ) : (
        <SizeRow sizes={shape} onChange={change} />
      )}
      {shape.kind === 'ROUNDED' && (
        <SettingRow label="Corner">
          <LengthBox label="Corner radius" step={0.05} value={shape.corner} onChange={(corner) => change({ corner })} />
          <Unit>in</Unit>
        </SettingRow>
      )}
      <GapRow sizes={shape} onChange={change} between=" between cuts" />
      <SettingRow label="Bleed">
        <LengthBox
          label="Design printed this much bigger than the cut on every side"
          step={0.01}
          value={shape.bleed}
          onChange={(bleed) => change({ bleed })}
        />
        <Unit>in</Unit>
      </SettingRow>
      <p className="text-slate-500 text-xs">
        12.25×18.25 Toyocut template · print the PDF, then cut with the .plt from the pendrive
      </p>
      {isTooLarge(settings, sheet) && (
        <Problem>Too large to fit inside the Toyocut marks — try a smaller size.</Problem>
      )}
    </>
  );
}
