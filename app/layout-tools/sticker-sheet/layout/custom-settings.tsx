/*
 * Combines the size, gap and border rows for freely sized stickers, with a warning for a size that
 * does not fit.
 */
import { isTooLarge } from '../sheet.ts';
import { GapRow, Problem, SizeRow, StrokeRow } from './boxes.tsx';
import type { LayoutProps } from './layout-box.tsx';

/** Stickers of any size on the press sheet. */
export function CustomSettings({ settings, sheet, onChange }: LayoutProps) {
  const { custom, stroke } = settings;
  // `onChange` expects a complete `custom`, so the untouched fields are copied in; a new width
  // must bring the height and gaps along.
  const change = (changed: Partial<typeof custom>) => onChange({ custom: { ...custom, ...changed } });
  return (
    <>
      <SizeRow sizes={custom} onChange={change} />
      <GapRow sizes={custom} onChange={change} />
      <StrokeRow name="Border" stroke={stroke} onChange={(changed) => onChange({ stroke: changed })} />
      {isTooLarge(settings, sheet) && <Problem>Too large to fit on a 12x18 sheet — try a smaller size.</Problem>}
    </>
  );
}
