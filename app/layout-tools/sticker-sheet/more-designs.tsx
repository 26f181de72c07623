/*
 * Shows the designs beyond the main one, each with boxes for the columns and rows that it covers.
 * Adding and replacing share one hidden file input: a ref remembers which design the next file is
 * for, so `pick` has to set it before the input opens. The list belongs to the parent, and every
 * edit goes up as a function of the current list, found by the design's id and not by its place.
 */
import { useRef } from 'react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { type CellRanges, countCells, type ExtraDesign, withNewDesigns } from './cell-designs.ts';
import type { StickerGrid } from './fit-grid.ts';
import { PanelBox, SettingRow } from './panel-box.tsx';
import { Thumbnail } from './thumbnail.tsx';

type MoreDesignsProps = {
  designs: readonly ExtraDesign[];
  grid: StickerGrid;
  /**
   * Gets a function from the current list to the next one, so an edit needn't rely on the
   * `designs` of the render it was made in.
   */
  onChange: (update: (designs: readonly ExtraDesign[]) => readonly ExtraDesign[]) => void;
};

/** Further designs, each for some columns and rows. */
export function MoreDesigns({ designs, grid, onChange }: MoreDesignsProps) {
  const picker = useRef<HTMLInputElement>(null);
  // Only counts up, so the id of a removed design isn't given to a later one. A ref is enough, as
  // nothing on the screen shows it.
  const nextId = useRef(1);
  /** The design that the next chosen file replaces. */
  const replaced = useRef<number | null>(null);

  // An id means that the chosen file replaces that design, null that the files are added. It must
  // be stored before the click, because `take` reads it once the files are chosen.
  const pick = (id: number | null) => {
    replaced.current = id;
    picker.current?.click();
  };
  // Merges the changed fields into the one design with this id. If that design has been removed
  // meanwhile, the others stay as they are.
  const change = (id: number, changed: Partial<ExtraDesign>) =>
    onChange((now) => now.map((design) => (design.id === id ? { ...design, ...changed } : design)));
  // Picks out the images first, since `accept` is only a hint to the file dialog. With none left,
  // nothing changes. A replacement uses just the first image, though the input lets several be
  // chosen, and the design keeps its ranges.
  const take = (chosen: FileList | null) => {
    const files = [...(chosen ?? [])].filter(({ type }) => type.startsWith('image/'));
    const [first] = files;
    if (!first) return;
    if (replaced.current !== null) change(replaced.current, { file: first });
    else {
      // Read before the counter moves, because the update may run later, when the ref already
      // holds the next free id. Three files from id 4 on leave the counter at 7.
      const firstId = nextId.current;
      nextId.current += files.length;
      onChange((now) => withNewDesigns(now, files, firstId));
    }
    replaced.current = null;
  };

  return (
    <PanelBox
      label="More Designs"
      title="More Designs"
      action={
        <Button boxes="unused" small onClick={() => pick(null)}>
          + Add
        </Button>
      }
    >
      {designs.length === 0 ? (
        <p className="text-slate-500 text-xs">
          Put a different design on any columns / rows (e.g. one per column, or half a column). Pick several files at
          once to get one per column.
        </p>
      ) : (
        <>
          <ul className="flex flex-col gap-2">
            {designs.map((design, index) => (
              <DesignRow
                key={design.id}
                number={index + 2}
                design={design}
                grid={grid}
                onReplace={() => pick(design.id)}
                onChange={(changed) => change(design.id, changed)}
                onRemove={() => onChange((now) => now.filter(({ id }) => id !== design.id))}
              />
            ))}
          </ul>
          <p className="text-slate-500 text-xs">
            Cells not covered use the main design (1). Blank "to" = till the end. If ranges overlap, the lower design
            wins.
          </p>
        </>
      )}
      <input
        ref={picker}
        type="file"
        accept="image/*"
        multiple
        aria-label="More design images"
        hidden
        onChange={({ target }) => {
          take(target.files);
          // An input fires no change event when the same file is chosen twice in a row, unless it
          // is emptied between. `take` has copied the files into an array by then.
          target.value = '';
        }}
      />
    </PanelBox>
  );
}

type DesignRowProps = {
  /**
   * The place in the list plus two, as the main design is number 1. Unlike the id, it shifts when
   * an earlier design is removed.
   */
  number: number;
  design: ExtraDesign;
  grid: StickerGrid;
  onReplace: () => void;
  onChange: (changed: Partial<CellRanges>) => void;
  onRemove: () => void;
};

function DesignRow({ number, design, grid, onReplace, onChange, onRemove }: DesignRowProps) {
  const cells = countCells(design, grid);
  const name = `${number}. ${design.file.name}`;
  // Builds the row of two boxes for columns or for rows. The placeholders show the full span, such
  // as 1 to 10 on a grid of ten columns, while the values stay texts as typed.
  const range = (from: 'colFrom' | 'rowFrom', to: 'colTo' | 'rowTo', label: string, count: number) => (
    <SettingRow label={label}>
      <RangeBox
        label={`${label} from`}
        placeholder="1"
        value={design[from]}
        onChange={(text) => onChange({ [from]: text })}
      />
      <span className="text-slate-500 text-xs">to</span>
      <RangeBox
        label={`${label} to`}
        placeholder={String(count)}
        value={design[to]}
        onChange={(text) => onChange({ [to]: text })}
      />
    </SettingRow>
  );
  return (
    <li aria-label={name} className="flex flex-col gap-1.5 rounded-lg border border-slate-200 p-2">
      <div className="flex items-center gap-2">
        <button
          type="button"
          title="Replace image"
          aria-label="Replace image"
          onClick={onReplace}
          className="size-11 shrink-0 rounded border border-slate-200"
        >
          <Thumbnail file={design.file} />
        </button>
        <div className="min-w-0 flex-1 text-xs">
          <p className="truncate" title={name}>
            {name}
          </p>
          {cells > 0 ? (
            <p className="text-slate-500">
              {cells} {cells === 1 ? 'sticker' : 'stickers'}
            </p>
          ) : (
            <p className="text-red-700">Range outside the grid</p>
          )}
        </div>
        <IconButton label="Remove design" onClick={onRemove}>
          ✕
        </IconButton>
      </div>
      {range('colFrom', 'colTo', 'Cols', grid.cols)}
      {range('rowFrom', 'rowTo', 'Rows', grid.rows)}
    </li>
  );
}

type RangeBoxProps = { label: string; placeholder: string; value: string; onChange: (text: string) => void };

/**
 * Hands on the typed text, the second argument of the callback, so that an empty box stays an
 * empty text and doesn't become a number.
 */
function RangeBox({ label, placeholder, value, onChange }: RangeBoxProps) {
  return (
    <NumberInput
      whole
      step={1}
      aria-label={label}
      placeholder={placeholder}
      value={value}
      onChange={(_, typed) => onChange(typed)}
      className="field-box min-w-0 flex-1"
    />
  );
}
