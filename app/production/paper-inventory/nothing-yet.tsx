/** Says why a tab is empty, and what fills it. */
export function NothingYet({ title, children }: { title: string; children?: string }) {
  return (
    <div className="rounded-xl border border-slate-200 bg-white px-6 py-12 text-center">
      <p className="font-medium text-slate-900">{title}</p>
      {children && <p className="mt-1 text-slate-600">{children}</p>}
    </div>
  );
}
