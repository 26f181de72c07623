/**
 * Draws nothing when rendered, and does nothing else besides.
 */
export function RegisterServiceWorker() {
  return null;
}
