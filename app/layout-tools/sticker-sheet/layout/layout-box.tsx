/*
 * Lets the user choose a layout from a grid of tiles, where the one matching `settings.mode` is
 * highlighted. Small tiles stand for presets with a fixed grid; wide ones have settings of their
 * own, which open inside the tile while it is chosen. Choices and edits leave through the same
 * `onChange` as partial settings, and the tiles follow what the parent passes back.
 */
import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { PRESET_KEYS, STICKER_PRESETS, type StickerMode } from '../modes.ts';
import { PanelBox } from '../panel-box.tsx';
import { cutSize, gridText, type StickerSettings, type StickerSheet } from '../sheet.ts';
import { CustomSettings } from './custom-settings.tsx';
import { ShapeSettings } from './shape-settings.tsx';
import { SheetSettings } from './sheet-settings.tsx';

export type LayoutProps = {
  settings: StickerSettings;
  sheet: StickerSheet;
  /**
   * Takes only the top-level parts that change, such as `{ mode: 'SHEET' }`. A nested part like
   * `custom` must come whole.
   */
  onChange: (changed: Partial<StickerSettings>) => void;
};

/**
 * The settings components take the same props, so the tiles can be drawn in one loop. `as const`
 * keeps each mode a literal, which `StickerMode` requires.
 */
const WIDE_TILES = [
  { mode: 'TOYOCUT', label: 'TOYOCUT SHAPE + CUT FILE', Settings: ShapeSettings },
  { mode: 'CUSTOM', label: 'CUSTOM SIZE', Settings: CustomSettings },
  { mode: 'SHEET', label: 'CUSTOM SHEET', Settings: SheetSettings },
] as const;

/** How the stickers lie on the sheet. What is typed for a way of it stays while another is chosen. */
export function LayoutBox(props: LayoutProps) {
  const { settings, sheet, onChange } = props;
  // A press sends the mode and nothing else, which leaves the typed values of the other layouts
  // untouched.
  const tile = (mode: StickerMode) => ({ isChosen: settings.mode === mode, onChoose: () => onChange({ mode }) });
  return (
    <PanelBox label="Layout" title="Layout">
      <div className="grid grid-cols-2 gap-2">
        {PRESET_KEYS.map((key) => {
          const { label, grid } = STICKER_PRESETS[key];
          return <Tile key={key} {...tile(key)} label={label} note={gridText(grid)} title={cutSize(grid)} />;
        })}
        {WIDE_TILES.map(({ mode, label, Settings }) => {
          // A preset can always state its grid, but the grid of the current sheet says nothing
          // about a layout that is not in use, so an unchosen wide tile has no note.
          const isChosen = settings.mode === mode;
          return (
            <Tile key={mode} {...tile(mode)} label={label} note={isChosen && gridText(sheet.grid)} isWide>
              {isChosen && <Settings {...props} />}
            </Tile>
          );
        })}
      </div>
    </PanelBox>
  );
}

type TileProps = {
  label: string;
  /**
   * False, like an empty text, leaves out the second line of the tile.
   */
  note: string | false;
  title?: string;
  isChosen: boolean;
  onChoose: () => void;
  isWide?: boolean;
  children?: ReactNode;
};

function Tile({ label, note, title, isChosen, onChoose, isWide, children }: TileProps) {
  // The settings stand next to the button, not in it: HTML allows no inputs inside a button, and a
  // click on them would also choose the tile.
  return (
    <div
      className={classNames(
        'flex min-w-0 flex-col rounded-lg border',
        isWide && 'col-span-2',
        isChosen ? 'border-indigo-600 bg-indigo-50' : 'border-slate-300 hover:bg-slate-50',
      )}
    >
      <button
        type="button"
        aria-pressed={isChosen}
        title={title}
        onClick={onChoose}
        className="min-h-11 flex-1 rounded-lg px-2 py-1.5 text-left"
      >
        <span className="block font-medium text-slate-800 text-xs">{label}</span>
        {note && <span className="block text-slate-500 text-xs">{note}</span>}
      </button>
      {children && <div className="flex flex-col gap-2 px-2 pb-2">{children}</div>}
    </div>
  );
}
