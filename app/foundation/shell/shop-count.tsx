/** How many orders and carts of the online shop wait; nothing when none do. */
export function ShopCount({ waiting }: { waiting: number }) {
  if (waiting <= 0) return null;
  return (
    <span className="rounded-full bg-brand px-1.5 font-semibold text-[10px] text-white leading-4">
      {waiting > 99 ? '99+' : waiting}
    </span>
  );
}
