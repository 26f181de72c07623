/*
 * Lays out the free editor: controls in a sidebar, the sheet and its download beside them. One
 * layout object from `useFreeLayout` holds the layers, the selection and the running work, and is
 * handed to the sections and the canvas, so a change in one shows in the others. While something
 * runs, its text is shown, and adding and downloading are disabled.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { SheetNumberField } from '../sheet-number-field.tsx';
import { SheetSizeSection } from '../sheet-size-section.tsx';
import type { SheetSizeKey } from '../sheets.ts';
import { FreeCanvas } from './free-canvas.tsx';
import { LayersSection } from './layers-section.tsx';
import { SelectedDesignSection } from './selected-design-section.tsx';
import { ToolSection } from './tool-section.tsx';
import { useEditorKeys } from './use-editor-keys.ts';
import { useFreeLayout } from './use-free-layout.ts';

type FreeLayoutEditorProps = {
  /** Its keys work only while it is shown. */
  isActive: boolean;
  /**
   * Size and number of the sheet belong to the parent; the editor only reports what is chosen or
   * typed.
   */
  sheetSize: SheetSizeKey;
  onSheetSize: (sheetSize: SheetSizeKey) => void;
  sheetNumber: string;
  onSheetNumber: (typed: string) => void;
  fileName: string;
};

/** Designs anywhere on a press sheet, in any size. */
export function FreeLayoutEditor(props: FreeLayoutEditorProps) {
  const { isActive, sheetSize, onSheetSize, sheetNumber, onSheetNumber, fileName } = props;
  const layout = useFreeLayout(sheetSize);
  const { layers, printed, selected, busyText } = layout;
  // A ref for the outermost element, which ties the keys to this editor.
  const editor = useEditorKeys(layout, isActive);
  // The lists are compared by identity: a new array counts as not yet printed, even with equal
  // layers in it. An empty sheet has nothing to lose.
  useLeaveGuard(
    layers.length > 0 && layers !== printed,
    "Free layouts aren't saved — download the sheet before you leave.",
  );

  // The key on the selected design's section starts it afresh for each layer, so nothing it holds
  // for one carries over to the next. The status element stays even without text, since screen
  // readers announce changes reliably only in one that is already there.
  return (
    <div ref={editor} className="sheet-layout-body">
      <div className="sheet-layout-sidebar">
        <SheetNumberField value={sheetNumber} onChange={onSheetNumber} fileName={fileName} />
        <SheetSizeSection value={sheetSize} onChange={onSheetSize} />
        <UploadButton
          tone={layers.length === 0 ? 'primary' : 'plain'}
          multiple
          accept="image/jpeg,image/jpg,image/png"
          disabled={busyText !== null}
          onPick={layout.add}
        >
          ＋ Add designs
        </UploadButton>
        <ToolSection layout={layout} />
        {selected && <SelectedDesignSection key={selected.id} layout={layout} layer={selected} />}
        <LayersSection layout={layout} />
      </div>
      <div className="sheet-layout-preview">
        <div className="flex w-full shrink-0 items-center justify-end gap-3">
          <span role="status" className="text-slate-600">
            {busyText && `⏳ ${busyText}`}
          </span>
          <Button
            tone="primary"
            disabled={layers.length === 0 || busyText !== null}
            onClick={() => layout.print(fileName)}
          >
            ⬇ Download 600 DPI JPG
          </Button>
        </div>
        <FreeCanvas layout={layout} />
      </div>
    </div>
  );
}
