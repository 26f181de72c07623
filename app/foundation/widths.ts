/** The limit of the phone layout, for code that must ask; `app.css` has it as the variant `phone`. */
export const PHONE_WIDTH_QUERY = '(max-width: 768px)';
