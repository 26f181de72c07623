export type TotalText = { label: string; amount: string };

/** What a list of cards adds up to. */
export function TotalLine({ total: { label, amount } }: { total: TotalText }) {
  return (
    <p className="flex justify-between gap-3 rounded-xl bg-slate-100 px-3 py-2 font-semibold tabular-nums">
      <span>{label}</span>
      <span>{amount}</span>
    </p>
  );
}
