import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';

/** Stands for what comes from the shop's inbox. */
export function ShopLoading() {
  return <LoadingLine className="justify-center py-16" />;
}
