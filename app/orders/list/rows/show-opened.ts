/**
 * The ref of what an order's panel was opened for: under a low row it would come below the window. Who has gone on from the
 * button that opened it stays where they are.
 */
export function showOpened(panel: HTMLElement | null): void {
  if (document.activeElement?.getAttribute('aria-expanded') !== 'true') return;
  panel?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
}
