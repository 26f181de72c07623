import { useEffect } from 'react';

const TEXT_BOXES = 'textarea, select, [contenteditable], input:not([type=checkbox], [type=radio], [type=button])';
/** What is asked is asked of the pipe as it stands. */
const QUESTION = '[role=alertdialog]';

/** Ctrl or Cmd with Z undoes, with Shift redoes; in a box for text they are the browser's. */
export function useUndoKeys(isOn: boolean, undo: () => void, redo: () => void): void {
  useEffect(() => {
    if (!isOn) return;
    const take = (event: KeyboardEvent) => {
      if (event.key.toLowerCase() !== 'z' || !(event.ctrlKey || event.metaKey) || event.altKey) return;
      if (event.target instanceof Element && event.target.closest(`${TEXT_BOXES}, ${QUESTION}`)) return;
      event.preventDefault();
      if (event.shiftKey) redo();
      else undo();
    };
    window.addEventListener('keydown', take);
    return () => window.removeEventListener('keydown', take);
  }, [isOn, undo, redo]);
}
