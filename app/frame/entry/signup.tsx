/*
 * Creates an account where that is open to everyone, and otherwise tells whom to ask. SignupCard
 * asks the service first and shows the form only after a clear yes; until then it shows a waiting
 * line, or a way to retry. The form signs the person up and goes on to /dashboard.
 */
import { User } from 'lucide-react';
import { useNavigate } from 'react-router';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { SHORTEST_PASSWORD, signUp, useSignup } from './account-service.ts';
import { EarlyForm } from './early-form.tsx';
import { EmailField, EntryField, PasswordField } from './entry-field.tsx';
import { EntryLayout, EntryLink } from './entry-layout.tsx';

export default function SignupPage() {
  return (
    <EntryLayout
      subtitle="Account creation"
      below={
        <span className="inline-flex items-center gap-1.5">
          Already have an account? <EntryLink to="/login">Sign in</EntryLink>
        </span>
      }
    >
      <SignupCard />
    </EntryLayout>
  );
}

function SignupCard() {
  const signup = useSignup();
  // The answer is looked at before the error: once there is data, a later failed reload doesn't
  // take the form away from someone who is filling it in.
  if (signup.data?.open) return <SignupForm />;
  if (signup.data) {
    return <p className="text-center text-slate-600">New accounts are made by your administrator. Ask them for one.</p>;
  }
  // There is an error and no answer, so nothing is known yet. The retry runs the same question
  // again, and the notice is busy meanwhile.
  if (signup.error) {
    return (
      <RetryNotice busy={signup.isReloading} onRetry={signup.reload}>
        {signup.error.message || "Couldn't find out whether an account can be created."}
      </RetryNotice>
    );
  }
  return <LoadingLine className="justify-center py-4">Checking…</LoadingLine>;
}

function SignupForm() {
  const navigate = useNavigate();
  return (
    <EarlyForm
      submitLabel="Create account"
      onSend={async (typed) => {
        // Only the name is trimmed, " Ritu Sharma " becoming "Ritu Sharma"; email and password go
        // on as typed, since a space can be part of a password.
        const failure = await signUp(typed('fullName').trim(), typed('email'), typed('password'));
        if (!failure) await navigate('/dashboard', { replace: true });
        return failure;
      }}
    >
      <EntryField
        label="Full name"
        glyph={User}
        name="fullName"
        required
        autoComplete="name"
        autoCapitalize="words"
        enterKeyHint="next"
      />
      <EmailField enterKeyHint="next" />
      <PasswordField autoComplete="new-password" enterKeyHint="go" minLength={SHORTEST_PASSWORD} />
    </EarlyForm>
  );
}
