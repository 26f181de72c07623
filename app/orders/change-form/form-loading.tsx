import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';

/** Stands for a form until it is known what goes into it. */
export function FormLoading() {
  if (!useIsAlive()) return <p className="py-16 text-center text-slate-500">Loading...</p>;
  return <Loading />;
}
