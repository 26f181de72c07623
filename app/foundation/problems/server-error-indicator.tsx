/**
 * Draws nothing when rendered; it takes no props and keeps no state.
 */
export function ServerErrorIndicator() {
  return null;
}
