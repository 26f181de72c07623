/*
 * Collects name, email and shop name, and turns them into a mail draft. The names passed to
 * `typed` repeat the `name` of each field, so both change together; the shop name may stay empty.
 */
import { trialMail } from '../mail-draft.ts';
import { MailField, MailForm } from '../mail-form.tsx';

export function WaitlistForm() {
  return (
    <MailForm
      submitLabel="Request my trial"
      hint="Opens your email app, trials are set up manually for now, not instant."
      mail={(typed) => trialMail({ name: typed('Name'), email: typed('Email'), shopName: typed('Shop name') })}
    >
      <MailField label="Your name" name="Name" required autoComplete="name" />
      <MailField label="Email" name="Email" type="email" required autoComplete="email" />
      <MailField label="Shop / business name" name="Shop name" autoComplete="organization" />
    </MailForm>
  );
}
