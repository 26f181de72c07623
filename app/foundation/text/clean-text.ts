/** What pasted and typed texts bring along that nobody sees, or that only looks like what it should be. */

/** Marks that steer how a text is written: its direction, its line breaks, its joins. */
const MARKS = /(?![\t\n\r\u200c-\u200d\u{e0020}-\u{e007f}])[\p{Cc}\p{Cf}]/gu;

/** Joiners shape the letters of Indian scripts, and pictures. Elsewhere they are marks like the others. */
const STRAY_JOINERS = /(?<![\p{M}\p{Lo}\p{Extended_Pictographic}\p{Emoji_Modifier}])[\u200c-\u200d]/gu;

/** All but the usual one. */
const ODD_BLANKS = /(?! )\p{Zs}/gu;

/** A text without marks that nobody can see, and with usual blanks: what WhatsApp, Excel and PDFs put between them. */
export function cleanText(text: string): string {
  return text
    .replace(/[\u2028\u2029]/g, '\n')
    .replace(ODD_BLANKS, ' ')
    .replace(MARKS, '')
    .replace(STRAY_JOINERS, '');
}

/** With the digits, points and signs of number keys, whichever keyboard or text they come from: "५००" and "５００" are 500. */
export function plainDigits(text: string): string {
  return text
    .normalize('NFKC')
    .replace(/[०-९]/g, (digit) => String(digit.charCodeAt(0) - 0x0966))
    .replace(/[\u2010-\u2015\u2212]/g, '-');
}

/** With the digits 0 to 9 for those of other scripts; all else stays as it is written. */
export function latinDigits(text: string): string {
  return text.replace(/\p{Nd}/gu, plainDigits);
}

/** Without all that is no digit. */
export function onlyDigits(text: string): string {
  return plainDigits(text).replace(/\D/g, '');
}
