import { enquiryMail } from '../mail-draft.ts';
import { MailField, MailForm, MessageBox } from '../mail-form.tsx';

export function ContactForm() {
  return (
    <MailForm
      submitLabel="Send message"
      hint="Opens your email app, there's no lead-capture system wired up yet."
      mail={(typed) =>
        enquiryMail({
          name: typed('name'),
          email: typed('email'),
          mobile: typed('mobile'),
          message: typed('message'),
        })
      }
    >
      <MailField label="Your name" name="name" required autoComplete="name" />
      <MailField label="Email" name="email" type="email" autoComplete="email" />
      <MailField label="Mobile" name="mobile" type="tel" autoComplete="tel" />
      <MessageBox label="Message" name="message" />
    </MailForm>
  );
}
