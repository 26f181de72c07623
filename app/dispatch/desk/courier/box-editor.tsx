/*
 * Lets somebody describe a shipment box by box: a grid with a header, one line of number boxes for
 * each kind of box, and the total weight above. It keeps no state. Each edit, removal or addition
 * builds a new list and passes it to `onChange`, and the grid shows the result once the parent
 * hands it back as `boxes`.
 */
import { Plus, X } from 'lucide-react';
import type { PackageBox } from '#app/business/parcels/bookings.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { type BoxRow, defaultBoxRow, totalBoxWeight } from './package-boxes.ts';

/**
 * Headers and inputs both run through this list, so they stay in step. The grid template below
 * counts on five entries: four narrow tracks, a wider fifth for the weight, then the remove
 * button. Another entry here needs another track there.
 */
const COLUMNS: { key: keyof PackageBox; label: string; step: number }[] = [
  { key: 'noOfBoxes', label: 'Boxes', step: 1 },
  { key: 'length', label: 'L cm', step: 0.1 },
  { key: 'breadth', label: 'B cm', step: 0.1 },
  { key: 'height', label: 'H cm', step: 0.1 },
  { key: 'weight', label: 'Kg/box', step: 0.1 },
];

type BoxEditorProps = {
  boxes: readonly BoxRow[];
  /**
   * Kilos of the chosen items. A new line starts from half of it: with 5 kg chosen,
   * `defaultBoxRow` gets 2.5.
   */
  selectedWeight: number;
  /**
   * Gets the whole list, never a single row. An edited row holds the text as typed and is marked
   * `isTyped`.
   */
  onChange: (boxes: readonly BoxRow[]) => void;
};

/** A line for each kind of box. */
export function BoxEditor({ boxes, selectedWeight, onChange }: BoxEditorProps) {
  return (
    <section aria-label="Package boxes" className="flex max-w-2xl flex-col gap-2 rounded-lg bg-slate-50 p-3 phone:p-2">
      <p className="font-medium tabular-nums">Total weight {totalBoxWeight(boxes).toFixed(2)}kg</p>
      <div className="grid grid-cols-[repeat(4,minmax(0,1fr))_minmax(0,1.5fr)_auto] items-center gap-2 phone:gap-1">
        {COLUMNS.map(({ key, label }) => (
          <span key={key} className="font-medium text-slate-600 text-xs">
            {label}
          </span>
        ))}
        <span />
        {boxes.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: kinds of boxes have nothing else to be told apart by.
          <div key={index} className="contents">
            {COLUMNS.map(({ key, label, step }) => (
              <NumberInput
                key={key}
                signed
                step={step}
                aria-label={`${label}, line ${index + 1}`}
                placeholder={label}
                className="field-box phone:px-1.5"
                value={row[key]}
                onChange={(_, text) => onChange(boxes.with(index, { ...row, [key]: text, isTyped: true }))}
              />
            ))}
            <IconButton
              label="Remove box row"
              disabled={boxes.length === 1}
              onClick={() => onChange(boxes.toSpliced(index, 1))}
            >
              <X className="size-4" aria-hidden />
            </IconButton>
          </div>
        ))}
      </div>
      <div>
        <Button small onClick={() => onChange([...boxes, defaultBoxRow(selectedWeight / 2)])}>
          <Plus className="size-4" aria-hidden /> Add box type
        </Button>
      </div>
    </section>
  );
}
