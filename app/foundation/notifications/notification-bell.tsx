/**
 * Draws nothing, whatever role it is given, and keeps no state.
 */
export function NotificationBell(_: { userRole: string }) {
  return null;
}
