import { DEFAULT_BRAND_NAME } from '#app/foundation/settings.ts';
import { whatsAppLink } from '#app/foundation/text/phones.ts';
import { mobileApp } from './mobile-app.ts';

type Invited = { name?: string | null; code?: string | null; email?: string | null };

/** The public page that the app is downloaded from. Not for the first view, which knows no address. */
export function getAppPageUrl(): string {
  return `${window.location.origin}/get-app`;
}

/** What a person is sent who should install the app. */
export function appInviteMessage({ name, code, email }: Invited): string {
  const [firstName] = (name ?? '').trim().split(/\s+/);
  return [
    `Hi${firstName && ` ${firstName}`}, please install the ${mobileApp.name} app on your phone for ${DEFAULT_BRAND_NAME}:`,
    getAppPageUrl(),
    mobileApp.needsCompanyCode && code && `Company code: ${code}`,
    email && `Log in with: ${email}`,
  ]
    .filter(Boolean)
    .join('\n');
}

/** Opens a chat with the person, the invitation already typed; null without a whole phone number. */
export function whatsAppInviteLink(phone: string | null | undefined, text: string): string | null {
  return whatsAppLink(phone, text);
}
