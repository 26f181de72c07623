/**
 * Lets the second half of a double click count only in the row that the first one hit. A card that leaves its list by
 * "Approve" brings the next one's "Approve" under the hand. The root of the product watches once for all lists.
 */
export function watchDoubleClicks(): () => void {
  let firstHit: Element | null = null;
  const dropStray = (event: MouseEvent) => {
    const row = event.target instanceof Element ? event.target.closest('li, tr') : null;
    // 0 is a press of a key, or a script's.
    if (event.detail === 1) firstHit = row;
    if (event.detail < 2 || row === firstHit) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  window.addEventListener('click', dropStray, { capture: true });
  return () => window.removeEventListener('click', dropStray, { capture: true });
}
