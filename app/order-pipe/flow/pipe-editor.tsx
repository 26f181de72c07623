/*
 * Shows the board's pipe to look at and, once an administrator starts an edit, a draft held by
 * usePipeEditor instead. Changes made in the flow or the settings sheet go into that draft through
 * change, and come back on the next render as a new draft with its issues. The editing flag
 * decides which toolbar and which sheet are on the page, while selected names the stage or step a
 * sheet is for. A save that succeeds or a restored version ends the edit and reports through
 * onSaved; other outcomes leave the draft on screen.
 */
import './flow.css';
import { useCallback, useMemo, useRef, useState } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useMediaQuery } from '#app/foundation/ui/page/use-media-query.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useFocusAfter } from '#app/foundation/ui/windows/focus-back.ts';
import { findPhase, phaseName } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';
import type { Board } from '#app/order-pipe/use-board.ts';
import { removeStep, setStageHidden } from './changes/change-pipe.ts';
import { PipeFlowDiagram } from './diagram/pipe-flow-diagram.tsx';
import { EditorToolbar, ViewToolbar } from './editor-toolbar.tsx';
import { HistorySheet } from './history/history-sheet.tsx';
import { PipePhoneLanes } from './phone/pipe-phone-lanes.tsx';
import { ProblemList } from './problem-list.tsx';
import { askToDiscard, askToHide, askToOverwrite, askToRemove } from './questions.ts';
import { StageDetailsPanel } from './stage-details-panel.tsx';
import { StepSettingsSheet } from './step-settings/step-settings-sheet.tsx';
import { Toast, useToast } from './toast.tsx';
import { type SaveResult, usePipeEditor } from './use-pipe-editor.ts';
import { useUndoKeys } from './use-undo-keys.ts';

type PipeEditorProps = Pick<Board, 'board' | 'reload'> & {
  /** Hidden behind another tab the flow hears no keys and measures nothing. */
  isShown: boolean;
  /** The pipe is another one now. */
  onSaved: (message: string) => void;
};

