/**
 * A day being typed as day, month, year, held as its digits. The browser's own date field takes digits in the order of
 * the device's language, so on many machines "05062026" would become 6 May.
 */

/** The digits after one more key; null when the key means nothing here. */
export function typeIntoDay(digits: string, key: string): string | null {
  if (/^\d$/.test(key)) return (digits.length === 8 ? '' : digits) + key;
  if (key === 'Backspace') return digits.slice(0, -1);
  // "5/" is the fifth.
  if (/^[/.-]$/.test(key)) return digits.length === 1 || digits.length === 3 ? padLast(digits) : digits;
  return null;
}

/** What is typed so far, with what is still missing: "05/06/yyyy". */
export function showTypedDay(digits: string): string {
  let index = 0;
  return 'dd/mm/yyyy'.replace(/[dmy]/g, (letter) => digits[index++] ?? letter);
}

/** The ISO day of the digits, or null while they make none. Six digits have a year of this century. */
export function readTypedDay(digits: string): string | null {
  const [, day, month, year] = /^(\d\d)(\d\d)(\d\d|\d{4})$/.exec(digits) ?? [];
  if (!day || !month || !year) return null;
  const text = `${year.padStart(4, '20')}-${month}-${day}`;
  const date = new Date(text);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(text) ? text : null;
}

function padLast(digits: string): string {
  return `${digits.slice(0, -1)}0${digits.slice(-1)}`;
}
