import { LoaderCircle } from 'lucide-react';
import { useIsAlive } from '#app/foundation/ui/use-browser-value.ts';

/** Stands for a form until it is known what goes into it. */
export function FormLoading() {
  if (!useIsAlive()) return <p className="py-16 text-center text-slate-500">Loading...</p>;
  return <LoaderCircle className="mx-auto my-16 size-10 animate-spin text-slate-400" aria-label="Loading" />;
}
