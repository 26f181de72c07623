/*
 * Shows the save button and the list of sheets kept in this browser, with a button to open and one
 * to delete each. Storage work is left to useSavedSheets, which supplies the list, the id of the
 * current sheet and the three actions. A saved or opened sheet travels back to the parent through
 * the callbacks that are passed straight to that hook.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { PanelSection } from '../panel-section.tsx';
import type { SavedSheetSummary } from './saved-sheets.ts';
import type { SlotSheet } from './slot-sheet.ts';
import { useSavedSheets } from './use-saved-sheets.ts';

type SavedSheetsSectionProps = {
  sheet: SlotSheet;
  /**
   * Serves as the name of the record; the hook trims it and refuses to save when nothing is left.
   */
  sheetNumber: string;
  /** What was saved or opened. */
  onKept: (sheet: SlotSheet) => void;
  /**
   * Awaited before a kept sheet is opened; on false the press ends there and the sheet on the
   * screen stays.
   */
  mayReplace: () => Promise<boolean>;
  /**
   * Gets the opened sheet together with the name it was saved under.
   */
  onOpen: (sheet: SlotSheet, name: string) => void;
};

export function SavedSheetsSection({ sheet, sheetNumber, onKept, mayReplace, onOpen }: SavedSheetsSectionProps) {
  const { saved, currentId, isSaving, save, open, remove } = useSavedSheets(onKept, onOpen);
  return (
    <PanelSection title="Saved Sheets" count={saved.length}>
      <Button
        small
        disabled={!sheet.pattern}
        title={sheet.pattern ? 'Save this sheet so it can be reopened and edited later' : 'Pick a layout first'}
        busy={isSaving}
        busyText="Saving…"
        onClick={() => save(sheet, sheetNumber)}
      >
        {currentId ? '💾 Save changes' : '💾 Save sheet'}
      </Button>
      {saved.length > 0 && (
        <ul className="flex max-h-31 flex-col gap-1 overflow-y-auto">
          {saved.map((kept) => (
            <li
              key={kept.id}
              className={classNames(
                'flex items-center rounded-lg border',
                kept.id === currentId ? 'border-indigo-600 bg-indigo-50' : 'border-slate-200 hover:bg-slate-50',
              )}
            >
              <button
                type="button"
                title="Open this sheet for editing"
                aria-current={kept.id === currentId || undefined}
                onClick={async () => (await mayReplace()) && open(kept.id)}
                className="min-w-0 flex-1 px-2 py-1 text-left"
              >
                <span className="block truncate font-medium text-slate-800 text-xs">{kept.name}</span>
                <span className="block truncate text-slate-500 text-xs">{contentsOf(kept)}</span>
              </button>
              <IconButton label="Delete this saved sheet" onClick={() => remove(kept)}>
                ✕
              </IconButton>
            </li>
          ))}
        </ul>
      )}
      <p className="text-slate-500 text-xs">Kept on this PC in this browser — not shared with other users.</p>
    </PanelSection>
  );
}

/**
 * Three filled slots of eight with 1,572,864 bytes of files begin as "3/8 designs · 1.5 MB".
 */
function contentsOf({ filledCount, slotCount, bytes, updatedAt }: SavedSheetSummary): string {
  return `${filledCount}/${slotCount} designs · ${formatBytes(bytes)} · ${formatDate(updatedAt, 'day month')}`;
}

/**
 * Units step by 1024: 1023 stays "1023 B" and 2048 becomes "2 KB". There is no unit above MB, so
 * 2048 MB reads "2048.0 MB".
 */
function formatBytes(bytes: number): string {
  if (bytes < 1024) return `${bytes} B`;
  if (bytes < 1024 ** 2) return `${Math.round(bytes / 1024)} KB`;
  return `${(bytes / 1024 ** 2).toFixed(1)} MB`;
}
