import { LoaderCircle } from 'lucide-react';
import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type CardProps = {
  title: string;
  /** Stands small beside the title: whom it is for, or since when. */
  note?: ReactNode;
  /** A sign before the title. */
  glyph?: ReactNode;
  /** At the right end of the head. */
  aside?: ReactNode;
  /** Its figures are on their way. */
  busy?: boolean;
  className?: string;
  children: ReactNode;
};

/** What every part of the dashboard stands in. */
export function Card({ title, note, glyph, aside, busy, className, children }: CardProps) {
  return (
    <section
      aria-label={title}
      className={classNames(
        'min-w-0 rounded-xl border border-slate-200 bg-white p-4 [--card-edge:--spacing(4)] phone:p-3 phone:[--card-edge:--spacing(3)]',
        className,
      )}
    >
      <header className="mb-3 flex min-h-7 flex-wrap items-center gap-x-2 gap-y-1">
        <h2 className="flex items-center gap-1.5 font-semibold text-slate-800">
          {glyph}
          {title}
        </h2>
        {note && <span className="text-slate-500 text-xs">{note}</span>}
        {busy && (
          <LoaderCircle
            className="size-4 animate-spin text-slate-500 transition-opacity delay-300 starting:opacity-0"
            aria-label="Loading"
          />
        )}
        {aside && <div className="ml-auto flex flex-wrap items-center gap-2 text-slate-600">{aside}</div>}
      </header>
      {children}
    </section>
  );
}

/** Stands where a card has nothing to show. */
export function Nothing({ children }: { children: ReactNode }) {
  return <p className="py-2 text-slate-500">{children}</p>;
}

/** A line of the width that its figure has beside the largest. */
export function Bar({ width, className = 'bg-sky-500' }: { width: string; className?: string }) {
  return (
    <span aria-hidden className="block h-1.5 overflow-hidden rounded-full bg-slate-100">
      <span className={classNames('block h-full rounded-full', className)} style={{ width }} />
    </span>
  );
}

/** Green for a gain, red for a loss. */
export function gainLook(amount: number | null | undefined): string {
  return (amount ?? 0) < 0 ? 'text-red-700' : 'text-green-700';
}
