/*
 * Draws the board of orders and the editor of its flow as two tabs over a single load of the
 * board. `useBoard` sits above both tabs, so a card changed in one and a reload asked for by the
 * other act on the same data. The editor reports a save through `onSaved`, which shows its text
 * for a while and loads the board again. Until there is a board, neither tab has any content.
 */
import { Kanban, RefreshCw, Workflow } from 'lucide-react';
import { useCallback, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { AutoSkipBanner } from './board/auto-skip-banner.tsx';
import { PipeBoardColumns } from './board/pipe-board-columns.tsx';
import { BOARD_PATH, useBoard } from './use-board.ts';

/**
 * The dynamic import keeps the editor's module apart from the page's own code; a static import of
 * it here would pull it back in.
 */
const PipeEditor = late(async () => (await import('./flow/pipe-editor.tsx')).PipeEditor);

export const handle = { firstPath: BOARD_PATH };

export default function OrderPipePage() {
  return (
    <DashboardShell>
      <OrderPipe />
    </DashboardShell>
  );
}

/**
 * `as const` keeps the ids as literals. Without it `PipeTab` would widen to `string`, and a
 * mistyped id in the comparisons below would still compile.
 */
const TABS = [
  { id: 'board', label: <TabLabel Glyph={Kanban} text="Board" /> },
  { id: 'flow', label: <TabLabel Glyph={Workflow} text="Flow" /> },
] as const;

type PipeTab = (typeof TABS)[number]['id'];

/** A part of its own, so that the frame isn't drawn again with each of its changes. */
function OrderPipe() {
  const { board, reload, changeCard, isLoading, problem } = useBoard();
  const [tab, setTab] = useListView<PipeTab>('tab', 'board');
  // The text stays here after its time is up; `isDone` alone decides whether it is drawn.
  const [message, setMessage] = useState('');
  const { isShown: isDone, show } = useDoneMark(4000);
  const onSaved = useCallback(
    (text: string) => {
      setMessage(text);
      show();
      // Until this load is in, `board` still holds the columns and the pipe from before the save,
      // and both tabs read them.
      reload();
    },
    [reload, show],
  );
  // A board that is there stays drawn during a reload and beneath a problem; the loading sign
  // needs `board` to be missing.
  return (
    <div className="flex flex-col gap-3 p-4 phone:p-3">
      <header className="flex items-start justify-between gap-3">
        <div className="min-w-0">
          <h1 className="flex items-center gap-2 font-semibold text-xl">
            <Workflow className="size-5 text-brand" aria-hidden />
            Order Pipe
          </h1>
          <p className="text-slate-500 phone:text-xs">
            Every order, grouped by where it is right now. Tap a card to move it or to see its next step.
          </p>
        </div>
        <div className="flex flex-wrap items-center justify-end gap-x-3 gap-y-1">
          <p aria-live="polite" className="font-medium text-emerald-800">
            {isDone && message}
          </p>
          <Button boxes="unused" busy={isLoading} onClick={() => reload()}>
            <RefreshCw className="size-4" aria-hidden />
            Refresh
          </Button>
        </div>
      </header>
      <Tabs label="Order Pipe" tabs={TABS} active={tab} onChange={setTab}>
        {problem && <Notice tone="error">{problem}</Notice>}
        {!board && isLoading && <Loading />}
        {board && (
          <KeptTab isOpen={tab === 'board'}>
            <div className="flex flex-col gap-3">
              <AutoSkipBanner board={board} />
              <PipeBoardColumns board={board} reload={reload} changeCard={changeCard} />
            </div>
          </KeptTab>
        )}
        {board && (
          <KeptTab isOpen={tab === 'flow'}>
            <PipeEditor board={board} reload={reload} isShown={tab === 'flow'} onSaved={onSaved} />
          </KeptTab>
        )}
      </Tabs>
    </div>
  );
}

/**
 * `Glyph` has a capital because JSX takes a lower-case name for an HTML tag. The icon is hidden
 * from screen readers, so the text alone names the tab.
 */
function TabLabel({ Glyph, text }: { Glyph: typeof Kanban; text: string }) {
  return (
    <>
      <Glyph className="size-4" aria-hidden />
      {text}
    </>
  );
}