/** The pipe as a flow, which administrators change here while orders go on moving. */
export function PipeEditor({ board, reload, isShown, onSaved }: PipeEditorProps) {
  const editor = usePipeEditor({ board, reload });
  const { draft, change, ctx, issues, people, stages, dirty, saving } = editor;
  const [editing, setEditing] = useState(false);
  // The id last picked, which may have left the pipe since. Rendering goes by open instead, which
  // is null then; as selected itself is kept, a redo that brings the step back opens its sheet
  // again.
  const [selected, setSelected] = useState<string | null>(null);
  const [showAll, setShowAll] = useState(false);
  /** Save was pressed in this edit: from then on its problems are listed. */
  const [tried, setTried] = useState(false);
  const [isHistoryOpen, setIsHistoryOpen] = useState(false);
  /** Stands for the board's pipe until the saved one has been loaded. */
  const [justSaved, setJustSaved] = useState<{ draft: PipeConfig; replaced: PipeConfig } | null>(null);
  const { run, isBusy } = useBusy();
  const toast = useToast();
  const problems = useRef<HTMLDivElement>(null);
  const flow = useRestWhileSending<HTMLDivElement>(saving);
  // Moves the system has by itself, without those that were added to the pipe. Only the wide
  // diagram takes them.
  const systemMoves = useMemo(() => board.moves.filter(({ isCustom }) => !isCustom), [board]);
  const isNarrow = useMediaQuery('(max-width: 639.98px)');

  useLeaveGuard(editing && dirty, "Your changes to the pipe haven't been saved yet.");
  // Each way in and out takes its own button away.
  const editButton = useFocusAfter(editing);
  // The opposite flag of the Edit button's, because only one of the two toolbars is on the page at
  // a time.
  const cancelButton = useFocusAfter(!editing);
  useUndoKeys(editing && isShown, editor.undo, editor.redo);

  // After a save the board still holds the old config object, so showing it would make the changes
  // vanish for a moment. While that same object is there the saved draft is shown; as soon as the
  // board brings another object, the comparison fails and the board's pipe takes over.
  const pipe = editing ? draft : justSaved?.replaced === board.config ? justSaved.draft : board.config;
  // Undoing can take away what a sheet is open for.
  const open = selected !== null && (findPhase(pipe, selected) || ctx.stageLabels[selected]) ? selected : null;

  const begin = () =>
    run('begin', async () => {
      // A falsy answer means the edit didn't start, so the page stays in view mode. On success
      // selected is left alone, which turns an open details panel into the settings sheet of the
      // same step.
      if (!(await editor.begin())) return;
      setTried(false);
      setEditing(true);
    });
  const leave = () => {
    setEditing(false);
    setTried(false);
    setSelected(null);
  };
  /** Closes a sheet. What it was opened from may have gone, as a form does, and the keyboard goes on at the card. */
  const close = () => {
    setSelected(null);
    // Looked up before the wait, while open still has the id of the sheet being closed. The id is
    // escaped because it goes into a selector.
    const card = document.querySelector<HTMLElement>(`[data-flow-id="${CSS.escape(open ?? '')}"]`);
    setTimeout(() => {
      // The body has the focus only when the element that had it is gone. If the focus already
      // landed elsewhere, it is left there.
      if (document.activeElement === document.body) card?.focus({ preventScroll: true });
    }, 50);
  };
  const cancel = async () => {
    // Without changes there is nothing to lose, so the edit ends without a question.
    if (!dirty || (await askToDiscard())) leave();
  };

  const finish = (result: SaveResult) => {
    // Any other outcome stays in the edit with the draft as it was. This also covers an overwrite
    // that fails: it isn't asked about a second time.
    if (result.outcome !== 'saved') return;
    // Both values are from the render in which Save was pressed. If the board has been reloaded
    // during the save, replaced no longer matches and the fresh pipe is shown at once.
    setJustSaved({ draft, replaced: board.config });
    leave();
    onSaved('Changes saved');
  };
  const save = async () => {
    setTried(true);
    const result = await editor.save();
    // The list is rendered only after tried is set, so on the first press its ref is still empty
    // here. Waiting for the next frame lets it appear before it gets the focus.
    if (result.outcome === 'invalid') requestAnimationFrame(() => problems.current?.focus());
    // A conflict is the one outcome that needs an answer first; finish sorts out the rest.
    if (result.outcome !== 'conflict') return finish(result);
    if (await askToOverwrite(result.savedBy)) finish(await editor.overwrite());
  };

  // For the flow, which may want a message or an opened sheet along with the change. It depends on
  // toast.show and not on toast, so a new toast object alone doesn't make a new callback.
  const edit = useCallback(
    (next: PipeConfig, message?: string, select?: string) => {
      change(next);
      if (message) toast.show(message);
      if (select) setSelected(select);
    },
    [change, toast.show],
  );
  const remove = async (id: string) => {
    if (!(await askToRemove(draft, ctx, id))) return;
    // The step's disappearance would close the sheet too, but with selected still set an undo
    // would open it again.
    setSelected(null);
    // The name is read from the draft that still has the step.
    edit(removeStep(draft, id), `${phaseName(draft, ctx, id)} removed. Undo brings it back.`);
  };
  const hide = async (stage: string) => {
    if (await askToHide(draft, ctx, stage)) change(setStageHidden(draft, stage, true));
  };

  // Shared by both layouts, so that the narrow and the wide flow show the same pipe and react
  // alike. Issues are held back outside an edit, since they belong to the draft and not to the
  // pipe on show.
  const view = {
    draft: pipe,
    ctx,
    stages,
    people: people ?? NOBODY,
    editing,
    issues: editing ? issues : NO_ISSUES,
    selected: open,
    onSelect: setSelected,
    onEdit: edit,
    notify: toast.show,
  };
  return (
    <div className="flex flex-col gap-3">
      {editing ? (
        <EditorToolbar
          editor={editor}
          showAll={showAll}
          onShowAll={setShowAll}
          onHistory={() => setIsHistoryOpen(true)}
          onCancel={cancel}
          cancelButton={cancelButton}
          onSave={save}
        />
      ) : (
        <ViewToolbar
          showAll={showAll}
          onShowAll={setShowAll}
          onEdit={board.isAdmin ? begin : undefined}
          editButton={editButton}
          busy={isBusy('begin')}
        />
      )}
      {editing && <FailedLoad loads={{ 'the people': editor.users }} />}
      {editing && editor.saveError && <Notice tone="error">Couldn't save. {editor.saveError}</Notice>}
      {editing && tried && issues.length > 0 && (
        <ProblemList ref={problems} draft={draft} ctx={ctx} issues={issues} onOpen={setSelected} />
      )}
      <div ref={flow}>
        {isNarrow ? (
          <PipePhoneLanes {...view} />
        ) : (
          <PipeFlowDiagram {...view} systemMoves={systemMoves} showAll={showAll} isShown={isShown} />
        )}
      </div>
      {open !== null && !editing && (
        <StageDetailsPanel board={board} id={open} onClose={close} onEdit={begin} busy={isBusy('begin')} />
      )}
      {open !== null && editing && (
        <StepSettingsSheet
          stepId={open}
          draft={draft}
          onChange={change}
          board={board}
          ctx={ctx}
          issues={issues}
          people={people}
          onClose={close}
          onRequestRemove={remove}
          onRequestHide={hide}
          onShowAgain={(stage) => change(setStageHidden(draft, stage, false))}
        />
      )}
      {isHistoryOpen && (
        <HistorySheet
          hasUnsavedChanges={dirty}
          onClose={() => setIsHistoryOpen(false)}
          onRestored={() => {
            setIsHistoryOpen(false);
            // The draft was started from the pipe before the restore, so the edit ends here
            // without asking about it.
            leave();
            onSaved('Version restored');
          }}
        />
      )}
      <Toast text={toast.text} />
    </div>
  );
}

/**
 * Kept outside the component so that the flow gets the same empty array on each render, not a new
 * one that looks like a change.
 */
const NOBODY: never[] = [];
const NO_ISSUES: never[] = [];
