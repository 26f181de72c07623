/*
 * Shows the sign-in form in a dialog over the open page, so that a new session needs no
 * navigation. A refusal stays in the form and leaves the dialog open; success closes it and then
 * has the session checked again. When the email is known it is filled in, and the password box is
 * the one marked with data-first-field.
 */
import { recheckSession } from '#app/foundation/session/page-session.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { signIn } from './account-service.ts';
import { EarlyForm } from './early-form.tsx';
import { EmailField, PasswordField } from './entry-field.tsx';

/** Renews the session under an open page, which keeps what was typed. */
export function SignInAgain({ email, onClose }: { email: string | undefined; onClose: () => void }) {
  return (
    <Dialog title="Sign in again" onClose={onClose}>
      <EarlyForm
        submitLabel="Sign in"
        onSend={async (typed) => {
          const failure = await signIn(typed('email'), typed('password'));
          if (failure) return failure;
          // Reached only after a sign-in that went through.
          onClose();
          recheckSession();
          return null;
        }}
      >
        <EmailField defaultValue={email} enterKeyHint="next" />
        <PasswordField data-first-field={email ? '' : undefined} autoComplete="current-password" enterKeyHint="go" />
      </EarlyForm>
    </Dialog>
  );
}
