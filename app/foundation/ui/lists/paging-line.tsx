import { ChevronLeft, ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type PagingLineProps = {
  /** Counts from 1. */
  page: number;
  pageSize: number;
  total: number;
  onPage: (page: number) => void;
  /** In place of "Showing 51–100 of 340". */
  children?: ReactNode;
  /** Stands between the two buttons, such as "Page 2 of 7". */
  between?: string;
  /** Also stands under a list of one page. */
  always?: boolean;
  /** Rests both buttons while a page is on its way. */
  busy?: boolean;
  className?: string;
};

/** Which part of a long list is shown, and the way to the others. Nothing for a list of one page. */
export function PagingLine({
  page,
  pageSize,
  total,
  onPage,
  children,
  between,
  always,
  busy,
  className,
}: PagingLineProps) {
  const last = Math.min(page * pageSize, total);
  if (!always && total <= pageSize && page <= 1) return null;
  return (
    <nav aria-label="Pages" className={classNames('flex flex-wrap items-center justify-between gap-2', className)}>
      <span className="text-slate-600 text-sm tabular-nums">
        {children ??
          `Showing ${formatNumber((page - 1) * pageSize + 1)}–${formatNumber(last)} of ${formatNumber(total)}`}
      </span>
      <span className="flex items-center gap-2">
        <Button boxes="unused" small disabled={busy || page <= 1} onClick={() => onPage(page - 1)}>
          <ChevronLeft size={14} aria-hidden /> Prev
        </Button>
        {between && <span className="text-slate-600 text-sm tabular-nums">{between}</span>}
        <Button boxes="unused" small disabled={busy || last >= total} onClick={() => onPage(page + 1)}>
          Next <ChevronRight size={14} aria-hidden />
        </Button>
      </span>
    </nav>
  );
}
