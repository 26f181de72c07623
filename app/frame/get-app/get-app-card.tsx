import { useEffect, useState } from 'react';
import { Link } from 'react-router';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { CopyButton } from '#app/foundation/ui/copy-button.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import { getAppPageUrl } from './app-invitation.ts';
import { mobileApp } from './mobile-app.ts';
import { OnboardingBox } from './onboarding-box.tsx';
import { useDevice } from './use-device.ts';
import { useNeedsApp } from './use-needs-app.ts';

/** What stands under the card waits for it no longer. */
const LONGEST_WAIT_MS = 4000;

/**
 * Leads a user without the app to it, and says why the screen needs it. Nothing for everyone else. Where that takes too
 * long to find out, the next screen shows it: here it would move what one is at by now.
 */
export function GetAppCard({ why }: { why: string }) {
  const needsApp = useNeedsApp();
  const isUnknown = needsApp === null;
  const [isTooLate, setIsTooLate] = useState(false);
  useEffect(() => {
    const timer = isUnknown ? setTimeout(() => setIsTooLate(true), LONGEST_WAIT_MS) : undefined;
    return () => clearTimeout(timer);
  }, [isUnknown]);
  return (
    <LatePlace name={`way to the app: ${why}`} isComing={isUnknown && !isTooLate}>
      {needsApp && !isTooLate && <WayToApp why={why} />}
    </LatePlace>
  );
}

function WayToApp({ why }: { why: string }) {
  const device = useDevice();
  const title = `Get the ${mobileApp.name} app`;
  if (device === 'phone') {
    return (
      <OnboardingBox
        title={title}
        text={why}
        actions={
          <Link to="/get-app" className={buttonLook()}>
            Get the app
          </Link>
        }
      />
    );
  }
  const address = getAppPageUrl();
  return (
    <OnboardingBox
      title={title}
      text={`${why} Open ${address} on your phone.`}
      actions={<CopyButton text={address}>Copy link</CopyButton>}
    />
  );
}
