/*
 * Puts the four parts of the Sheets tab together and holds the state they share: search, open
 * card, chosen processing list, placing and sheet setting. Sheets and orders come from the board,
 * the history from its own hook. The address decides which part is open, and choosing another goes
 * back up through `onOpen`. The two dialogs hang beside the parts rather than inside them, so
 * changing the part doesn't take them away.
 */
import { type ReactNode, useMemo } from 'react';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { countUnread } from '#app/production/board/unread-records.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { AutoCreateButton } from './auto-create-button.tsx';
import { CreatedSheets } from './created/created-sheets.tsx';
import { usePlaceableItems } from './created/use-placeable-items.ts';
import { SheetHistory } from './history/sheet-history.tsx';
import { useSheetHistory } from './history/use-sheet-history.ts';
import { usePlacing } from './placing/use-placing.ts';
import { type ProcessingList, ProcessingSheets } from './processing/processing-sheets.tsx';
import { partFor, partsFor, type SheetsPart } from './sheets-parts.ts';
import { UnassignedItems } from './unassigned/unassigned-items.tsx';
import { listWaitingItems } from './unassigned/waiting-items.ts';

/**
 * The dialogs' code is fetched by a dynamic import and isn't part of this module's own imports. A
 * plain import of either file here would undo that.
 */
const PlaceOnSheetDialog = late(async () => (await import('./placing/place-on-sheet-dialog.tsx')).PlaceOnSheetDialog);
const SheetSettingDialog = late(async () => (await import('./setting/sheet-setting-dialog.tsx')).SheetSettingDialog);

type SheetsTabProps = {
  board: Board;
  /** Designers only see the sheets that are being made. */
  role: string | null;
  /** The board shows this tab, and none of the others. */
  isShown: boolean;
  /** Which part of the tab is open; it stands in the address as `subtab`. */
  open: string;
  /**
   * Only reports the wish; the part changes when a new `open` comes back.
   */
  onOpen: (part: string) => void;
};

/** Press sheets, and the items that go on them. */
export function SheetsTab({ board, role, isShown, open, onOpen }: SheetsTabProps) {
  // An unknown or empty name opens the unassigned items.
  const part = partFor(open);
  const { data: sheets, error } = board.sheets;
  const orders = board.orders.data;
  // One search for three parts, so it stays when switching between them. The history has its own
  // typed text.
  const [search, setSearch] = useListView('sheets', '');
  // An id and not the sheet itself, so the open card shows the sheet's current data after a
  // reload.
  const [openId, setOpenId] = useListView<string | null>('open sheet', null);
  // Kept here and not in the processing part, because the setting dialog switches it to 'printing'
  // once a sheet is on the press.
  const [processingList, setProcessingList] = useListView<ProcessingList>('processing list', 'printing');

  // Stays undefined until both orders and sheets are there. An empty list is something else: it
  // still draws the unassigned part.
  const waiting = useMemo(() => orders && sheets && listWaitingItems(orders, sheets), [orders, sheets]);
  // Toggling the open card closes it; toggling another replaces the id, so two are never open
  // together.
  const openSheet = { id: openId, toggle: (id: string) => setOpenId(id === openId ? null : id) };
  const placeable = usePlaceableItems(board, openId);
  const placing = usePlacing(board);
  // True only while this tab is shown with its history part open; until there is data, the tab's
  // count is 'coming'.
  const history = useSheetHistory(isShown && part === 'history');
  // Remembers the id of the sheet whose setting was asked for.
  const setting = useOpenDialog<string>();
  // Looked up in the current list on each render. That is how work saved by the dialog reaches it
  // as a changed sheet; if the sheet leaves the list, the dialog goes too.
  const settingSheet = sheets?.find(({ id }) => id === setting.subject);
  // Runs are filed under the sheet's id. They live outside the dialog, so the created sheets can
  // show a setting as busy after it was closed.
  const { run: runSetting, isBusy: isSetting } = useLongRuns('sheet setting');

  // The record type demands an entry for each part, so a new part without content won't compile.
  // All four functions are called on each render, and KeptTab is told which one is open.
  const contents: Record<SheetsPart, () => ReactNode> = {
    // Also told whether no order went unread, as the waiting items are worked out from the orders
    // that could be read.
    unassigned: () =>
      waiting && (
        <UnassignedItems
          items={waiting}
          areAllKnown={countUnread(board.orders) === 0}
          search={search}
          placing={placing}
        />
      ),
    // `setting.open` is handed down and called with a sheet's id, which brings up the dialog at
    // the bottom.
    created: () =>
      sheets && (
        <CreatedSheets
          sheets={sheets}
          search={search}
          board={board}
          openSheet={openSheet}
          placing={placing}
          placeable={placeable}
          onSetting={setting.open}
          isSetting={isSetting}
        />
      ),
    // Shares the open card and the search with the created sheets.
    processing: () =>
      sheets && (
        <ProcessingSheets
          sheets={sheets}
          search={search}
          board={board}
          openSheet={openSheet}
          open={processingList}
          onOpen={setProcessingList}
        />
      ),
    // Needs no sheets from the board, so it is drawn even while those are loading.
    history: () => <SheetHistory history={history} />,
  };

  // The waiting count fails with either source, as it needs both orders and sheets. The history's
  // search box has its own key, so React builds a new box instead of reusing the other one with
  // its inner state. The loading sign is for sheets that are neither there nor failed, and the
  // history doesn't wait for them.
  return (
    <div className="flex flex-col gap-3">
      <Tabs
        label="Sheets"
        small
        tabs={partsFor(role, {
          sheets: board.sheets,
          waiting: { data: waiting, error: board.orders.error ?? error },
          historyTotal: history.data && history.total,
        })}
        active={part}
        onChange={onOpen}
      >
        <div className="flex gap-2">
          <div className="min-w-0 flex-1">
            {part === 'history' ? (
              <SearchBox
                key="history"
                label="Search the history"
                placeholder="Search sheet, order, product…"
                value={history.typed}
                onChange={history.setTyped}
              />
            ) : (
              <SearchBox
                label="Search the sheets"
                placeholder="Search order, customer…"
                value={search}
                onChange={setSearch}
              />
            )}
          </div>
          {part !== 'history' && <AutoCreateButton board={board} onCreated={() => onOpen('created')} />}
        </div>
        {!sheets && !error && part !== 'history' && <Loading />}
        {Object.entries(contents).map(([id, draw]) => (
          <KeptTab key={id} isOpen={id === part}>
            {draw()}
          </KeptTab>
        ))}
      </Tabs>
      {placing.dialog.subject && <PlaceOnSheetDialog {...placing.dialog.subject} board={board} placing={placing} />}
      {settingSheet && (
        <SheetSettingDialog
          sheet={settingSheet}
          board={board}
          run={(send) => runSetting(settingSheet.id, send)}
          onClose={setting.close}
          onPrinting={() => setProcessingList('printing')}
        />
      )}
    </div>
  );
}
