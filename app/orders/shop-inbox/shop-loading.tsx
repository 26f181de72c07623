import { LoaderCircle } from 'lucide-react';

/** Stands for what comes from the shop's inbox. */
export function ShopLoading() {
  return (
    <p role="status" className="flex items-center justify-center gap-2 py-16 text-slate-500">
      <LoaderCircle className="size-5 animate-spin" aria-hidden /> Loading…
    </p>
  );
}
