/*
 * Shows a red strip over open dialogs while the session has trouble, worded for a user who is
 * signed out or for a page whose place another user has taken. Signing in again happens over the
 * page, which stays mounted, while loading again gives the page up after a question. Once the
 * strip goes and the session is in order, the refused queries are fetched anew.
 */
import { type Query, useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { LoadError } from '#app/foundation/service/use-service-data.ts';
import { getPageUser, getSessionTrouble, type SessionTrouble } from '#app/foundation/session/page-session.ts';
import { nameOfUser, resolveSessionUser } from '#app/foundation/session/session.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { bannerButton, TopBanner } from './top-banner.tsx';

const SignInAgain = late(async () => (await import('#app/frame/entry/sign-in-again.tsx')).SignInAgain);

/** Says why the page can send nothing, and lets its user sign in again without leaving it. */
export function SessionBanner({ trouble }: { trouble: NonNullable<SessionTrouble> }) {
  const [isSigningIn, setSigningIn] = useState(false);
  const owner = getPageUser();
  // False for a plain sign-out, otherwise the name of who is signed in now. The wording and the
  // extra button both depend on it.
  const newcomer = trouble === 'someone-else' && nameOfUser(resolveSessionUser());

  const queryClient = useQueryClient();
  // Nothing runs on mounting. The inner function is the cleanup, so the trouble is read at the
  // moment the banner goes.
  useEffect(
    () => () => {
      // It also goes with its page, and the next one has another.
      if (!getSessionTrouble()) queryClient.refetchQueries({ type: 'active', predicate: wasRefused });
    },
    [queryClient],
  );

  const loadAgain = async () => {
    const question = `Load this page for ${newcomer}? What is typed on it will be lost.`;
    if (await askQuestion(question, { yes: 'Load again', danger: true })) window.location.reload();
  };
  return (
    <>
      <TopBanner
        overDialogs
        actions={
          <>
            {newcomer && (
              <button type="button" className={bannerButton} onClick={loadAgain}>
                Load again
              </button>
            )}
            <button type="button" className={bannerButton} onClick={() => setSigningIn(true)}>
              Sign in again
            </button>
          </>
        }
      >
        {newcomer
          ? `${newcomer} is signed in now. This page is ${nameOfUser(owner)}'s and sends nothing more.`
          : "You're signed out. Sign in again, and this page goes on where it stands."}
      </TopBanner>
      {isSigningIn && <SignInAgain email={owner?.email} onClose={() => setSigningIn(false)} />}
    </>
  );
}

/**
 * A query that failed with 500 keeps its error; only a 401 is asked again.
 */
function wasRefused({ state }: Query): boolean {
  return state.error instanceof LoadError && state.error.status === 401;
}
