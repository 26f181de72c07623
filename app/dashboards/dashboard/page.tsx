import { AppOnboardingCard } from '#app/frame/get-app/app-onboarding-card.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';

export default function DashboardPage() {
  const user = useSessionUser();
  return (
    <DashboardShell>
      <div className="flex flex-col gap-4 p-4">
        <h1 className="font-semibold text-lg">Dashboard</h1>
        {user && <AppOnboardingCard isAdmin={user.role === 'ADMIN'} />}
      </div>
    </DashboardShell>
  );
}
