import type { ReactNode } from 'react';
import { useScrollStop } from './use-scroll-stop.ts';

type TableBoxProps = {
  /** What the table lists, for screen readers: "Receipts". */
  label: string;
  children: ReactNode;
};

/** The frame of a table that keeps its width. Without room for it, it scrolls sideways. */
export function TableBox({ label, children }: TableBoxProps) {
  return (
    <div {...useScrollStop(label)} className="overflow-x-auto rounded-xl border border-slate-200 bg-white">
      {children}
    </div>
  );
}
