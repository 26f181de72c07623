import { cleanText } from './clean-text.ts';
import { lastTenDigits, normalizePhone } from './phones.ts';

/** Only what a phone number is written with. None begins with 1 to 5, as "2026-27-0012" does, the number of a bill. */
const PHONE = /^[+(06-9][\d\s()-]+$/;

/** The sign before an order number, as it is read out or copied from a message. */
const NUMBER_SIGN = /^\s*#\s*(?=\S*\d\S*\s*$)/;

/**
 * What to search for where somebody has typed or pasted this: of a phone number its last ten digits, as records hold it,
 * and an order number without the "#" before it. All else stays as it is. A `SearchBox` does so by itself.
 */
export function searchText(typed: string): string {
  const phone = lastTenDigits(typed);
  const isPhone = phone.length === 10 && phone === normalizePhone(typed) && PHONE.test(cleanText(typed).trim());
  return isPhone ? phone : typed.replace(NUMBER_SIGN, '');
}
