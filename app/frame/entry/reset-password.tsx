/*
 * Sets a new password for the holder of a reset link. The token comes from the page's address;
 * onSend checks the two typed passwords against the rules here and only then sends token and
 * password on. Success leads to the login page with a flag that makes it show its notice, and a
 * failure stays in the form as a sentence.
 */
import { Lock } from 'lucide-react';
import { useNavigate, useParams } from 'react-router';
import { SHORTEST_PASSWORD, updatePassword } from './account-service.ts';
import { EarlyForm } from './early-form.tsx';
import { EntryField } from './entry-field.tsx';
import { EntryLayout, EntryLink } from './entry-layout.tsx';
import type { LoginState } from './login.tsx';

export default function ResetPasswordPage() {
  const { token = '' } = useParams();
  const navigate = useNavigate();
  return (
    <EntryLayout
      subtitle="Set a new password"
      below={
        <span className="inline-flex flex-wrap justify-center gap-x-4">
          <EntryLink to="/login">Sign in</EntryLink>
          <EntryLink to="/forgot-password">Ask for a new link</EntryLink>
        </span>
      }
    >
      <EarlyForm
        submitLabel="Update password"
        onSend={async (typed) => {
          const password = typed('password');
          // Browsers apply minLength only to text that a person has edited, so a value filled in
          // otherwise can come this far. The length goes first: two short passwords that also
          // differ get this sentence, not the next.
          if (password.length < SHORTEST_PASSWORD)
            return `The password needs at least ${SHORTEST_PASSWORD} characters.`;
          // Compared exactly, with case and spaces: "Harbour7" and "Harbour7 " are refused.
          if (password !== typed('confirmation')) return 'The two passwords are not the same.';
          const failure = await updatePassword(token, password);
          // The type ties this flag to what the login page reads, so that renaming it on one side
          // only fails to compile.
          const state: LoginState = { passwordUpdated: true };
          if (!failure) await navigate('/login', { replace: true, state });
          return failure;
        }}
      >
        <NewPasswordField label="New password" name="password" enterKeyHint="next" />
        <NewPasswordField label="Confirm new password" name="confirmation" enterKeyHint="go" />
      </EarlyForm>
    </EntryLayout>
  );
}

/**
 * The name is the key by which onSend reads the box through typed(). A name that doesn't match
 * gives an empty text there and no error, so change both together.
 */
function NewPasswordField(props: { label: string; name: string; enterKeyHint: 'next' | 'go' }) {
  return (
    <EntryField
      glyph={Lock}
      type="password"
      required
      minLength={SHORTEST_PASSWORD}
      placeholder="••••••••"
      autoComplete="new-password"
      {...props}
    />
  );
}
