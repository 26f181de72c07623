/*
 * Turns four fields into the draft of a mail. MailForm hands the mail callback a reader that takes
 * a field's name, so the names asked for there must match the name props below to the letter. Only
 * the name is marked as required.
 */
import { enquiryMail } from '../mail-draft.ts';
import { MailField, MailForm, MessageBox } from '../mail-form.tsx';

export function ContactForm() {
  return (
    <MailForm
      submitLabel="Send message"
      hint="Opens your email app, there's no lead-capture system wired up yet."
      mail={(typed) =>
        enquiryMail({
          name: typed('Name'),
          email: typed('Email'),
          mobile: typed('Mobile'),
          message: typed('Message'),
        })
      }
    >
      <MailField label="Your name" name="Name" required autoComplete="name" />
      <MailField label="Email" name="Email" type="email" autoComplete="email" />
      <MailField label="Mobile" name="Mobile" type="tel" autoComplete="tel" />
      <MessageBox label="Message" name="Message" />
    </MailForm>
  );
}
