import type { PhoneContact } from '#app/foundation/native/call-manager-plugin.ts';
import { digitsOf } from '#app/foundation/text/phones.ts';
import { phoneKey } from '#app/sales/phone/calls/call-rows.ts';

/** One number of a contact. */
export type ContactRow = { key: string; name: string; number: string; phone: string; digits: string };

/** The numbers of the phone's contacts that a search finds, in the phone's order. */
export function contactRows(contacts: readonly PhoneContact[], search: string): ContactRow[] {
  const text = search.trim().toLowerCase();
  const wanted = digitsOf(text);
  return contacts.flatMap(({ id, name, numbers }) =>
    // Some phones keep a number twice.
    [...new Set(numbers)].flatMap((number) => {
      const digits = digitsOf(number);
      const isFound = text === '' || name.toLowerCase().includes(text) || (wanted !== '' && digits.includes(wanted));
      return isFound ? { key: `${id}|${number}`, name: name || number, number, phone: phoneKey(number), digits } : [];
    }),
  );
}
