/*
 * Lets the user choose what the pointer does on the sheet, set up the fill, and undo or redo. All
 * state lives in the shared layout; the fill controls appear only while that tool is chosen. Tool
 * and fill settings are plain state outside the history, so undo never changes them.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import type { Tool } from './handles.ts';
import type { FreeLayout } from './use-free-layout.ts';

/**
 * `as const` keeps the values as literals, so that they fit the `Tool` type. The letters in the
 * titles are only text: the keys themselves are bound in `useEditorKeys`, and both must be changed
 * together.
 */
const TOOLS = [
  { value: 'select', label: '↖ Move', title: 'Move (V)' },
  { value: 'crop', label: '⌗ Crop', title: 'Crop (C)' },
  { value: 'fill', label: '🪣 Fill', title: 'Fill (G)' },
] as const;

/**
 * Typed by `Tool`, so a new tool without a hint does not compile.
 */
const HINTS: Record<Tool, string> = {
  select: 'Drag a design to move it, drag the handles to resize. Corners keep proportions (hold Shift to stretch).',
  crop: 'Drag the orange handles of the selected design to trim its edges. Drag back out to restore.',
  fill: 'Click a colour area on a design to fill it — e.g. turn an off-white background pure white.',
};

export function ToolSection({ layout }: { layout: FreeLayout }) {
  // `setFill` replaces the whole object, hence the spread in each control. Tolerance is kept from
  // 0 to 100 and scaled to 0 to 255 when filling.
  const { tool, setTool, fill, setFill, history } = layout;
  return (
    <div className="flex flex-col gap-2">
      <ChoiceButtons label="Tool" small choices={TOOLS} value={tool} onChange={setTool} className="grid-cols-3" />
      <p className="text-slate-500 text-xs">{HINTS[tool]}</p>
      {tool === 'fill' && (
        <div className="flex items-center gap-2 text-slate-700 text-xs">
          <input
            type="color"
            aria-label="Fill colour"
            value={fill.colour}
            onChange={({ target }) => setFill({ ...fill, colour: target.value })}
            className="h-8 w-10 shrink-0"
          />
          <label htmlFor="fill-tolerance">Tolerance</label>
          <input
            id="fill-tolerance"
            type="range"
            min={0}
            max={100}
            value={fill.tolerance}
            onChange={({ target }) => setFill({ ...fill, tolerance: Number(target.value) })}
            className="min-w-0 flex-1"
          />
          <span className="w-6 text-right tabular-nums">{fill.tolerance}</span>
        </div>
      )}
      <div className="grid grid-cols-2 gap-1">
        <Button boxes="unused" small title="Undo (Ctrl+Z)" disabled={!history.canUndo} onClick={history.undo}>
          ↶ Undo
        </Button>
        <Button boxes="unused" small title="Redo (Ctrl+Y)" disabled={!history.canRedo} onClick={history.redo}>
          ↷ Redo
        </Button>
      </div>
    </div>
  );
}
