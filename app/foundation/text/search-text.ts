import { readPhone } from './phones.ts';

/** The sign before an order number, as it is read out or copied from a message. */
const NUMBER_SIGN = /^\s*#\s*(?=\S*\d\S*\s*$)/;

/**
 * What to search for where somebody has typed or pasted this: of a phone number its last ten digits, as records hold it,
 * and an order number without the "#" before it. All else stays as it is. A `SearchBox` does so by itself.
 */
export function searchText(typed: string): string {
  return readPhone(typed) ?? typed.replace(NUMBER_SIGN, '');
}
