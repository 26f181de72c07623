import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { LeadLists } from './use-lead-lists.ts';

/** A view of the leads. Only their first load takes its place; later ones leave it where it is, veiled. */
export function ReloadingView({ lists, children }: { lists: LeadLists; children: ReactNode }) {
  const { leads, isReloading } = lists;
  if (!leads.data && !leads.error) return <LoadingLine className="py-12 text-center text-slate-600" />;
  return (
    <div className="relative flex min-w-0 flex-col gap-3">
      {isReloading && leads.data && (
        // Takes no room, so that nothing moves. A quick answer changes nothing before the eyes.
        <div className="layer-page -mb-3 pointer-events-none sticky top-[calc(var(--page-top)+0.5rem)] flex h-0 justify-center">
          <LoadingLine className="h-fit rounded-full bg-slate-800 px-4 py-1.5 text-white shadow-lg transition-opacity delay-300 starting:opacity-0" />
        </div>
      )}
      <div
        aria-busy={isReloading}
        className={classNames(
          'flex min-w-0 flex-col gap-3 transition-opacity',
          isReloading && 'opacity-50 delay-300',
          // Rows of another filter, which nobody means any more, and those that may move in a moment.
          (leads.isOutdated || leads.isRemembered) && 'pointer-events-none',
        )}
      >
        {children}
      </div>
    </div>
  );
}

function LoadingLine({ className }: { className: string }) {
  return (
    <p role="status" className={className}>
      Loading leads…
    </p>
  );
}
