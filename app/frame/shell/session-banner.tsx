import { useState } from 'react';
import { getPageUser, type SessionTrouble } from '#app/foundation/session/page-session.ts';
import { resolveSessionUser } from '#app/foundation/session/session.ts';
import { late } from '#app/foundation/ui/late.tsx';
import { bannerButton, TopBanner } from './top-banner.tsx';

const SignInAgain = late(async () => (await import('#app/frame/entry/sign-in-again.tsx')).SignInAgain);

/** Says why the page can send nothing, and lets its user sign in again without leaving it. */
export function SessionBanner({ trouble }: { trouble: NonNullable<SessionTrouble> }) {
  const [isSigningIn, setSigningIn] = useState(false);
  const owner = getPageUser();
  return (
    <>
      <TopBanner
        overDialogs
        actions={
          <>
            {trouble === 'someone-else' && (
              <button type="button" className={bannerButton} onClick={() => window.location.reload()}>
                Load again
              </button>
            )}
            <button type="button" className={bannerButton} onClick={() => setSigningIn(true)}>
              Sign in again
            </button>
          </>
        }
      >
        {trouble === 'someone-else'
          ? `${resolveSessionUser()?.fullName} is signed in now. This page is ${owner?.fullName}'s and sends nothing more.`
          : "You're signed out. Sign in again, and this page goes on where it stands."}
      </TopBanner>
      {isSigningIn && <SignInAgain email={owner?.email} onClose={() => setSigningIn(false)} />}
    </>
  );
}
