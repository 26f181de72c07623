import type { PrintSheet, PrintSheetItem } from '#app/business/production/sheets.ts';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import type { GroupedItem } from './list-items.ts';

/** What a card and a table row are drawn from. */
export type ItemRowProps = GroupedItem & {
  mark: RowMark;
  /** All items, or only those that are made in the house. */
  list: 'all' | 'inhouse';
  /** May take items out of their kind of production. */
  canUndo: boolean;
  placements: readonly Placement[];
};

/** An item's place on a print sheet. */
export type Placement = Pick<PrintSheet, 'sheetNo'> & Pick<PrintSheetItem, 'id' | 'quantityOnSheet'>;

/** Where each item stands on the sheets, whatever has become of these, by the item's id. */
export function placementsOf(sheets: readonly PrintSheet[]): Map<string, Placement[]> {
  const placements = new Map<string, Placement[]>();
  for (const { sheetNo, items } of sheets) {
    for (const { id, orderItem, quantityOnSheet } of items) {
      const others = placements.get(orderItem.id) ?? [];
      placements.set(orderItem.id, [...others, { id, sheetNo, quantityOnSheet }]);
    }
  }
  return placements;
}
