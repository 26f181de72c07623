import { CURRENT_ACCOUNT_NUMBER } from './business/samples-of-accounts.ts';
import { SAMPLE_RELEASE } from './platform/app-packages.ts';
import { DESIGNATED_EMPLOYEE_EMAIL, OWNER_EMAIL } from './users.ts';

/** Where pages and service answer. `PORT` moves both, so that several can run side by side. */
export const PAGES_PORT = Number(process.env.PORT ?? 4300);
export const SERVICE_PORT = PAGES_PORT + 1;
/** The browser tests have pages of their own, so that they also run while the product does. */
export const TEST_PORT = PAGES_PORT + 2;
/** The platform's web service is another server than the business's. */
export const PLATFORM_PORT = PAGES_PORT + 3;
/** So is the public postal-code service. */
export const POSTAL_CODE_PORT = PAGES_PORT + 4;

/**
 * The build settings of a product that works with the sandbox. Pages and service have different host names, because
 * the offline worker tells them apart by it.
 */
export const SANDBOX_SETTINGS = {
  API_BASE_URL: `http://127.0.0.1:${SERVICE_PORT}`,
  OWNER_EMAIL,
  DESIGNATED_EMPLOYEE_EMAIL,
  PURCHASE_DESK_EMAIL: 'purchase@quenvale.test',
  PRINTED_BY_DOMAIN: 'quenvale.test',
  GST_BANK_ACCOUNT_NUMBER: CURRENT_ACCOUNT_NUMBER,
  PLATFORM_BASE_URL: `http://127.0.0.1:${PLATFORM_PORT}`,
  POSTAL_CODE_SERVICE_URL: `http://127.0.0.1:${POSTAL_CODE_PORT}`,
  WHATSAPP_WALLET_URL: 'https://wallet.whatsapp-provider.test',
  CONTACT_EMAIL: 'hello@quenvale.test',
  SITE_WHATSAPP_NUMBER: '+91 90000 04300',
  APP_RELEASE: JSON.stringify(SAMPLE_RELEASE),
  /** Keeps the page /showcase, which a build for a real service leaves out. */
  SHOWCASE: 'true',
};

/**
 * Where the pages are built that a port serves: apart from `build/`, which is for real services, and from those of
 * another port, which talk to another sandbox.
 */
export const sandboxBuild = (port: number) => `.sandbox-build/${port}`;
