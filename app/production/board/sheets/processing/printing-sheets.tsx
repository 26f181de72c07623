/*
 * Lists the sheets it is given as cards, each with a select for its status, its items and, if
 * there are any, the vendors who work on it. It doesn't pick the sheets by stage itself: the
 * caller passes only those that are printing. `SheetList` takes the search text and hands back
 * each sheet to draw along with its row mark, which has to go on to the card.
 */
import { codeText } from '#app/business/orders/vocabularies.ts';
import type { PrintSheet, SheetStageVendor } from '#app/business/production/sheets.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { ItemsOnSheet } from '#app/production/board/sheets/items-on-sheet.tsx';
import { type OpenSheet, SheetCard } from '#app/production/board/sheets/sheet-card.tsx';
import { SheetList } from '#app/production/board/sheets/sheet-list.tsx';
import { SheetStatusSelect } from '#app/production/board/sheets/sheet-status-select.tsx';
import type { Board } from '#app/production/board/use-board.ts';

/**
 * `sheets` is expected to be narrowed to the printing stage already; the text for an empty list
 * relies on that. The board goes on to the status select and the items, which act on it.
 */
type PrintingSheetsProps = { sheets: readonly PrintSheet[]; board: Board; search: string; openSheet: OpenSheet };

/** The sheets on the press. */
export function PrintingSheets({ sheets, board, search, openSheet }: PrintingSheetsProps) {
  // The heading for vendors is left out with an empty list. The length is compared with 0, because
  // a bare 0 before `&&` would be drawn as a digit.
  return (
    <SheetList sheets={sheets} search={search} nothing="No sheets in printing stage.">
      {(sheet, mark) => (
        <SheetCard
          sheet={sheet}
          mark={mark}
          openSheet={openSheet}
          filled={`${sheet.items.length} items`}
          controls={<SheetStatusSelect sheet={sheet} board={board} />}
        >
          <ItemsOnSheet items={sheet.items} board={board} />
          {sheet.stageVendors.length > 0 && <StageVendors works={sheet.stageVendors} />}
        </SheetCard>
      )}
    </SheetList>
  );
}

/**
 * One entry for each piece of work, keyed by the work's id and not the vendor's, so a vendor with
 * two stages on a sheet gets two entries. Costs stand singly and aren't added up.
 */
function StageVendors({ works }: { works: readonly SheetStageVendor[] }) {
  return (
    <section className="flex flex-col gap-1">
      <h3 className="font-semibold text-slate-900">Stage Vendors</h3>
      <ul className="flex flex-col divide-y divide-slate-100">
        {works.map(({ id, stage, vendor, description, cost }) => (
          <li key={id} className="flex flex-wrap items-center gap-x-4 gap-y-0.5 py-1.5">
            <span className="text-slate-600 text-xs">{codeText(stage)}</span>
            <strong className="min-w-0 break-words font-semibold text-slate-900">{vendor.name}</strong>
            {description && <span className="min-w-0 break-words text-slate-600">{description}</span>}
            <span className="ml-auto font-medium text-slate-900 tabular-nums">{formatMoney(cost)}</span>
          </li>
        ))}
      </ul>
    </section>
  );
}
