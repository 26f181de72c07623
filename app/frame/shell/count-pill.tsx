import { classNames } from '#app/foundation/ui/class-names.ts';

/** A small red number of what waits for the person, "99+" at most; nothing when nothing waits. */
export function CountPill({ count, className }: { count: number; className?: string }) {
  if (count <= 0) return null;
  return (
    <span
      className={classNames(
        'min-w-4 rounded-full bg-brand px-1 text-center font-semibold text-[10px] text-white leading-4',
        className,
      )}
    >
      {count > 99 ? '99+' : count}
    </span>
  );
}
