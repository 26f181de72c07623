import type { ReactNode } from 'react';
import { footBar } from '#app/foundation/ui/page/edge-bars.ts';

/** The end of a long form, which stays in sight: what it comes to, and the ways out of it. The last one sends it. */
export function FormBar({ children }: { children: ReactNode }) {
  return (
    <div
      ref={footBar}
      className="layer-page sticky bottom-(--page-bottom) mb-3 flex flex-wrap items-center justify-end gap-x-4 gap-y-2 rounded-xl border border-slate-200 bg-white px-4 py-2.5 shadow-md phone:-mx-3 phone:mb-0 phone:gap-x-2 phone:rounded-none phone:border-x-0 phone:px-3"
    >
      {children}
    </div>
  );
}
