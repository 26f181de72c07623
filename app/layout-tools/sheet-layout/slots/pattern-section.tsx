/*
 * Lists the patterns of SLOT_PATTERNS that fit the current sheet size and reports the one that is
 * pressed. It holds no state of its own: the parent hands in the chosen pattern, and a press only
 * calls onChoose, so the highlight moves once the parent passes down another pattern.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import { PanelSection } from '../panel-section.tsx';
import type { SheetSizeKey } from '../sheets.ts';
import { SLOT_PATTERNS, SLOT_TYPES, type SlotPattern } from '../slot-patterns.ts';

type PatternSectionProps = {
  sheetSize: SheetSizeKey;
  /**
   * Compared by identity with the entries of SLOT_PATTERNS, so a copy with the same id would leave
   * its button unmarked. With null no button is pressed.
   */
  chosen: SlotPattern | null;
  onChoose: (pattern: SlotPattern) => void;
};

export function PatternSection({ sheetSize, chosen, onChoose }: PatternSectionProps) {
  return (
    <PanelSection title="Layout Pattern">
      <div className="flex flex-col gap-1">
        {SLOT_PATTERNS.filter((pattern) => pattern.sheetSize === sheetSize).map((pattern) => (
          <button
            key={pattern.id}
            type="button"
            aria-pressed={pattern === chosen}
            onClick={() => onChoose(pattern)}
            className={classNames(
              'flex flex-col gap-1 rounded-lg border px-2 py-1.5 text-left text-xs phone:min-h-11',
              pattern === chosen ? 'border-indigo-600 bg-indigo-50' : 'border-slate-200 hover:bg-slate-50',
            )}
          >
            <span className="font-medium text-slate-800">{pattern.label}</span>
            <span className="flex flex-wrap gap-1">
              {pattern.slotCounts.map(([type, count]) => {
                // The tint fills the badge, while its text mixes 60% of the type's colour with 40%
                // black and so comes out darker than the colour itself.
                const { label, colour, tint } = SLOT_TYPES[type];
                return (
                  <span
                    key={type}
                    className="rounded px-1 font-semibold"
                    style={{ color: `color-mix(in srgb, ${colour} 60%, black)`, backgroundColor: tint }}
                  >
                    {count}×{label}
                  </span>
                );
              })}
            </span>
          </button>
        ))}
      </div>
    </PanelSection>
  );
}
