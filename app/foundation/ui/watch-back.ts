/** Windows, sheets and menus, the newest last; `data-over-page` marks one of another kind. Escape closes each. */
const OVER_PAGE = '[role$=dialog][data-state=open], [data-over-page]';

/**
 * Who looks at a sheet on a touch screen means it with the device's Back, and not the page under it. So that closes the
 * topmost, and asks what its Escape asks. Tells whether there was any.
 */
export function closeByBack(): boolean {
  const top = window.matchMedia('(pointer: coarse)').matches && [...document.querySelectorAll(OVER_PAGE)].at(-1);
  if (top) top.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  return Boolean(top);
}
