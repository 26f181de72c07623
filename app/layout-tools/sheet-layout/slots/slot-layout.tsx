/*
 * Puts the editor of a slot sheet together: controls in the sidebar, the preview beside them and
 * one hidden file input. The sheet belongs to the parent, and edits go up through onChange, mostly
 * as functions of the newest sheet. Choosing a design takes two steps that meet in sheet.target:
 * pickDesign notes the slot and opens the picker, then the picker's change event puts the file
 * into that slot.
 */
import { type Dispatch, type SetStateAction, useRef } from 'react';
import { SheetNumberField } from '../sheet-number-field.tsx';
import { SheetSizeSection } from '../sheet-size-section.tsx';
import type { SheetSizeKey } from '../sheets.ts';
import { useDesignSizes } from '../use-design-sizes.ts';
import { DesignSizesSection } from './design-sizes-section.tsx';
import { GapSection } from './gap-section.tsx';
import { PatternSection } from './pattern-section.tsx';
import { SavedSheetsSection } from './saved-sheets-section.tsx';
import { SheetFigures } from './sheet-figures.tsx';
import { SlotList } from './slot-list.tsx';
import { SlotPreview } from './slot-preview.tsx';
import { type Slot, type SlotSheet, withPattern, withSlot } from './slot-sheet.ts';

type SlotLayoutProps = {
  sheet: SlotSheet;
  /**
   * Edits that depend on the sheet pass a function, so two in quick succession build on each other
   * and not on the sheet of the last render.
   */
  onChange: Dispatch<SetStateAction<SlotSheet>>;
  /** A sheet that this browser keeps by now. */
  onKept: (sheet: SlotSheet) => void;
  /** Asks before other designs take the place of those that nobody has kept. */
  mayReplace: () => Promise<boolean>;
  onSheetSize: (sheetSize: SheetSizeKey) => void;
  sheetNumber: string;
  onSheetNumber: (typed: string) => void;
  fileName: string;
};

/** One design for each slot of a pattern. */
export function SlotLayout(props: SlotLayoutProps) {
  const { sheet, onChange, onKept, mayReplace, onSheetSize, sheetNumber, onSheetNumber, fileName } = props;
  const { pattern, gapMm } = sheet;
  const [sizes, setSizes] = useDesignSizes();
  const picker = useRef<HTMLInputElement>(null);

  // The click stays in the same turn as the press, since browsers open a file picker only on a
  // user's action. If the picker is cancelled, the slot stays the target.
  const pickDesign = (target: number) => {
    onChange((now) => ({ ...now, target }));
    picker.current?.click();
  };
  const takeDesign = (design: File) => {
    // The target is null when another pattern or a saved sheet came in meanwhile, and then the
    // file is dropped. The comparison is with null because slot 0 is a valid target. Rotation and
    // size of the slot stay.
    onChange((now) => (now.target === null ? now : withSlot(now, now.target, { design })));
  };
  const changeSlot = (index: number, changed: Partial<Slot>) => onChange((now) => withSlot(now, index, changed));

  return (
    <div className="sheet-layout-body">
      <div className="sheet-layout-sidebar">
        <SheetNumberField value={sheetNumber} onChange={onSheetNumber} fileName={pattern && fileName} />
        <SavedSheetsSection
          sheet={sheet}
          sheetNumber={sheetNumber}
          onKept={onKept}
          mayReplace={mayReplace}
          onOpen={(opened, name) => {
            onChange(opened);
            // The name becomes the sheet number, so saving again finds the same record.
            onSheetNumber(name);
          }}
        />
        <SheetSizeSection value={sheet.sheetSize} onChange={onSheetSize} />
        <GapSection value={gapMm} onChange={(changed) => onChange((now) => ({ ...now, gapMm: changed }))} />
        <DesignSizesSection sizes={sizes} onChange={setSizes} />
        <PatternSection
          sheetSize={sheet.sheetSize}
          chosen={pattern}
          onChoose={async (chosen) => {
            // withPattern keeps the slots of the filled pattern, so choosing that one again loses
            // nothing and needs no question.
            if (chosen === sheet.filledPattern || (await mayReplace())) onChange((now) => withPattern(now, chosen));
          }}
        />
        {pattern && (
          <>
            <SlotList
              pattern={pattern}
              gapMm={gapMm}
              slots={sheet.slots}
              target={sheet.target}
              sizes={sizes}
              onPick={pickDesign}
              onChange={changeSlot}
            />
            <SheetFigures pattern={pattern} gapMm={gapMm} />
          </>
        )}
      </div>
      <SlotPreview sheet={sheet} onPick={pickDesign} />
      <input
        ref={picker}
        type="file"
        aria-label="Design"
        accept="image/jpeg,image/jpg,image/png"
        hidden
        onChange={({ target }) => {
          const [design] = target.files ?? [];
          if (design) takeDesign(design);
          // An emptied picker reports the same file again.
          target.value = '';
        }}
      />
    </div>
  );
}
