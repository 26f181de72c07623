import { APP_DOWNLOAD_URL, IS_CUSTOM_BRAND, MOBILE_APP_NAME } from '#app/foundation/settings.ts';

/** Where the newest package of each Android app lies, by application id. */
export const APP_PACKAGES: Readonly<Record<string, string>> = {
  'com.quenvale.crm': `${APP_DOWNLOAD_URL}/quenvale.apk`,
  'com.tollarex.app': `${APP_DOWNLOAD_URL}/tollarex.apk`,
};

/** The app that this build's staff use. Other companies use the platform's own, and tell it theirs by a code. */
export const mobileApp = {
  name: MOBILE_APP_NAME,
  apkUrl: `${APP_DOWNLOAD_URL}/${IS_CUSTOM_BRAND ? 'tollarex' : 'quenvale'}.apk`,
  needsCompanyCode: IS_CUSTOM_BRAND,
};
