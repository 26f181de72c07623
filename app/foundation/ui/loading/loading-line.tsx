/*
 * Draws a turning icon beside a short text; `role="status"` lets screen readers announce the
 * words, while the icon is hidden from them.
 */
import { LoaderCircle } from 'lucide-react';
import { classNames } from '#app/foundation/ui/class-names.ts';

/** `Loading` in words, for a panel or dialog. */
export function LoadingLine({ className = 'py-3', children = 'Loading…' }: { className?: string; children?: string }) {
  return (
    <p role="status" className={classNames('flex items-center gap-2 text-slate-500', className)}>
      <LoaderCircle className="size-4 animate-spin" aria-hidden /> {children}
    </p>
  );
}
