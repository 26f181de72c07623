/*
 * Puts the production board together: header, policies, search, tabs and the list of the open tab.
 * One `board` from `useBoard` goes to the header, the load notice, the item actions and the tabs,
 * so they work on the same loaded lists. Role, open tab, inner sheets tab and search text come
 * from `useBoardAddress`, and the setters go back down to the controls that change them.
 */
import type { ReactNode } from 'react';
import { PoliciesWidget } from '#app/foundation/policies/policies-widget.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { BoardHeader } from './board-header.tsx';
import { BOARD_TABS, type BoardTab, tabsFor } from './board-tabs.ts';
import { AddVendorButton } from './clubbing/add-vendor-button.tsx';
import { ItemActionsProvider } from './items/item-actions.tsx';
import { LoadProblem } from './load-problem.tsx';
import { UnassignedTab } from './unassigned/unassigned-tab.tsx';
import { ORDERS_PATH, useBoard } from './use-board.ts';
import { useBoardAddress } from './use-board-address.ts';

/**
 * These parts are reached by `import()`, so their code can load apart from the page;
 * `UnassignedTab` is imported at the top and comes with it. A plain import of one of these modules
 * here would pull it into the page's own code.
 */
const InhouseTab = late(async () => (await import('./item-lists/inhouse-tab.tsx')).InhouseTab);
const ClubbingTab = late(async () => (await import('./clubbing/clubbing-tab.tsx')).ClubbingTab);
const SheetsTab = late(async () => (await import('./sheets/sheets-tab.tsx')).SheetsTab);
const NewSheet = late(async () => (await import('./sheets/details/new-sheet.tsx')).NewSheet);
const AllTab = late(async () => (await import('./item-lists/all-tab.tsx')).AllTab);

export const handle = { firstPath: ORDERS_PATH };

export default function ProductionPage() {
  return (
    <DashboardShell>
      <ProductionBoard />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each key in the search. */
function ProductionBoard() {
  // Call this once for the page and hand the result down. While it is waiting, the tabs below are
  // hidden rather than taken out, so that what they hold isn't lost.
  const board = useBoard();
  const { role, tab, setTab, sheetsTab, setSheetsTab, search, setSearch } = useBoardAddress();

  // The `Record` makes the compiler ask for an entry for each `BoardTab`. The loop below calls
  // these for the closed tabs too, on each render, so they should do no more than build an
  // element; `KeptTab` is told which one is open.
  const tabs: Record<BoardTab, () => ReactNode> = {
    unassigned: () => <UnassignedTab board={board} />,
    inhouse: () => <InhouseTab board={board} search={search} canUndo={role !== 'INHOUSE'} />,
    clubbing: () => <ClubbingTab board={board} />,
    sheets: () => (
      <SheetsTab board={board} role={role} isShown={tab === 'sheets'} open={sheetsTab} onOpen={setSheetsTab} />
    ),
    all: () => <AllTab board={board} search={search} />,
  };

  // The search text is passed to these two tabs alone. On another tab the box stays and keeps its
  // text, and its placeholder says where it searches.
  const isSearched = tab === 'inhouse' || tab === 'all';
  return (
    <div className="flex flex-col gap-3 p-4 phone:p-3">
      <BoardHeader board={board}>
        <AddVendorButton board={board} />
        <KeptTab isOpen={tab === 'sheets'}>
          <NewSheet board={board} />
        </KeptTab>
      </BoardHeader>
      <PoliciesWidget moduleTag="PRODUCTION" />
      <SearchBox
        label="Search the board"
        placeholder={isSearched ? 'Search order, customer, product…' : 'Searches Inhouse and All'}
        value={search}
        onChange={setSearch}
      />
      <Tabs label="Production" tabs={tabsFor(role, board)} active={tab} onChange={setTab}>
        <LoadProblem board={board} tab={tab} />
        {board.isWaiting && <Loading />}
        <div hidden={board.isWaiting} className="flex flex-col [gap:inherit]">
          <ItemActionsProvider board={board}>
            {BOARD_TABS.map((id) => (
              <KeptTab key={id} isOpen={id === tab}>
                {tabs[id]()}
              </KeptTab>
            ))}
          </ItemActionsProvider>
        </div>
      </Tabs>
    </div>
  );
}
