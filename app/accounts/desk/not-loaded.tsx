import { FailedLoad, type Load } from '#app/foundation/ui/loading/failed-load.tsx';

type NotLoadedProps = {
  list: Load;
  /** In a sentence: "the orders". */
  what: string;
};

/** Stands for a list that couldn't be loaded. */
export function NotLoaded({ list, what }: NotLoadedProps) {
  // Out of reach: the head of the desk says so once, for all that it couldn't load, and has the button.
  const isOutOfReach = list.error?.cause !== undefined;
  return isOutOfReach ? (
    <p className="py-4 text-center text-slate-500">{`Couldn't load ${what}.`}</p>
  ) : (
    <FailedLoad loads={{ [what]: list }} />
  );
}
