import { plainDigits } from '#app/foundation/text/clean-text.ts';
import { digitsOf, lastTenDigits } from '#app/foundation/text/phones.ts';
import type { ContactRow } from '#app/sales/phone/contacts/contact-rows.ts';

const MAX_LENGTH = 15;
const MAX_SUGGESTIONS = 3;

/** What a phone can dial of a typed or pasted text. */
export function cleanDialText(text: string): string {
  return plainDigits(text)
    .replace(/[^\d+*#]/g, '')
    .slice(0, MAX_LENGTH);
}

export function addKey(text: string, key: string): string {
  return cleanDialText(text + key);
}

/** A held 0 is a plus: in place of the 0 that the same press has added, if it has. */
export function holdZero(text: string, hasAdded: boolean): string {
  if (hasAdded) return text.replace(/0$/, '+');
  return addKey(text, '+');
}

/** Contacts whose number the typed digits are a part of, while they are no whole number yet. */
export function suggestContacts(text: string, rows: readonly ContactRow[]): ContactRow[] {
  const typed = digitsOf(text);
  if (typed.length < 3 || lastTenDigits(text).length === 10) return [];
  return rows.filter(({ digits }) => digits.includes(typed)).slice(0, MAX_SUGGESTIONS);
}
