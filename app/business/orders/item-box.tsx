import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';

/** So many items stand under each other as they are. */
const MOST = 15;

type ItemBoxProps = {
  count: number | undefined;
  /** Few items have a frame too. */
  isFramed?: boolean;
  /** Those at the end are what it is about: they are seen first. */
  beginsAtEnd?: boolean;
  /** A table or a list. */
  children: ReactNode;
};

/**
 * The items of an order where others follow it, or it is decided about. Many of them scroll in themselves, so that the next
 * order and the buttons stay near. Their number stands above, for whoever decides about more than is in sight.
 */
export function ItemBox({ count = 0, isFramed, beginsAtEnd, children }: ItemBoxProps) {
  const isLong = count > MOST;
  if (!isLong && !isFramed) return children;
  return (
    <div className="flex flex-col gap-1">
      {isLong && <p className="font-semibold text-slate-900">{count} items</p>}
      <TableBox
        label="Items"
        height={isLong ? 'max-h-[50dvh]' : undefined}
        className={classNames('[&>ul]:p-2', beginsAtEnd && 'flex flex-col-reverse')}
      >
        {children}
      </TableBox>
    </div>
  );
}
