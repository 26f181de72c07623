import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type BoardTableProps = {
  /** A `<th>` for each column. */
  headings: ReactNode;
  /** The rows. */
  children: ReactNode;
};

/** A dense table of the board. Its headings stay in sight; where it doesn't fit, it scrolls in a frame of its own. */
export function BoardTable({ headings, children }: BoardTableProps) {
  const { room, table, isTooWide } = useIsTooWide();
  return (
    <div ref={room}>
      <div
        className={classNames(
          'rounded-xl border border-slate-200 bg-white',
          isTooWide ? 'max-h-[85dvh] overflow-auto' : 'overflow-clip',
        )}
      >
        <table ref={table} className={LOOK}>
          <thead className={classNames('layer-page sticky', isTooWide ? 'top-0' : 'top-(--page-top)')}>
            <tr>{headings}</tr>
          </thead>
          <tbody>{children}</tbody>
        </table>
      </div>
    </div>
  );
}

/** What stands in a table decides how narrow it can be: one long word is enough. */
function useIsTooWide() {
  const room = useRef<HTMLDivElement>(null);
  const table = useRef<HTMLTableElement>(null);
  const [isTooWide, setIsTooWide] = useState(false);
  useLayoutEffect(() => {
    if (!room.current || !table.current) return;
    const measure = () => setIsTooWide((table.current?.offsetWidth ?? 0) > (room.current?.offsetWidth ?? 0));
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(room.current);
    observer.observe(table.current);
    return () => observer.disconnect();
  }, []);
  return { room, table, isTooWide };
}

const LOOK = classNames(
  'data-table text-xs',
  '[&>*>tr>*]:px-1.5 [&>*>tr>:first-child]:pl-3 [&>*>tr>:last-child]:pr-3',
  '[&>thead>tr>*]:text-[11px] [&>tbody>tr>*]:align-top',
  // What is pressed stands in one line with the text beside it.
  '[&>tbody>tr>:has(>*_select,>button,input)]:py-1',
);
