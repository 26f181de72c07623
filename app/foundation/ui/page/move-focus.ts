import type { KeyboardEvent } from 'react';

/**
 * Takes the focus along a strip or a menu, which is then one stop of the Tab key: on with one arrow key, back with the
 * other, round at the ends. For the `onKeyDown` of what holds the links or buttons.
 */
export function moveFocus(event: KeyboardEvent<HTMLElement>, back: string, on: string): void {
  // Alt and an arrow is the browser's "Back".
  if (event.altKey || event.ctrlKey || event.metaKey) return;
  const items = [...event.currentTarget.querySelectorAll<HTMLElement>('a, button')];
  const at = items.indexOf(document.activeElement as HTMLElement);
  const next = { [back]: at - 1, [on]: at + 1, Home: 0, End: items.length - 1 }[event.key];
  if (next === undefined) return;
  event.preventDefault();
  items.at(next % items.length)?.focus();
}
