/*
 * Offers the press sheets as buttons, built once from the table of sizes, so a size added there
 * appears here as well. The parent holds the choice.
 */
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { SHEET_SIZE_KEYS, SHEET_SIZES, type SheetSizeKey } from './sheets.ts';

const CHOICES = SHEET_SIZE_KEYS.map((value) => ({ value, label: SHEET_SIZES[value].label }));

type SheetSizeSectionProps = { value: SheetSizeKey; onChange: (sheetSize: SheetSizeKey) => void };

export function SheetSizeSection({ value, onChange }: SheetSizeSectionProps) {
  return (
    <ChoiceButtons
      label="Sheet Size"
      small
      choices={CHOICES}
      value={value}
      onChange={onChange}
      className="grid-cols-2"
    />
  );
}
