/**
 * The way to the phone for a page that is mostly open in browsers, which it costs nothing there: null outside the app, and
 * where it can't be loaded.
 */
export async function loadCallManager() {
  return 'androidBridge' in window ? import('./call-manager.ts').catch(() => null) : null;
}
