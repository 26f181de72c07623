/*
 * Draws the card of one sheet that is still being filled: its controls on top, then its space, the
 * items on it and the box for placing more. It holds no state itself. Editing and the step to
 * print are handed up through callbacks, while the delete button and the status select get the
 * `board` to work on.
 */
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { usedPercentage } from '#app/production/board/sheets/placing/placing.ts';
import type { Placing } from '#app/production/board/sheets/placing/use-placing.ts';
import { type OpenSheet, SheetCard } from '#app/production/board/sheets/sheet-card.tsx';
import { SheetStatusSelect } from '#app/production/board/sheets/sheet-status-select.tsx';
import type { Board } from '#app/production/board/use-board.ts';
import { DeleteSheetButton } from './delete-sheet-button.tsx';
import { PlaceItems } from './place-items.tsx';
import { PlacedItems } from './placed-items.tsx';
import { SheetSpace } from './sheet-space.tsx';
import type { PlaceableItems } from './use-placeable-items.ts';

export type CreatedSheetProps = {
  sheet: PrintSheet;
  mark: RowMark;
  board: Board;
  openSheet: OpenSheet;
  placing: Placing;
  /** What can still go on the open sheet. */
  placeable: PlaceableItems;
  /**
   * The card only asks for the edit; the list that draws the cards keeps the dialog.
   */
  onEdit: () => void;
  /** Asks for the outside work, and then sends the sheet to print. */
  onSetting: (sheetId: string) => void;
  /**
   * Asked by id, since the same function serves all the cards and each has to show only its own
   * sheet as busy.
   */
  isSetting: (sheetId: string) => boolean;
};

/** A sheet that is being filled. */
export function CreatedSheet(props: CreatedSheetProps) {
  const { sheet, mark, board, openSheet, placing, placeable, onEdit, onSetting, isSetting } = props;
  // Either reason is enough: an INCOMPLETE sheet can go whoever made it, and an AUTO one in
  // whatever status it has here. A COMPLETE sheet from another source gets no Delete button.
  const canDelete = sheet.status === 'INCOMPLETE' || sheet.createdBySource === 'AUTO';
  // A COMPLETE sheet still lists its items but offers no placing. Until the sheets are loaded, the
  // placing box gets an empty list in their stead.
  return (
    <SheetCard
      sheet={sheet}
      mark={mark}
      openSheet={openSheet}
      filled={`${usedPercentage(sheet)}% used · ${sheet.items.length} items`}
      controls={
        <>
          <Button small onClick={onEdit}>
            Edit
          </Button>
          {canDelete && <DeleteSheetButton sheet={sheet} board={board} />}
          <SheetStatusSelect
            sheet={sheet}
            board={board}
            onSetting={() => onSetting(sheet.id)}
            isSetting={isSetting(sheet.id)}
          />
        </>
      }
    >
      <SheetSpace sheet={sheet} />
      <PlacedItems sheet={sheet} board={board} />
      {sheet.status !== 'COMPLETE' && (
        <PlaceItems sheet={sheet} sheets={board.sheets.data ?? []} placeable={placeable} placing={placing} />
      )}
    </SheetCard>
  );
}
