/** The first cell of a card on a phone is its title, which has no heading of its own. */
export function CardLabel({ children }: { children: string }) {
  return <span className="font-normal text-slate-500 text-xs desk:hidden">{children}</span>;
}
