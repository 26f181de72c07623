export function AppUsageAccessBanner(_: { enabled: boolean }) {
  return null;
}
