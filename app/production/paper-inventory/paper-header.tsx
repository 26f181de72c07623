import type { ReactNode } from 'react';

/** The page's title, and beside it what the open tab is about. */
export function PaperHeader({ children }: { children: ReactNode }) {
  return (
    <header className="flex flex-wrap items-center justify-between gap-3 phone:gap-2">
      <div className="min-w-0 flex-1 basis-56">
        <h1 className="font-semibold text-xl">Paper Inventory</h1>
        <p className="text-slate-500 phone:text-xs">
          Purchase paper, track press-wise stock, manage printing allocation
        </p>
      </div>
      {children}
    </header>
  );
}
