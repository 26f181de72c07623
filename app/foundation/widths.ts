/** The layout's two limits for code that must ask; the styles have them as the variants `sheet` and `phone`. */
export const SHEET_WIDTH_QUERY = '(max-width: 640px)';
export const PHONE_WIDTH_QUERY = '(max-width: 768px)';
