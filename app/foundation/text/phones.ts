import { cleanText, onlyDigits, plainDigits } from './clean-text.ts';

/** The last ten digits of a number, however it is written: what two numbers of one person have in common. */
export function lastTenDigits(phone: string | null | undefined): string {
  return digitsOf(phone).slice(-10);
}

/**
 * What stands before the ten digits. Of eleven digits that begin with 91 the last can be a key too many; they are a
 * mobile number's, still being typed, only when one of 6 to 9 follows.
 */
const PREFIXES = /^(?:0(?=\d{10})|91(?=\d{10}|[6-9]\d{8}))+/;

/**
 * A typed or pasted Indian number as its ten digits: without the country code or a leading 0, and never longer.
 * A number still being typed stays as it is.
 */
export function normalizePhone(phone: string | null | undefined): string {
  return digitsOf(phone).replace(PREFIXES, '').slice(0, 10);
}

/** Only what a phone number is written with. None begins with 1 to 5, as "2026-27-0012" does, the number of a bill. */
const PHONE = /^[+(06-9][\d\s()-]+$/;

/** The ten digits of a text that is a whole phone number and nothing else; null for any other text. */
export function readPhone(text: string): string | null {
  const phone = lastTenDigits(text);
  // A longer number that isn't a phone's ends otherwise than it begins.
  const isWhole = phone.length === 10 && phone === normalizePhone(text);
  return isWhole && PHONE.test(plainDigits(cleanText(text)).trim()) ? phone : null;
}

/** A link that opens a WhatsApp chat with an Indian number, or null when the number is too short for one. */
export function whatsAppLink(phone: string | null | undefined, text = ''): string | null {
  const digits = lastTenDigits(phone);
  if (digits.length < 10) return null;
  return `https://wa.me/91${digits}${text && `?text=${encodeURIComponent(text)}`}`;
}

/** The same for a computer, whose WhatsApp program opens by an address of its own, with the text typed in. */
export function whatsappAppUrl(phone: string, text = ''): string {
  return `whatsapp://send?phone=91${lastTenDigits(phone)}&text=${encodeURIComponent(text)}`;
}

/** A number without anything else that is written in it: the plus sign, blanks, dashes. */
export function digitsOf(phone: string | null | undefined): string {
  return onlyDigits(phone ?? '');
}
