/*
 * Holds what the slot tab and the free tab have in common, the sheet number and the sheet size,
 * and passes both down with their setters. The slot sheet lives here too, so the header's print
 * control and the slot tab work on the same state. Saving, opening or printing hands back the
 * sheet as it then stood, and comparing it with the current one decides whether leaving or
 * replacing needs a warning.
 */
import { useState } from 'react';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { printFileName } from './sheet-number.ts';
import type { SheetSizeKey } from './sheets.ts';
import { PrintSlots } from './slots/print-slots.tsx';
import { SlotLayout } from './slots/slot-layout.tsx';
import { NEW_SHEET, printsAs, withSheetSize } from './slots/slot-sheet.ts';

const FreeLayoutEditor = late(async () => (await import('./free/free-layout-editor.tsx')).FreeLayoutEditor);

/**
 * `as const` keeps the values literal, so the tab state below can take its type, 'slots' or
 * 'free', from this list.
 */
const TABS = [
  { value: 'slots', label: 'Slot layouts' },
  { value: 'free', label: 'Free layout' },
] as const;

const UNSAVED = "The designs in the slots haven't been saved or downloaded yet.";

/** Puts customers' designs together to one press sheet: into the slots of a pattern, or anywhere. */
export function SheetLayoutComposer() {
  const [tab, setTab] = useState<(typeof TABS)[number]['value']>('slots');
  // Its `sheetSize` serves the free tab as well, so the size isn't stored a second time.
  const [sheet, setSheet] = useState(NEW_SHEET);
  /** As it was last saved, opened or printed. */
  const [kept, setKept] = useState(NEW_SHEET);
  // Without a design there is nothing to lose: a changed gap or pattern alone raises no warning.
  // Only the slots count here, not what lies on the free sheet.
  const isUnsaved = sheet.slots.some(({ design }) => design) && !printsAs(sheet, kept);
  useLeaveGuard(isUnsaved, UNSAVED);
  // Resolves to true without asking when nothing would be lost.
  const mayReplace = async () =>
    !isUnsaved || askQuestion(UNSAVED, { title: 'Replace the designs?', yes: 'Replace', danger: true });
  const [sheetNumber, setSheetNumber] = useState('');
  const chooseSheetSize = (sheetSize: SheetSizeKey) => setSheet((now) => withSheetSize(now, sheetSize));
  // The typed number wins. Without one, pattern 18x23_4L gives "Sheet-18x23_4L-600dpi.jpg", and no
  // pattern gives "Sheet-layout-600dpi.jpg".
  const fileName = printFileName(sheetNumber, sheet.pattern?.id ?? 'layout');

  return (
    <div className="sheet-layout-root">
      <header className="sheet-layout-header">
        <div>
          <h1 className="font-semibold text-base">Sheet Layout Composer</h1>
          <p className="text-slate-500 text-xs">600 DPI · JPG · TARGET ~25MB</p>
        </div>
        <ChoiceButtons
          label="Way of working"
          hidesLabel
          small
          choices={TABS}
          value={tab}
          onChange={setTab}
          className="w-52 grid-cols-2"
        />
        <PrintSlots sheet={sheet} fileName={fileName} isShown={tab === 'slots'} onPrinted={setKept} />
      </header>
      <KeptTab isOpen={tab === 'slots'}>
        <SlotLayout
          sheet={sheet}
          onChange={setSheet}
          onKept={setKept}
          mayReplace={mayReplace}
          onSheetSize={chooseSheetSize}
          sheetNumber={sheetNumber}
          onSheetNumber={setSheetNumber}
          fileName={fileName}
        />
      </KeptTab>
      <KeptTab isOpen={tab === 'free'}>
        <FreeLayoutEditor
          isActive={tab === 'free'}
          sheetSize={sheet.sheetSize}
          onSheetSize={chooseSheetSize}
          sheetNumber={sheetNumber}
          onSheetNumber={setSheetNumber}
          fileName={printFileName(sheetNumber, `free-${sheet.sheetSize}`)}
        />
      </KeptTab>
    </div>
  );
}
