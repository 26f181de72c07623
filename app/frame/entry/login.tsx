/*
 * Signs a person in with email and password and takes them to /dashboard. Two ways lead there:
 * this form's own success, or a sign-in in another tab, which is noticed through the browser's
 * storage event. A notice above the form greets those who come from the reset page, which passes a
 * flag in the navigation state.
 */
import { Smartphone } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { getAuthHeaders } from '#app/foundation/session/session.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { hasUnsavedWork } from '#app/foundation/ui/unsaved/unsaved-work.ts';
import { signIn } from './account-service.ts';
import { EarlyForm } from './early-form.tsx';
import { EmailField, PasswordField } from './entry-field.tsx';
import { EntryLayout, EntryLink } from './entry-layout.tsx';

/** What the reset page leaves behind for this one. */
export type LoginState = { passwordUpdated?: boolean } | null;

export default function LoginPage() {
  const navigate = useNavigate();
  useEffect(() => {
    // A sign-out takes all tabs here, and the next sign-in takes them on.
    const goOn = () => {
      // Storage events come for other changes too, a sign-out among them, so the tab moves only
      // once there is an Authorization header. Unsaved work keeps it here.
      if (getAuthHeaders().Authorization && !hasUnsavedWork()) navigate('/dashboard', { replace: true });
    };
    // Browsers fire this event only in the other tabs of the same origin, not in the one that
    // wrote; this tab's own sign-in therefore has to navigate by itself in onSend.
    window.addEventListener('storage', goOn);
    return () => window.removeEventListener('storage', goOn);
  }, [navigate]);
  return (
    <EntryLayout
      subtitle="Sign in to your workspace"
      below={
        <EntryLink to="/get-app">
          <Smartphone className="size-4 shrink-0" aria-hidden />
          Get the {MOBILE_APP_NAME} app for your phone
        </EntryLink>
      }
    >
      <PasswordUpdated />
      <EarlyForm
        submitLabel="Sign in"
        onSend={async (typed) => {
          const failure = await signIn(typed('email'), typed('password'));
          // Awaited so that EarlyForm counts the sending as under way until the navigation is done
          // and drops further presses. With replace, the back button doesn't lead to the sign-in
          // form again.
          if (!failure) await navigate('/dashboard', { replace: true });
          return failure;
        }}
      >
        <EmailField enterKeyHint="next" />
        <PasswordField
          autoComplete="current-password"
          enterKeyHint="go"
          link={<EntryLink to="/forgot-password">Forgot password?</EntryLink>}
        />
      </EarlyForm>
    </EntryLayout>
  );
}

function PasswordUpdated() {
  const { passwordUpdated } = (useLocation().state as LoginState) ?? {};
  // The first view was written without any state, so that a reloaded page has to start without it too.
  const [isShown, setShown] = useState(false);
  // The browser keeps the navigation state over a reload, so the notice comes back then, but only
  // in this effect, after the first view has matched the written page.
  useEffect(() => setShown(Boolean(passwordUpdated)), [passwordUpdated]);
  if (!isShown) return null;
  return (
    <Notice tone="success" className="mb-4">
      Your password is updated. Sign in with the new one.
    </Notice>
  );
}
