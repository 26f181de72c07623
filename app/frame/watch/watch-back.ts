import { BACK_EVENT } from '#app/foundation/ui/page/history-steps.ts';

/** Windows, sheets and menus, which Escape closes, and the buttons that lead back to the page's first view. */
const WAYS_BACK = '[role$=dialog][data-state=open], [data-way-back]:not([hidden] *)';

/**
 * Who looks at a sheet on a touch screen means it with the device's Back, and not the page under it. So that closes what
 * opened last, and asks before it drops anything, as Escape does. `LateWatch` watches once for all.
 */
export function watchBack(): () => void {
  const closeLast = (event: Event) => {
    const last = window.matchMedia('(pointer: coarse)').matches && [...document.querySelectorAll(WAYS_BACK)].at(-1);
    if (!last) return;
    event.preventDefault();
    if (last instanceof HTMLButtonElement) last.click();
    else last.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }));
  };
  window.addEventListener(BACK_EVENT, closeLast);
  return () => window.removeEventListener(BACK_EVENT, closeLast);
}
