import { trialMail } from '../mail-draft.ts';
import { MailField, MailForm } from '../mail-form.tsx';

export function WaitlistForm() {
  return (
    <MailForm
      submitLabel="Request my trial"
      hint="Opens your email app, trials are set up manually for now, not instant."
      mail={(typed) => trialMail({ name: typed('name'), email: typed('email'), shopName: typed('shop') })}
    >
      <MailField label="Your name" name="name" required autoComplete="name" />
      <MailField label="Email" name="email" type="email" required autoComplete="email" />
      <MailField label="Shop / business name" name="shop" autoComplete="organization" />
    </MailForm>
  );
}
