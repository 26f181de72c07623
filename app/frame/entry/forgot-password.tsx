/*
 * Lets a person ask for a link to reset a forgotten password. EarlyForm hands over the typed
 * address, requestResetLink answers with a sentence of failure or null, and that answer decides
 * between the form's error and the success notice. The page stays where it is afterwards and the
 * address stays in its box, so the link can be asked for again.
 */
import { ArrowLeft } from 'lucide-react';
import { useState } from 'react';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { requestResetLink } from './account-service.ts';
import { EarlyForm } from './early-form.tsx';
import { EmailField } from './entry-field.tsx';
import { EntryLayout, EntryLink } from './entry-layout.tsx';

export default function ForgotPasswordPage() {
  const [isSent, setSent] = useState(false);
  return (
    <EntryLayout subtitle="Reset your password">
      <p className="mb-4 text-slate-600">
        Enter the email address on your account and we'll send you a link to reset your password.
      </p>
      <EarlyForm
        submitLabel="Send reset link"
        onSend={async (typed) => {
          const failure = await requestResetLink(typed('email'));
          // Set after every attempt, so that a refusal that follows a success takes the success
          // notice away; otherwise both notices would stand in the form together.
          setSent(!failure);
          return failure;
        }}
      >
        <EmailField enterKeyHint="send" />
        {isSent && (
          <Notice tone="success">
            If this address has an account, the link is on its way to it. That can take a few minutes; look into the
            spam folder too.
          </Notice>
        )}
      </EarlyForm>
      <div className="mt-4 text-center">
        <EntryLink to="/login">
          <ArrowLeft className="size-4" aria-hidden />
          Back to sign in
        </EntryLink>
      </div>
    </EntryLayout>
  );
}
