import { WifiOff } from 'lucide-react';
import { Activity, useSyncExternalStore } from 'react';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { getProblems, type Problem, subscribeProblems } from '#app/foundation/ui/messages/problems.ts';
import { Floating } from './floating.tsx';

const ProblemReports = late(async () => (await import('./problem-reports.tsx')).ProblemReports);

const noProblems: readonly Problem[] = [];

/** Floats over every page: the offline notice, or what went wrong. */
export function ProblemBar() {
  const isOnline = useSyncExternalStore(
    subscribeOnline,
    () => navigator.onLine,
    () => true,
  );
  const problems = useSyncExternalStore(subscribeProblems, getProblems, () => noProblems);
  return (
    <>
      {/* Without a network nothing more could be fetched, so the notice comes with the page. */}
      {!isOnline && <OfflineNotice />}
      {/* They come back as they were: folded, or open. */}
      <Activity mode={isOnline ? 'visible' : 'hidden'}>
        {problems.length > 0 && <ProblemReports problems={problems} />}
      </Activity>
    </>
  );
}

function OfflineNotice() {
  return (
    <Floating>
      <div
        role="status"
        className="flex min-h-11 w-full items-center gap-3 rounded-xl border border-amber-300 bg-amber-50 px-4 py-2.5 text-amber-900 shadow-lg"
      >
        <WifiOff className="size-5 shrink-0" aria-hidden />
        You're offline — changes won't save until the internet is back.
      </div>
    </Floating>
  );
}

function subscribeOnline(onChange: () => void): () => void {
  window.addEventListener('online', onChange);
  window.addEventListener('offline', onChange);
  return () => {
    window.removeEventListener('online', onChange);
    window.removeEventListener('offline', onChange);
  };
}
