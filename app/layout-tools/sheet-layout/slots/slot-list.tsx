/*
 * Lists the slots of the chosen pattern, each with its design, print size and rotation. SlotList
 * matches slots to their rectangles by index and gives each row callbacks already bound to that
 * index. A row sends up only the fields that changed, and the parent merges them into the slot. No
 * sheet state is kept here; the one effect just brings the target row into view.
 */
import { useEffect, useRef } from 'react';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { PHONE_WIDTH_QUERY } from '#app/foundation/widths.ts';
import { type DesignSize, formatDesignSize, sizeKey } from '../design-sizes.ts';
import { PanelSection } from '../panel-section.tsx';
import { SLOT_TYPES, type SlotPattern } from '../slot-patterns.ts';
import { type SlotRect, slotsInInches } from '../slot-rects.ts';
import { isCropped, SLOT_ROTATIONS, type Slot } from './slot-sheet.ts';

/**
 * The choice buttons work with strings, so the degrees are turned into strings here and looked up
 * again in SLOT_ROTATIONS on a change.
 */
const ROTATIONS = SLOT_ROTATIONS.map((degrees) => ({ value: String(degrees), label: `${degrees}°` }));

type SlotListProps = {
  pattern: SlotPattern;
  gapMm: number;
  slots: readonly Slot[];
  /**
   * Index of the slot that takes the next file, counted from 0, while the rows show numbers from
   * 1.
   */
  target: number | null;
  sizes: readonly DesignSize[];
  onPick: (index: number) => void;
  onChange: (index: number, changed: Partial<Slot>) => void;
};

export function SlotList({ pattern, gapMm, slots, target, sizes, onPick, onChange }: SlotListProps) {
  // These rectangles are in inches although their fields are called wPx and hPx. They must stand
  // in the same order as the slots; a slot without one gets no row.
  const rects = slotsInInches(pattern, gapMm);
  return (
    <PanelSection title="Designs · Rotate">
      <ol className="flex max-h-50 flex-col divide-y divide-slate-200 overflow-y-auto rounded-lg border border-slate-200">
        {slots.map((slot, index) => {
          const rect = rects[index];
          return (
            rect && (
              <SlotRow
                // biome-ignore lint/suspicious/noArrayIndexKey: a slot is its place in the pattern.
                key={index}
                number={index + 1}
                slot={slot}
                isTarget={index === target}
                rect={rect}
                sizes={sizes}
                onPick={() => onPick(index)}
                onChange={(changed) => onChange(index, changed)}
              />
            )
          );
        })}
      </ol>
    </PanelSection>
  );
}

type SlotRowProps = {
  number: number;
  slot: Slot;
  isTarget: boolean;
  /** In inches. */
  rect: SlotRect;
  sizes: readonly DesignSize[];
  onPick: () => void;
  onChange: (changed: Partial<Slot>) => void;
};

function SlotRow({ number, slot, isTarget, rect, sizes, onPick, onChange }: SlotRowProps) {
  const { design, rotation, size } = slot;
  const { label, colour } = SLOT_TYPES[rect.slotType];
  const row = useRef<HTMLLIElement>(null);
  // Runs when a row becomes the target, not on each render, so the user can scroll away
  // afterwards. With 'nearest' a row that is already in full view doesn't move.
  useEffect(() => {
    // Chosen in the preview, its size and turn are at hand. On phones the list isn't beside the preview.
    if (isTarget && !window.matchMedia(PHONE_WIDTH_QUERY).matches) row.current?.scrollIntoView({ block: 'nearest' });
  }, [isTarget]);
  return (
    <li
      ref={row}
      aria-label={`Slot ${number}`}
      className={classNames('flex flex-col gap-1.5 p-2', isTarget && 'bg-indigo-50')}
    >
      <div className="flex items-center gap-2">
        <span
          aria-hidden
          className="inline-flex size-5 shrink-0 items-center justify-center rounded text-white text-xs"
          style={{ backgroundColor: design ? '#15803d' : colour }}
        >
          {design ? '✓' : number}
        </span>
        <div className="min-w-0 flex-1 text-xs">
          <p className="text-slate-800">
            Slot {number} · {label}
          </p>
          <p title={design?.name} className="truncate text-slate-500">
            {design ? design.name || 'uploaded' : 'no design'}
          </p>
        </div>
        <Button
          small
          aria-label={design ? `Replace the design of slot ${number}` : `Choose a design for slot ${number}`}
          onClick={onPick}
        >
          {design ? '↑' : '+'}
        </Button>
      </div>
      <MobileSelect
        ariaLabel={`Print size of slot ${number}`}
        title="Print this design at a saved size (centred in the slot) instead of stretching it"
        value={sizeKey(size)}
        options={sizeOptions(slot, rect, sizes)}
        onChange={(key) => {
          // A key that isn't among the saved sizes can only be that of the slot's own size, which
          // sizeOptions still offers, so that one is the fallback.
          const chosen = sizes.find((kept) => sizeKey(kept) === key) ?? size;
          // Only width and height are copied, so nothing else that a saved size carries gets into
          // the slot. The fill option stores null, which stretches the design over the slot.
          onChange({ size: key && chosen ? { wIn: chosen.wIn, hIn: chosen.hIn } : null });
        }}
        className="field-box text-xs"
      />
      {isCropped(slot, rect) && <p className="text-amber-800 text-xs">Bigger than this slot — edges will be cropped</p>}
      <ChoiceButtons
        label={`Rotation of slot ${number}`}
        hidesLabel
        small
        choices={ROTATIONS}
        value={String(rotation)}
        onChange={(degrees) => onChange({ rotation: SLOT_ROTATIONS.find((known) => String(known) === degrees) })}
        className="grid-cols-4"
      />
    </li>
  );
}

/** The size of a slot stays to choose after it was taken out of the kept ones. */
function sizeOptions({ size }: Slot, { wPx, hPx }: SlotRect, sizes: readonly DesignSize[]): SelectOption[] {
  // If a slot prints at 3.5 × 2 and that size is removed from the saved ones, it is added as the
  // last option; otherwise the select would hold a value without an option. A slot without a size
  // needs no extra one.
  const isKept = !size || sizes.some((kept) => sizeKey(kept) === sizeKey(size));
  return [
    { value: '', label: `Size: fill slot (${formatDesignSize({ wIn: wPx, hIn: hPx }, 2)})` },
    ...[...sizes, ...(isKept ? [] : [size])].map((kept) => ({
      value: sizeKey(kept),
      label: `Size: ${formatDesignSize(kept)}`,
    })),
  ];
}
