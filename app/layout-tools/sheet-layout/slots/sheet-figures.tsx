/*
 * Prints a short list of the sheet's measures, its slot count, gap, margin and output format, as
 * pairs of name and value.
 */
import { SHEET_SIZES } from '../sheets.ts';
import type { SlotPattern } from '../slot-patterns.ts';

/** What the press needs to know of the sheet. */
export function SheetFigures({ pattern, gapMm }: { pattern: SlotPattern; gapMm: number }) {
  // Looked up by the pattern's own sheet size, so the figures belong to the pattern that is shown.
  const { widthIn, heightIn, marginIn, usableW, usableH } = SHEET_SIZES[pattern.sheetSize];
  return (
    <dl className="flex flex-col gap-1 border-slate-200 border-t pt-3 text-slate-500 text-xs">
      <Figures name={`${widthIn}"×${heightIn}"`} text={`Usable ${usableW}"×${usableH}"`} />
      <Figures name={`${pattern.totalSlots} slots`} text={`Gap: ${gapMm}mm · Margin: ${marginIn}"`} />
      <Figures name="600 DPI" text="JPG · target ~25MB" />
    </dl>
  );
}

/**
 * The name stands at the left edge and the text at the right.
 */
function Figures({ name, text }: { name: string; text: string }) {
  return (
    <div className="flex justify-between gap-2">
      <dt>{name}</dt>
      <dd>{text}</dd>
    </div>
  );
}
