/** Calls the agent's leads one after another. */
export function PowerDialer() {
  return <p className="p-6 text-center text-slate-600">The power dialer is still being built.</p>;
}
