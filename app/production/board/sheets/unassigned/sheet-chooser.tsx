/*
 * Offers the sheets in `compatible` for one waiting item and leads from the choice to a placement.
 * The choice itself lives in the parent: it comes in as `chosenId` and goes back through
 * `onChoose`, so nothing is stored here. Assign hands the chosen sheet and the item's data to
 * `placing`, while the cross goes through `unassignItem` instead.
 */
import { X } from 'lucide-react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import { usedPercentage } from '#app/production/board/sheets/placing/placing.ts';
import type { Placing } from '#app/production/board/sheets/placing/use-placing.ts';
import type { WaitingItem } from './waiting-items.ts';

export type SheetChooserProps = {
  waiting: WaitingItem;
  /**
   * Changes only wording and widths: the table also tells how much of each sheet is used.
   */
  layout: 'card' | 'table';
  placing: Placing;
  /** The sheet that is chosen for the item. */
  chosenId: string;
  /**
   * `sheetId` is an empty text when the person goes back to "Select sheet...".
   */
  onChoose: (itemId: string, sheetId: string) => void;
};

/** Puts an item on one of the sheets that suit it, or sends it back to the unassigned ones. */
export function SheetChooser({ waiting, layout, placing, chosenId, onChoose }: SheetChooserProps) {
  const { order, item, specs, quantity, compatible } = waiting;
  const { unassignItem, isBusy } = useItemActions();
  const isTable = layout === 'table';
  // It may have moved on since it was chosen.
  const chosen = compatible.find(({ id }) => id === chosenId);

  const assign = () => {
    // Reached both when nothing was picked and when the picked sheet has left `compatible`. With
    // `chosenId` "s1" and only "s2" on offer, the select shows its placeholder and this message
    // comes up.
    if (!chosen) return showMessage('Select a sheet first');
    // `quantity` is the full number of pieces to be printed, not the balance: of 1000 with 400 on
    // sheets, 1000 is handed over.
    return placing.openPlacement(chosen.id, {
      id: item.id,
      productName: item.productName,
      orderNo: order.orderNo,
      customerName: order.customerName,
      openSizeInches: specs.size,
      quantity,
    });
  };

  // Without a compatible sheet the select and Assign are left out, but the cross stays.
  return (
    <div className="flex items-center gap-1.5">
      {compatible.length === 0 ? (
        <span className="flex-1 text-slate-500">{isTable ? 'No sheets' : 'No compatible sheet'}</span>
      ) : (
        <>
          <MobileSelect
            ariaLabel={`Sheet for ${item.productName} of ${order.orderNo}`}
            placeholder="Select sheet..."
            className={isTable ? 'field-box min-h-8 w-36 px-1 text-xs' : 'field-box min-w-0 flex-1'}
            value={chosen?.id ?? ''}
            onChange={(sheetId) => onChoose(item.id, sheetId)}
            options={[
              { value: '', label: 'Select sheet...' },
              ...compatible.map((sheet) => ({
                value: sheet.id,
                label:
                  `${sheet.sheetNo} - ${formatNumber(sheet.quantity)} Qty` +
                  (isTable ? ` (${usedPercentage(sheet)}% used)` : ''),
              })),
            ]}
          />
          <Button small tone="primary" busy={placing.isPlacing(item.id)} onClick={assign}>
            Assign
          </Button>
        </>
      )}
      <IconButton
        label="Unassign from Sheets"
        disabled={isBusy('category', item.id)}
        onClick={() =>
          unassignItem(item, { question: 'Unassign from Sheets?', refusal: 'Failed to unassign from Sheets' })
        }
      >
        <X className="size-4" aria-hidden />
      </IconButton>
    </div>
  );
}
