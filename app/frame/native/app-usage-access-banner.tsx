import { useEffect, useState } from 'react';
import { appUsage } from '#app/foundation/native/call-manager.ts';
import { watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { apiFetch } from '#app/foundation/service/api.ts';
import { DEFAULT_BRAND_NAME, MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { syncPhoneUsage } from './sync-phone-usage.ts';

/** Tells a monitored user so, and asks everyone in the app once for the phone's usage access. */
export function AppUsageAccessBanner() {
  const { access, monitored } = useMonitoring();
  if (access === null) return null;

  if (monitored) {
    return (
      <Notice
        tone="warning"
        className="mx-4 mt-4"
        actions={!access && <TurnOnButton look="bg-amber-700 hover:bg-amber-800" />}
      >
        <strong>Your phone usage is being monitored</strong> by {DEFAULT_BRAND_NAME}: how long each app is open on this
        phone between 10 AM and 6 PM. It does not see messages, videos or anything inside apps.
        {!access && (
          <>
            {' '}
            Turn on <strong>Usage access</strong> for {MOBILE_APP_NAME}.
          </>
        )}
      </Notice>
    );
  }
  if (access) return null;
  return (
    <Notice tone="info" className="mx-4 mt-4" actions={<TurnOnButton look="bg-slate-800 hover:bg-slate-900" />}>
      <strong>Phone usage permission:</strong> turn on <strong>Usage access</strong> for {MOBILE_APP_NAME} once. Nothing
      is sent to the office unless you are selected for monitoring. If that happens, you'll see a yellow notice here.
    </Notice>
  );
}

function TurnOnButton({ look }: { look: string }) {
  return (
    <Button tone="own" className={classNames('min-h-11 text-white', look)} onClick={appUsage.openSettings}>
      Turn on
    </Button>
  );
}

type Monitoring = { access: boolean | null; monitored: boolean };

/** Every page opens with a banner of its own. It starts with what the last one knew, so that nothing jumps. */
let lastKnown: Monitoring = { access: null, monitored: false };

/** Asks the phone and the service again whenever the user comes back, perhaps from the phone's settings. */
function useMonitoring(): Monitoring {
  const [monitoring, setMonitoring] = useState(lastKnown);

  useEffect(() => {
    let newestCheck = 0;

    async function check(): Promise<void> {
      const thisCheck = ++newestCheck;
      const access = await appUsage.access();
      if (thisCheck !== newestCheck) return;
      if (lastKnown.access === false && access) syncPhoneUsage().catch(() => {});
      learn({ access });
      if (access === null) return;

      const state = await apiFetch<{ monitored: boolean }>('/app-usage/me');
      if (state && thisCheck === newestCheck) learn({ monitored: state.monitored === true });
    }

    function learn(news: Partial<Monitoring>): void {
      lastKnown = { ...lastKnown, ...news };
      setMonitoring(lastKnown);
    }

    check();
    const stopWatching = watchAppReturn(check);
    return () => {
      newestCheck++;
      stopWatching();
    };
  }, []);

  return monitoring;
}
