import { type ReactNode, useEffect, useState } from 'react';
import { requestOverlayPermission } from '#app/foundation/native/call-manager.ts';
import type { DialerPermissions } from '#app/foundation/native/call-manager-plugin.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { letWorkBesideDialogs } from '#app/foundation/ui/windows/beside-dialogs.ts';
import { DialerBatteryGuide } from './dialer-battery-guide.tsx';
import { OpenAppSettingsButton } from './open-app-settings-button.tsx';
import { useDialerPermissions } from './use-dialer-permissions.ts';

const GUIDE_DONE_KEY = 'quenvale_dialer_setup_guide_done';

type Item = { permission: keyof DialerPermissions; text: string };

/** What the phone asks for in its own small windows. */
const ASKED_ITEMS: Item[] = [
  { permission: 'callPhone', text: 'Make phone calls — lets the dialer call each lead without you tapping' },
  { permission: 'phoneState', text: 'Phone status — tells the dialer when a call has ended' },
  { permission: 'callLog', text: 'Call log — reads how long each call really lasted' },
  { permission: 'notifications', text: 'Notifications — shows “Dialer running” with Pause / Stop' },
];
const ITEMS: Item[] = [
  ...ASKED_ITEMS,
  { permission: 'overlay', text: `Display over other apps — brings ${MOBILE_APP_NAME} back after each call` },
];

/**
 * Covers every page of the Android app until the phone allows what the auto dialer needs, and then once with the
 * steps that keep the app running. "Not now" holds until the app starts again.
 */
export function DialerSetupCheck() {
  const { perms, error, check, request } = useDialerPermissions();
  const [isDismissed, setDismissed] = useState(false);
  const [guideDone, setGuideDone] = useStoredValue(GUIDE_DONE_KEY, '');
  const { run, isBusy } = useBusy();
  const dismiss = () => setDismissed(true);

  if (isDismissed) return null;
  if (error) {
    return (
      <SetupPage title="Auto dialer check failed">
        <p role="alert" className="break-words text-red-700">
          {error}
        </p>
        <Button tone="primary" busy={isBusy()} onClick={() => run('check', check)}>
          Try again
        </Button>
        <Button onClick={dismiss}>Not now</Button>
      </SetupPage>
    );
  }
  if (!perms) return null;
  if (!perms.allGranted) {
    return (
      <MissingPermissions perms={perms} isAsking={isBusy()} onAsk={() => run('ask', request)} onDismiss={dismiss} />
    );
  }
  if (guideDone === '1') return null;
  return (
    <SetupPage title="One-time setup: keep the dialer running">
      <p>
        Some phones close apps in the background to save battery. Do these steps once so the dialer isn’t stopped in the
        middle of a session.
      </p>
      <DialerBatteryGuide perms={perms} />
      <Button tone="own" className="bg-emerald-700 text-white hover:bg-emerald-800" onClick={() => setGuideDone('1')}>
        Done
      </Button>
    </SetupPage>
  );
}

type MissingPermissionsProps = {
  perms: DialerPermissions;
  isAsking: boolean;
  onAsk: () => void;
  onDismiss: () => void;
};

function MissingPermissions({ perms, isAsking, onAsk, onDismiss }: MissingPermissionsProps) {
  return (
    <SetupPage title="Permissions needed for the auto dialer">
      <p>The auto dialer can’t work until every item below is allowed.</p>
      <ul className="divide-y divide-slate-200 rounded-xl border border-slate-200">
        {ITEMS.map(({ permission, text }) => (
          <li key={permission} className="flex items-baseline justify-between gap-3 px-3 py-2.5">
            {text}
            {perms[permission] ? (
              <span className="shrink-0 font-semibold text-emerald-700">Allowed</span>
            ) : (
              <span className="shrink-0 font-semibold text-red-700">Missing</span>
            )}
          </li>
        ))}
      </ul>
      {ASKED_ITEMS.some(({ permission }) => !perms[permission]) && (
        <Button tone="primary" busy={isAsking} onClick={onAsk}>
          Allow permissions
        </Button>
      )}
      {!perms.overlay && (
        <Button tone="primary" onClick={requestOverlayPermission}>
          Allow display over other apps
        </Button>
      )}
      <p className="text-slate-500 text-sm">
        If Android no longer shows the permission popup, open app settings → Permissions and allow them there.
      </p>
      <OpenAppSettingsButton />
      <Button tone="quiet" onClick={onDismiss}>
        Not now (asks again next time the app opens)
      </Button>
    </SetupPage>
  );
}

function SetupPage({ title, children }: { title: string; children: ReactNode }) {
  useEffect(() => {
    // The phone's keyboard, open for a field that is now covered, would hide half of this.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  }, []);
  return (
    <div
      ref={letWorkBesideDialogs}
      role="dialog"
      aria-modal
      aria-labelledby="dialer-setup-title"
      className="layer-dialer-check pointer-events-auto fixed inset-0 overflow-y-auto overscroll-contain bg-white"
    >
      <div className="mx-auto flex max-w-md flex-col gap-4 px-4 pt-[calc(env(safe-area-inset-top)+24px)] pb-[calc(env(safe-area-inset-bottom)+24px)] text-base text-slate-700">
        <h2 id="dialer-setup-title" className="font-semibold text-slate-900 text-xl">
          {title}
        </h2>
        {children}
      </div>
    </div>
  );
}
