import { AppUpdateBanner } from './app-update-banner.tsx';
import { AppUsageAccessBanner } from './app-usage-access-banner.tsx';
import { useManualCallSync } from './use-manual-call-sync.ts';

/** What the frame of a signed-in screen adds inside the Android app: the phone's syncs and its two banners. */
export function AppSide() {
  useManualCallSync();
  return (
    <>
      <AppUpdateBanner />
      <AppUsageAccessBanner />
    </>
  );
}
