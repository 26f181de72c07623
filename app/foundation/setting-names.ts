/** The build settings, as environment variables. `settings.ts` reads them; the README explains them. */
export const SETTING_NAMES = [
  'API_BASE_URL',
  'SERVICE_HOSTING_DOMAIN',
  'OWNER_EMAIL',
  'DESIGNATED_EMPLOYEE_EMAIL',
  'PURCHASE_DESK_EMAIL',
  'GST_BANK_ACCOUNT_NUMBER',
  'IS_CUSTOM_BRAND',
  'DEFAULT_BRAND_NAME',
  'DEFAULT_BRAND_LOGO',
  'MOBILE_APP_NAME',
  'PLATFORM_BASE_URL',
  'POSTAL_CODE_SERVICE_URL',
  'APP_DOWNLOAD_URL',
  'APP_RELEASE',
] as const;
