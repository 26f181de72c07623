/** Whether an element has its place on the page now: neither it nor what it stands in is hidden, as a closed tab is. */
export function isDrawn(element: Element): boolean {
  return element.getClientRects().length > 0;
}
