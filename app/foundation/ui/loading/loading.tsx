import { LoaderCircle } from 'lucide-react';

/** Stands where a list or a page's content is on its way. */
export function Loading() {
  return <LoaderCircle className="mx-auto my-16 size-10 animate-spin text-slate-400" aria-label="Loading" />;
}
