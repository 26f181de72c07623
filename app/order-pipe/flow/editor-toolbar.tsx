/*
 * Draws the row of controls that goes with the flow, in one form for looking at the pipe and
 * another for editing it. Neither form keeps state: what they show comes in through props, and
 * each press goes out through a callback. Both hand the checkbox props on as one rest object and
 * fix only its label themselves. In the editing form, undo, redo, the issues and the saving flag
 * come from the object that `usePipeEditor` returns, while history, cancel and save are left to
 * the parent.
 */
import { History, Redo2, Undo2 } from 'lucide-react';
import type { Ref } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { usePipeEditor } from './use-pipe-editor.ts';

type ShowAllProps = { label: string; showAll: boolean; onShowAll: (showAll: boolean) => void };

/**
 * The checkbox is controlled: a click only reports the new value, and the tick follows once the
 * parent passes it back as `showAll`.
 */
function ShowAll({ label, showAll, onShowAll }: ShowAllProps) {
  return (
    // The lanes of a phone have no arrows.
    <label className="flex min-h-9 items-center gap-2 text-slate-700 max-sm:hidden phone:min-h-11 touch:min-h-11">
      <input
        type="checkbox"
        checked={showAll}
        onChange={({ target }) => onShowAll(target.checked)}
        className="size-4 accent-brand"
      />
      {label}
    </label>
  );
}

type ViewToolbarProps = Omit<ShowAllProps, 'label'> & {
  /** Only administrators edit. */
  onEdit?: () => void;
  editButton: Ref<HTMLButtonElement>;
  /** The pipe is being read for it. */
  busy: boolean;
};

/**
 * After the named props are taken out, `all` holds just `showAll` and `onShowAll`. Without
 * `onEdit` there is no button, so `editButton` has nothing to point to.
 */
export function ViewToolbar({ onEdit, editButton, busy, ...all }: ViewToolbarProps) {
  return (
    <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
      <p className="min-w-0 flex-1 basis-64 text-slate-600">
        Drawn from how orders move. Hover or tap a stage to see where its orders can go next.
      </p>
      <ShowAll label="Show returns and shortcuts" {...all} />
      {onEdit && (
        <Button ref={editButton} tone="primary" busy={busy} onClick={onEdit}>
          Edit
        </Button>
      )}
    </div>
  );
}

type EditorToolbarProps = Omit<ShowAllProps, 'label'> & {
  editor: ReturnType<typeof usePipeEditor>;
  onHistory: () => void;
  onCancel: () => void;
  cancelButton: Ref<HTMLButtonElement>;
  onSave: () => void;
};

/**
 * While `saving` is true, undo, redo, history and cancel are disabled, so the draft can't be
 * changed or left from here during a save. Save itself depends on `dirty` alone, so `onSave` can
 * be called while issues are still listed.
 */
export function EditorToolbar(props: EditorToolbarProps) {
  const { editor, onHistory, onCancel, cancelButton, onSave, ...all } = props;
  const { undo, redo, canUndo, canRedo, dirty, issues, saving } = editor;
  return (
    // On phones the lanes are long, and the buttons stay in sight.
    <div className="layer-page flex flex-wrap items-center gap-2 max-sm:sticky max-sm:top-(--page-top) max-sm:-mx-3 max-sm:gap-1.5 max-sm:border-slate-200 max-sm:border-b max-sm:bg-slate-50 max-sm:px-3 max-sm:py-2">
      <h2 className="font-semibold text-slate-900 max-sm:sr-only">Editing the pipe</h2>
      <Button small disabled={!canUndo || saving} title="Undo (Ctrl+Z)" onClick={undo}>
        <Undo2 className="size-4" aria-hidden />
        <span className={OFF_PHONES}>Undo</span>
      </Button>
      <Button small disabled={!canRedo || saving} title="Redo (Ctrl+Shift+Z)" onClick={redo}>
        <Redo2 className="size-4" aria-hidden />
        <span className={OFF_PHONES}>Redo</span>
      </Button>
      <p
        aria-live="polite"
        className="min-w-0 flex-1 basis-48 text-slate-600 max-sm:order-first max-sm:basis-full max-sm:text-xs"
      >
        {statusText(dirty, issues.length)}
      </p>
      <ShowAll label="Show every move" {...all} />
      <Button disabled={saving} onClick={onHistory}>
        <History className="size-4" aria-hidden />
        <span className={OFF_PHONES}>History</span>
      </Button>
      <Button ref={cancelButton} disabled={saving} onClick={onCancel} className="max-sm:ml-auto max-sm:px-3">
        Cancel
      </Button>
      <Button
        tone="primary"
        disabled={!dirty}
        busy={saving}
        busyText="Saving…"
        onClick={onSave}
        className="max-sm:px-3"
      >
        Save changes
      </Button>
    </div>
  );
}

/** There a glyph has to do, so that all buttons find room in one line. */
const OFF_PHONES = 'max-sm:sr-only';

/**
 * `dirty` is asked first, so issues in an untouched draft aren't counted out to the user. With
 * changes, 0 problems give "Unsaved changes", 1 gives "1 thing to fix before saving" and 3 give "3
 * things to fix before saving".
 */
function statusText(dirty: boolean, problems: number): string {
  if (!dirty) return 'No changes yet. Orders keep moving while you edit.';
  if (problems === 0) return 'Unsaved changes';
  return `${problems} ${problems === 1 ? 'thing' : 'things'} to fix before saving`;
}
