/*
 * Listens for keys on the window while the editor is active and turns them into calls on the
 * layout. Each event is first checked for whether it is meant for the editor, then acted on, and
 * its browser default is stopped only if `press` returns true.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { Tool } from './handles.ts';
import { movedBy } from './layers.ts';
import type { FreeLayout } from './use-free-layout.ts';

const TOOL_KEYS: Record<string, Tool> = { v: 'select', c: 'crop', g: 'fill' };
/**
 * Directions only; y grows downwards, as on the sheet.
 */
const ARROWS: Record<string, readonly [x: number, y: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/** The editor's keys. The ref belongs on the editor. */
export function useEditorKeys(layout: FreeLayout, isActive: boolean) {
  const editor = useRef<HTMLDivElement>(null);

  // An effect event sees the layout of the latest render, so the listener need not be replaced
  // each time the layout changes.
  const onKey = useEffectEvent((event: KeyboardEvent) => {
    if (event.defaultPrevented || !isForEditor(event, editor.current)) return;
    if (press(layout, event)) event.preventDefault();
  });
  useEffect(() => {
    if (!isActive) return;
    window.addEventListener('keydown', onKey);
    return () => window.removeEventListener('keydown', onKey);
  }, [isActive]);
  return editor;
}

/** Does what the key stands for, and tells whether there was anything to do. */
function press({ history, selected, ...layout }: FreeLayout, event: KeyboardEvent): boolean {
  const { key, shiftKey, repeat, altKey } = event;
  if (altKey) return false;
  // Ctrl or Cmd with Z, Y or D is claimed even if nothing can be done, which keeps the browser's
  // own shortcut from running.
  if (event.ctrlKey || event.metaKey) {
    const letter = key.toLowerCase();
    if (letter === 'z') (shiftKey ? history.redo : history.undo)();
    else if (letter === 'y') history.redo();
    else if (letter === 'd') selected && !repeat && layout.duplicate(selected.id);
    else return false;
    return true;
  }
  const tool = TOOL_KEYS[key.toLowerCase()];
  if (tool) layout.setTool(tool);
  if (!selected) return false;
  const arrow = ARROWS[key];
  if (arrow) {
    const step = shiftKey ? 0.5 : 0.05;
    // Repeats of a held arrow continue the same undo step.
    layout.edit(selected.id, (layer) => movedBy(layer, arrow[0] * step, arrow[1] * step), repeat);
    return true;
  }
  if (key === 'Escape') layout.select(null);
  if (key !== 'Delete' && key !== 'Backspace') return false;
  layout.remove(selected.id);
  return true;
}

/** Text boxes, drop-downs and sliders need keys themselves, and so does an open question, which lies over the page. */
function isForEditor({ target, key }: KeyboardEvent, editor: HTMLElement | null): boolean {
  const page = editor?.closest('main');
  if (!page || !(target instanceof HTMLElement)) return false;
  // With nothing focused the target is the body, which contains the page, so that counts too.
  if (!page.contains(target) && !target.contains(page)) return false;
  // A slider keeps just its arrow keys.
  if (target instanceof HTMLInputElement && target.type === 'range') return !(key in ARROWS);
  if (target instanceof HTMLInputElement) return target.type === 'checkbox';
  return !target.matches('textarea, select');
}
