import type { ReactNode } from 'react';
import { useScrollStop } from './use-scroll-stop.ts';

type TableBoxProps = {
  /** What the table lists, for screen readers: "Receipts". */
  label: string;
  children: ReactNode;
};

/**
 * The frame of a table that keeps its width. Without room for it, it scrolls sideways, and is no higher than the window:
 * its scroll bar is in reach, and its headings stay in sight.
 */
export function TableBox({ label, children }: TableBoxProps) {
  return (
    <div
      {...useScrollStop(label)}
      className="overflow-x-auto rounded-xl border border-slate-200 bg-white desk:data-wide:max-h-[85dvh] desk:data-wide:scroll-pt-10 desk:data-wide:overflow-auto desk:data-wide:[&>table>thead]:layer-page desk:data-wide:[&>table>thead]:sticky desk:data-wide:[&>table>thead]:top-0"
    >
      {children}
    </div>
  );
}
