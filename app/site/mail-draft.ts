import { CONTACT_EMAIL } from '#app/foundation/settings.ts';
import { BRAND_NAME } from './brand.ts';

type Enquiry = { name: string; email: string; mobile: string; message: string };
type TrialRequest = { name: string; email: string; shopName: string };

/** The address that opens the mail program with an enquiry, ready to be sent to us. */
export function enquiryMail({ name, email, mobile, message }: Enquiry): string {
  return mailTo(`Enquiry from ${name || 'website visitor'}`, [
    ...(message ? [message, ''] : []),
    `Name: ${name}`,
    ...(email ? [`Email: ${email}`] : []),
    ...(mobile ? [`Mobile: ${mobile}`] : []),
  ]);
}

export function trialMail({ name, email, shopName }: TrialRequest): string {
  return mailTo(`${BRAND_NAME} trial request`, [
    `Name: ${name}`,
    `Email: ${email}`,
    ...(shopName ? [`Shop name: ${shopName}`] : []),
  ]);
}

/** For a form whose boxes the browser itself writes into the mail. */
export function withoutText(mail: string): string {
  return mail.replace(/&body=.*/, '');
}

function mailTo(subject: string, lines: readonly string[]): string {
  return `mailto:${CONTACT_EMAIL}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(lines.join('\n'))}`;
}
