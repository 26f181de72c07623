import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type TableBoxProps = {
  /** What the table lists, for screen readers: "Receipts". */
  label: string;
  /** A class such as `max-h-96`, for a box that is lower than its rows on purpose: what follows it stays near. */
  height?: string;
  className?: string;
  /** The table, and after it the end of a growing list. */
  children: ReactNode;
};

/**
 * The frame of every table. Its headings stay in sight while the page scrolls. Where the columns have no room it scrolls
 * in itself, never higher than the window, so that its scroll bar is in reach; the last column keeps its place if the
 * buttons of a row stand there. Where they stand in two, the table has the class `last-two`; phones have no room to keep
 * both. `app.css` holds the look.
 *
 *     <TableBox label="Receipts">
 *       <table className="data-table">…</table>
 *       <div ref={end} />
 *     </TableBox>
 */
export function TableBox({ label, height, className, children }: TableBoxProps) {
  const box = useRef<HTMLDivElement>(null);
  const [scrolls, setScrolls] = useState<'wide' | 'high' | null>(null);
  const [hasButtons, setHasButtons] = useState(true);
  useLayoutEffect(() => {
    const frame = box.current;
    if (!frame) return;
    const measure = () => {
      // What stands in a table decides how narrow it can be: one long word is enough. A scroll bar changes nothing of it.
      const room = frame.offsetWidth - 2 * frame.clientLeft;
      const isTooWide = [...frame.children].some((part) => (part as HTMLElement).offsetWidth > room + 1);
      if (isTooWide) {
        // The browser looks at every cell again for it.
        const lastHeading = frame.querySelector<HTMLElement>(':scope > table > thead > tr > :last-child');
        frame.style.setProperty('--last-column', `${lastHeading?.offsetWidth ?? 0}px`);
        // A last column that is only read would cover the one before it for nothing.
        setHasButtons(frame.querySelector(BUTTONS_AT_THE_END) !== null);
      }
      setScrolls(isTooWide ? 'wide' : height && frame.scrollHeight > frame.clientHeight ? 'high' : null);
    };
    measure();
    const watcher = new ResizeObserver(measure);
    for (const element of [frame, ...frame.children]) watcher.observe(element);
    return () => watcher.disconnect();
  }, [height]);
  return (
    <div
      ref={box}
      className={classNames('table-box', height, className)}
      data-scrolls={scrolls ?? (height && 'high')}
      data-keeps-last={scrolls === 'wide' && hasButtons ? '' : undefined}
      // The arrow keys scroll it, also where there is nothing to press.
      {...(scrolls && { role: 'group', 'aria-label': label, tabIndex: 0 })}
    >
      {children}
    </div>
  );
}

/** Where the first column keeps its place, the last one would leave no room for those between them. */
const ROW = ':scope > table > tbody > tr:not(:has(> .sticky))';
const LAST_CELL = ':last-child:not([colspan])';
const BOX = ':is(input, select, textarea)';

/** A box counts too, as for the answer to a row, but not the last one of many: ticks, or a row that is being edited. */
const BUTTONS_AT_THE_END = [
  ':scope > .last-two',
  `${ROW} > ${LAST_CELL} :is(button, a)`,
  `${ROW} > :not(:has(${BOX})) + ${LAST_CELL} ${BOX}`,
].join();
