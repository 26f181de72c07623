/** Says why a list of the board is empty. */
export function EmptyList({ children }: { children: string }) {
  return <p className="rounded-xl border border-slate-200 bg-white p-6 text-center text-slate-600">{children}</p>;
}
