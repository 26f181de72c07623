import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';

export default function StorefrontPage() {
  return (
    <DashboardShell>
      <Storefront />
    </DashboardShell>
  );
}

function Storefront() {
  return useIsAlive() ? (
    <p className="p-4 text-slate-600 phone:p-3">There is nothing in the storefront yet.</p>
  ) : (
    <div className="grid min-h-dvh place-items-center">
      <Loading />
    </div>
  );
}
