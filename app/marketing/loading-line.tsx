import { LoaderCircle } from 'lucide-react';

/** Stands in a panel while what it shows is on its way. */
export function LoadingLine({ children = 'Loading…' }: { children?: string }) {
  return (
    <p role="status" className="flex items-center gap-2 py-3 text-slate-500">
      <LoaderCircle className="size-4 animate-spin" aria-hidden /> {children}
    </p>
  );
}
