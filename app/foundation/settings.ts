import { readAddress } from './text/web-address.ts';

/**
 * The build settings, read here and nowhere else; only the long one of `app-release.ts` stays out of what every page loads.
 * Each by its full name: as an object all of them would be there a second time.
 */

/** The REST service's base address, without a slash at its end. */
export const API_BASE_URL = withoutTrailingSlashes(import.meta.env.API_BASE_URL ?? '');

/** Requests to hosts whose name contains this are never cached on the device. */
export const SERVICE_HOSTING_DOMAIN = (
  import.meta.env.SERVICE_HOSTING_DOMAIN?.trim() ||
  readAddress(API_BASE_URL)?.hostname ||
  ''
).toLowerCase();

/** A second address of the service, where tasks are read when the first one fails. Other brands have none. */
export const TASKS_FALLBACK_BASE_URL =
  import.meta.env.IS_CUSTOM_BRAND === 'true'
    ? ''
    : withoutTrailingSlashes(import.meta.env.TASKS_FALLBACK_BASE_URL ?? '');

/** The owner's login address. An empty setting matches nobody: compare with `isSameEmail`. */
export const OWNER_EMAIL: string = import.meta.env.OWNER_EMAIL ?? '';
export const DESIGNATED_EMPLOYEE_EMAIL: string = import.meta.env.DESIGNATED_EMPLOYEE_EMAIL ?? '';

/** Where vendors answer to purchase orders. */
export const PURCHASE_DESK_EMAIL: string = import.meta.env.PURCHASE_DESK_EMAIL ?? '';

/** The bank's number of the business's own current account, in digits alone. An empty setting is no account. */
export const GST_BANK_ACCOUNT_NUMBER: string = (import.meta.env.GST_BANK_ACCOUNT_NUMBER ?? '').replace(/\D/g, '');

/** True in a build made for another business on the same platform. */
export const IS_CUSTOM_BRAND = import.meta.env.IS_CUSTOM_BRAND === 'true';
export const DEFAULT_BRAND_NAME: string = import.meta.env.DEFAULT_BRAND_NAME || 'Quenvale';
export const DEFAULT_BRAND_LOGO: string = import.meta.env.DEFAULT_BRAND_LOGO ?? '/quenvale-icon.png';
/** The business's web domain, as it is printed under stickers and named above the website's figures. */
export const PRINTED_BY_DOMAIN: string = import.meta.env.PRINTED_BY_DOMAIN?.trim() || DEFAULT_BRAND_NAME;
export const MOBILE_APP_NAME: string = import.meta.env.MOBILE_APP_NAME || 'Quenvale';

/** The platform's web service: announcements and company codes, and by default the Android packages. */
export const PLATFORM_BASE_URL = withoutTrailingSlashes(
  import.meta.env.PLATFORM_BASE_URL || 'https://tollarex.example',
);
export const APP_DOWNLOAD_URL = withoutTrailingSlashes(
  import.meta.env.APP_DOWNLOAD_URL || `${PLATFORM_BASE_URL}/downloads`,
);

/** The public service that knows the places of a postal code. Without it people type city and state themselves. */
export const POSTAL_CODE_SERVICE_URL = withoutTrailingSlashes(import.meta.env.POSTAL_CODE_SERVICE_URL ?? '');

/** Where the credit for WhatsApp messages is bought. Without it people are told only what to buy. */
export const WHATSAPP_WALLET_URL = (import.meta.env.WHATSAPP_WALLET_URL ?? '').trim();

/** Where the public site's visitors write to. Without them its mails have no address, and its chats no number. */
export const CONTACT_EMAIL: string = (import.meta.env.CONTACT_EMAIL ?? '').trim();
export const SITE_WHATSAPP_NUMBER: string = import.meta.env.SITE_WHATSAPP_NUMBER ?? '';

function withoutTrailingSlashes(address: string): string {
  return address.trim().replace(/\/+$/, '');
}
