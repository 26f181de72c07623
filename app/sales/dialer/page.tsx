/*
 * Chooses the dialer inside the dashboard's shell: the phone's one in the native app, the
 * browser's one elsewhere.
 */
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { DialerInBrowser } from './in-browser.tsx';

/**
 * The dynamic import keeps the phone's dialer out of this module's static imports; its named
 * export is picked out by hand.
 */
const DialerOnPhone = late(async () => (await import('./on-phone/dialer-on-phone.tsx')).DialerOnPhone, {
  unasked: true,
});

export default function DialerPage() {
  const isNative = useIsNativeApp();
  return (
    <DashboardShell>
      <div className="mx-auto flex w-full max-w-6xl flex-col gap-4 p-4 phone:p-3">
        {isNative ? <DialerOnPhone /> : <DialerInBrowser />}
      </div>
    </DashboardShell>
  );
}
