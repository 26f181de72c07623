/*
 * Chooses what the dashboard page shows: the cards, a loading sign, or an error with a retry
 * button. The cards need both a session user and a summary, and both are passed down from here.
 */
import { describeFetchError } from '#app/foundation/service/api.ts';
import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { Cards } from './cards.tsx';
import { SUMMARY_PATH, useDashboard } from './use-dashboard.ts';

export const handle = { firstPath: SUMMARY_PATH };

/** How the day stands. */
export default function DashboardPage() {
  const user = useSessionUser();
  const dashboard = useDashboard(user);
  const { data, error, isReloading, reload } = dashboard.summary;
  // Data is tested first, so cards that are in sight stay there during a reload. Without data,
  // Retry swaps the error for the loading sign.
  return (
    <DashboardShell>
      {user && data ? (
        <Cards user={user} dashboard={dashboard} summary={data} />
      ) : !user || isReloading ? (
        <Loading />
      ) : (
        <div role="alert" className="flex flex-col items-center gap-3 px-4 py-16 text-center">
          <p className="max-w-xl break-words text-red-700">{failure(error)}</p>
          <Button onClick={() => reload()}>Retry</Button>
        </div>
      )}
    </DashboardShell>
  );
}

/**
 * Only an error with a cause is reported as a network error.
 */
function failure(error: LoadError | null): string {
  if (!error) return 'Failed';
  if (error.cause === undefined) return 'Could not load dashboard';
  return `Network error after retrying: ${describeFetchError(error.cause)}`;
}
