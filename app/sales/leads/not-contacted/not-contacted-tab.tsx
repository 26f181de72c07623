/** Whom the business tagged at its WhatsApp provider and nobody has called yet. */
export function NotContactedTab() {
  return <p className="p-6 text-center text-slate-600">This view is still being built.</p>;
}
