/**
 * Draws nothing, whether it is enabled or not.
 */
export function AnnouncementBanner(_: { enabled: boolean }) {
  return null;
}
