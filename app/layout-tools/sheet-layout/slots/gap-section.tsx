/*
 * Sets the gap between slots in millimetres, by a button for a common width or by typing one. Both
 * controls show and change the same value, which the parent holds.
 */
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { GAP_CHOICES_MM, MAX_GAP_MM } from './slot-sheet.ts';

/**
 * The buttons work with strings, so the gap becomes text here and a number again in `onChange`.
 */
const CHOICES = GAP_CHOICES_MM.map((gap) => ({ value: String(gap), label: `${gap}mm` }));

type GapSectionProps = { value: number; onChange: (gapMm: number) => void };

export function GapSection({ value, onChange }: GapSectionProps) {
  // A gap that no button offers is marked on the box instead, so one of the two shows where the
  // value stands. An emptied box counts as 0.
  const isOwn = !GAP_CHOICES_MM.some((gap) => gap === value);
  return (
    <div className="flex flex-col gap-1">
      <ChoiceButtons
        label="Gap Between Designs"
        small
        choices={CHOICES}
        value={String(value)}
        onChange={(gap) => onChange(Number(gap))}
        className="grid-cols-5"
      />
      <div className="flex items-center gap-2 text-slate-600 text-xs">
        <NumberInput
          aria-label="Gap in mm"
          value={value}
          step={0.5}
          most={MAX_GAP_MM}
          onChange={(typed) => onChange(typed ?? 0)}
          className={classNames('field-box', isOwn && 'border-indigo-600 bg-indigo-50')}
        />
        mm
      </div>
    </div>
  );
}
