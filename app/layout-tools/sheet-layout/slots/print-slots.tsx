/*
 * Shows how many slots hold a design and starts the build of the print file. A press goes through
 * useBusy to assembleSlotSheet, and the parent hears through onPrinted once that has succeeded.
 */
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { assembleSlotSheet } from './assemble-slot-sheet.ts';
import type { SlotSheet } from './slot-sheet.ts';

type PrintSlotsProps = { sheet: SlotSheet; fileName: string; isShown: boolean; onPrinted: (sheet: SlotSheet) => void };

/** How far the sheet is filled, and its print. One that is under way is still known when this is shown again. */
export function PrintSlots({ sheet, fileName, isShown, onPrinted }: PrintSlotsProps) {
  const { pattern, slots, gapMm } = sheet;
  const { run, isBusy } = useBusy();
  // This stands below the hook because hooks must run on each render. Giving null instead of being
  // unmounted by the parent keeps the busy state alive while hidden.
  if (!pattern || !isShown) return null;
  // With 6 of 8 slots filled the bar is 75% wide; with none the button is disabled.
  const filled = slots.filter(({ design }) => design).length;
  const print = async () => {
    try {
      await assembleSlotSheet(pattern, gapMm, slots, fileName);
      // This is the sheet as it was at the press, even if it was edited during the build.
      onPrinted(sheet);
    } catch (failure) {
      showMessage((failure as Error).message, { title: fileName });
    }
  };
  return (
    <div className="ml-auto flex items-center gap-3 phone:ml-0 phone:w-full">
      <span className="whitespace-nowrap text-slate-600 text-xs tabular-nums">
        {filled}/{pattern.totalSlots} uploaded
      </span>
      <div aria-hidden className="h-1.5 w-12 overflow-hidden rounded-full bg-slate-200 phone:w-auto phone:flex-1">
        <div className="h-full bg-indigo-600" style={{ width: `${(filled / pattern.totalSlots) * 100}%` }} />
      </div>
      <Button
        tone="primary"
        disabled={filled === 0}
        busy={isBusy()}
        busyText="⏳ Building…"
        onClick={() => run('print', print)}
      >
        ⬇ Download 600 DPI JPG
      </Button>
    </div>
  );
}
