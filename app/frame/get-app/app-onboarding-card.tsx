/*
 * Chooses what the onboarding card says by the role of the person who looks at it. Administrators
 * get an invitation to copy and a link to the staff who aren't set up; others get GetAppCard,
 * which decides by itself whether to show anything.
 */
import { Link } from 'react-router';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { CopyButton } from '#app/foundation/ui/copy-button.tsx';
import { appInviteMessage } from './app-invitation.ts';
import { GetAppCard } from './get-app-card.tsx';
import { mobileApp } from './mobile-app.ts';
import { OnboardingBox } from './onboarding-box.tsx';
import { useCompanyCode } from './use-company-code.ts';

/** Helps an administrator to get the staff onto the app, and everyone else to get it. */
export function AppOnboardingCard({ isAdmin }: { isAdmin: boolean }) {
  if (isAdmin) return <StaffOnboarding />;
  return <GetAppCard why="It has all your screens, and you need it to make calls from your phone." />;
}

function StaffOnboarding() {
  // Null at first, and it stays so where no code is needed or found; the sentence about it is then
  // left out.
  const code = useCompanyCode();
  // The invitation is passed as a function, so this render doesn't need window itself. It names
  // nobody and starts with "Hi, please install", which makes it fit for a group.
  return (
    <OnboardingBox
      title={`Get your staff onto the ${mobileApp.name} app`}
      text={
        <>
          Everyone who makes calls needs it on their phone.
          {code && (
            <>
              {' '}
              Your company code is <strong className="whitespace-nowrap">{code}</strong>.
            </>
          )}
        </>
      }
      actions={
        <>
          <CopyButton text={() => appInviteMessage({ code })}>Copy invitation</CopyButton>
          <Link to="/app-usage#not-set-up" className={buttonLook()}>
            See who needs it
          </Link>
        </>
      }
    />
  );
}
