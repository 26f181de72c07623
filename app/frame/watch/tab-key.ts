import { BESIDE } from '#app/foundation/ui/windows/beside-dialogs.ts';

/** Lets the Tab key reach what lies over an open dialog. */
export function watchTabKey(): () => void {
  document.addEventListener('keydown', goRound, { capture: true });
  return () => document.removeEventListener('keydown', goRound, { capture: true });
}

/** Tab goes round in a dialog. After its last button it comes to what lies over it, and from there back to the first. */
function goRound(event: KeyboardEvent): void {
  const { key, shiftKey, ctrlKey, altKey, metaKey, target } = event;
  const dialog = [...document.querySelectorAll('.erp-sheet')].at(-1);
  if (key !== 'Tab' || ctrlKey || altKey || metaKey || !dialog) return;
  const stops = [dialog, ...document.querySelectorAll(BESIDE)].flatMap((area) =>
    [...area.querySelectorAll<HTMLElement>('a[href], button, input, select, textarea, [tabindex]')]
      .filter(isStop)
      .map((stop) => ({ stop, area })),
  );
  const at = stops.findIndex(({ stop }) => stop === target);
  const next = stops.at((at + (shiftKey ? -1 : 1)) % stops.length);
  // Within one of them the browser knows the way.
  if (at < 0 || next?.area === stops[at]?.area) return;
  event.preventDefault();
  event.stopPropagation();
  next?.stop.focus();
}

function isStop(element: HTMLElement): boolean {
  return element.tabIndex >= 0 && !element.matches(':disabled') && element.getClientRects().length > 0;
}
