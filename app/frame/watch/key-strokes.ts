/**
 * Lets each stroke of Enter or Escape press once, and only what had the focus when it began. Held down on a bin, Enter
 * would otherwise open the question and answer it too; held down in a form, it would send that again. Text areas still
 * take as many new lines as one likes. Nor does a page hear of strokes that belong to a word which an input method
 * composes: the Enter that takes it isn't the form's. The root of the product watches once for all pages.
 */
export function watchKeyStrokes(): () => void {
  let began: EventTarget | null = null;

  const noteOrDrop = (event: KeyboardEvent) => {
    if (!event.repeat) {
      began = event.target;
      if (isComposing(event)) drop(event);
      return;
    }
    const isNewLine = event.target === began && isWriting(event.target);
    if (event.key === 'Escape' || (event.key === 'Enter' && !isNewLine)) drop(event);
  };
  // Browsers press a button with the second half of the stroke, after a page may have put the focus elsewhere.
  const dropStray = (event: KeyboardEvent) => {
    if (event.key === 'Enter' && began && event.target !== began) drop(event);
  };

  window.addEventListener('keydown', noteOrDrop, { capture: true });
  window.addEventListener('keypress', dropStray, { capture: true });
  return () => {
    window.removeEventListener('keydown', noteOrDrop, { capture: true });
    window.removeEventListener('keypress', dropStray, { capture: true });
  };
}

/** Of the keys that do something on a page; others have no name while a word is composed. */
function isComposing({ key, keyCode, isComposing }: KeyboardEvent): boolean {
  if (!/^(Enter|Escape|Tab|Home|End|Page|Arrow)/.test(key)) return false;
  // Android composes every word, also an English one. There its own strokes have this code, and "Go" on the keyboard is
  // meant for the page.
  return keyCode === 229 || (isComposing && !navigator.userAgent.includes('Android'));
}

function isWriting(target: EventTarget | null): boolean {
  return target instanceof HTMLElement && (target instanceof HTMLTextAreaElement || target.isContentEditable);
}

function drop(event: KeyboardEvent): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
