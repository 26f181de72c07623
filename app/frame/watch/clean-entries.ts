import { cleanText, latinDigits } from '#app/foundation/text/clean-text.ts';

/** Thousands of lines, as of a list of contacts, would take browsers minutes to type. */
const LONG = 10_000;

/**
 * Takes out of each text that is pasted, dropped or put into any box what nobody can see, before the box hears of it, and
 * gives boxes for phones (`type="tel"`) the digits 0 to 9. The root of the product watches once for all pages.
 */
export function cleanEntries(): () => void {
  const clean = (event: InputEvent) => {
    const { target: box, data, inputType, isComposing } = event;
    if (!data || isComposing || !(box instanceof HTMLInputElement || box instanceof HTMLTextAreaElement)) return;
    const plain = inputType === 'insertText' ? cleanText(data) : cleanPasted(data, box);
    // In digits of another script nobody would find the number again.
    const cleaned = box.type === 'tel' ? latinDigits(plain) : plain;
    if (cleaned === data) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    // What comes in here is written by a command, of which browsers tell no box beforehand.
    const entry = new InputEvent('beforeinput', { data: cleaned, inputType, bubbles: true, cancelable: true });
    if (cleaned.length > LONG) {
      box.setRangeText(cleaned, box.selectionStart ?? 0, box.selectionEnd ?? 0, 'end');
      box.dispatchEvent(new InputEvent('input', { bubbles: true, inputType }));
    } else if (box.dispatchEvent(entry)) {
      // It comes in as if typed, so that it can be undone.
      document.execCommand('insertText', false, cleaned);
    }
  };
  window.addEventListener('beforeinput', clean, { capture: true });
  return () => window.removeEventListener('beforeinput', clean, { capture: true });
}

/**
 * Cells of a worksheet come with the tabs between them and the end of their line: in a single line these are blanks, which
 * count only between what stands in the box.
 */
function cleanPasted(text: string, box: HTMLInputElement | HTMLTextAreaElement): string {
  const cleaned = cleanText(text);
  if (box instanceof HTMLTextAreaElement) return cleaned;
  const line = cleaned.replace(/\s*[\t\r\n]\s*/g, ' ');
  const isAtStart = !box.selectionStart;
  const isAtEnd = box.selectionEnd === null || box.selectionEnd === box.value.length;
  const begun = isAtStart ? line.trimStart() : line;
  return isAtEnd ? begun.trimEnd() : begun;
}
