/**
 * Over a table that scrolls in itself the wheel first brings the table's end into sight. In a low window its rows would
 * move through a slit, while its lower part stays below.
 */
export function watchTableWheel(): () => void {
  // Only there: who listens to the wheel makes the whole page wait for it.
  const listen = ({ target }: MouseEvent) => {
    const box = target instanceof Element && target.closest<HTMLElement>('.table-box[data-scrolls]');
    if (box) box.addEventListener('wheel', scrollPageFirst, { passive: false });
  };
  document.addEventListener('mouseover', listen);
  return () => document.removeEventListener('mouseover', listen);
}

function scrollPageFirst(event: WheelEvent): void {
  const { deltaX, deltaY, ctrlKey, shiftKey } = event;
  const box = event.currentTarget as HTMLElement;
  if (deltaY <= Math.abs(deltaX) || ctrlKey || shiftKey || box.scrollHeight <= box.clientHeight) return;
  const page = box.parentElement?.closest('.overflow-y-auto') ?? document.documentElement;
  const bars = Number.parseFloat(getComputedStyle(page).scrollPaddingBottom) || 0;
  const end = Math.min(window.innerHeight, page.getBoundingClientRect().bottom) - bars;
  const hidden = box.getBoundingClientRect().bottom - end;
  const before = page.scrollTop;
  if (hidden > 0) page.scrollBy({ top: Math.min(deltaY, hidden), behavior: 'instant' });
  // Where the page has come to its end, the rows move.
  if (page.scrollTop !== before) event.preventDefault();
}
