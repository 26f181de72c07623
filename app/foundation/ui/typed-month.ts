/** A month being typed as month/year. */

/** Parts the year from the month: "012" is the beginning of "01/2027", and "32" of "3/2027". */
export function tidyTypedMonth(text: string): string {
  return text.trimStart().replace(/^([2-9]|\d\d)(\d{1,4})$/, '$1/$2');
}

/**
 * The month of a typed text, "2027-01", from 2000 on; null while it makes none, and an empty text for an empty one.
 * "1/27" is a month only when it `isDone`: until then it may become 1/2700.
 */
export function readTypedMonth(text: string, isDone: boolean): string | null {
  if (text.trim() === '') return '';
  const numbers = text.split(/\D+/).filter(Boolean);
  const [month = '', year = ''] = numbers[0]?.length === 4 ? numbers.reverse() : numbers;
  const wholeYear = isDone && year.length === 2 ? `20${year}` : year;
  const isMonth = numbers.length === 2 && /^(0?[1-9]|1[0-2])$/.test(month) && /^[2-9]\d{3}$/.test(wholeYear);
  return isMonth ? `${wholeYear}-${month.padStart(2, '0')}` : null;
}

/** "01/2027"; an empty text for what is no month. */
export function writeMonth(value: string): string {
  return value.replace(/^(\d{4})-(\d\d)$|^.*$/, (_, year, month) => (year ? `${month}/${year}` : ''));
}
