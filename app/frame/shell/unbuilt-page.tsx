import { useLocation } from 'react-router';
import { DashboardShell } from './dashboard-shell.tsx';

/** Stands for every signed-in screen that has no page of its own yet, so that no link leads nowhere. */
export default function UnbuiltPage() {
  // Many routes share this module; the key gives each of them a shell of its own, as a real page has.
  const { pathname } = useLocation();
  return (
    <DashboardShell key={pathname}>
      <p className="p-6 text-slate-600">This screen isn't built yet.</p>
    </DashboardShell>
  );
}
