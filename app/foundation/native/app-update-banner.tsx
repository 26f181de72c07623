export function AppUpdateBanner(_: { enabled: boolean }) {
  return null;
}
