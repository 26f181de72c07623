/** The limit of the phone layout, for code that must ask; `app.css` has it as the variant `phone`. */
export const PHONE_WIDTH_QUERY = '(max-width: 768px)';

/** Phones, and tablets with their touch screens: where a table of many columns shows as cards. */
export const HANDHELD_QUERY = `${PHONE_WIDTH_QUERY}, (pointer: coarse) and (max-width: 1279px)`;
