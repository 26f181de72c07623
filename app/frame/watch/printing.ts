import { flushSync } from 'react-dom';
import { undrawn } from '#app/foundation/ui/lists/use-growing-list.ts';
import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';
import { holdLayout } from '#app/foundation/ui/page/use-media-query.ts';
import rules from './printing.css?inline';

/** A4 within its usual margins. */
const PAPER_PX = 718;
/** What browsers bring onto it by themselves. */
const MOST_PX = 1.4 * PAPER_PX;

/** Prints each page as it stands, with the rows and columns that the window has no room for. */
export function watchPrinting(): () => void {
  const styles = document.createElement('style');
  styles.media = 'print';
  styles.textContent = rules;
  document.head.append(styles);
  // The browser takes what stands there right after the event.
  const prepare = () => {
    keepPage();
    drawRows();
    fitColumns(styles);
  };
  window.addEventListener('beforeprint', prepare);
  return () => {
    window.removeEventListener('beforeprint', prepare);
    styles.remove();
  };
}

/** Paper is a narrow window to the styles, for which lists would begin anew as cards, and lower than the page is long. */
function keepPage(): void {
  const { scrollY } = window;
  const release = holdLayout();
  const goOn = () => {
    release();
    window.scrollTo({ top: scrollY, behavior: 'instant' });
  };
  window.addEventListener('afterprint', goOn, { once: true });
}

/** What another tab hides stays as it is. */
function drawRows(): void {
  flushSync(() => {
    for (const [list, draw] of undrawn) if (isDrawn(list)) draw(Number.POSITIVE_INFINITY);
  });
}

/** Makes the page as small as its widest table needs. */
function fitColumns(styles: HTMLStyleElement): void {
  const { body, documentElement } = document;
  styles.media = '';
  body.style.width = `${PAPER_PX}px`;
  const width = body.scrollWidth;
  body.style.width = '';
  styles.media = 'print';
  documentElement.style.setProperty('--paper-zoom', `${Math.min(1, MOST_PX / width)}`);
}
