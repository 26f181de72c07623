/*
 * Looks again and again whether a full load is possible and costs nothing, and does it at the
 * first look that finds both. Until the first look has ended the page shows only the loading sign;
 * after that it names what stands in the way. Each look first learns what a load would take away,
 * then asks the server, and sets the timer for the next look itself, so two looks of one effect
 * never overlap.
 */
import { useEffect, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { AWAY } from './dead-page.ts';
import { findVersion } from './find-version.ts';
import { loadAnew, whatWouldGo } from './full-load.ts';

const LOOK_AGAIN_MS = 1000;

/** Loads a page whose code is missing, as soon as the server has it and that takes nothing away. */
export function WaitingPage() {
  const [obstacle, setObstacle] = useState<{ isAway: boolean; lost: string }>();
  useEffect(() => {
    let timer = 0;
    let isLeft = false;
    const look = async () => {
      const lost = await whatWouldGo();
      const isAway = (await findVersion()) === null;
      // The person may have gone on during either wait. Without this check the load would hit the
      // page that came next, or a timer would start after the cleanup had run.
      if (isLeft) return;
      if (!isAway && !lost) return loadAnew();
      setObstacle({ isAway, lost });
      timer = window.setTimeout(look, LOOK_AGAIN_MS);
    };
    look();
    return () => {
      isLeft = true;
      window.clearTimeout(timer);
    };
  }, []);
  if (!obstacle) return <Loading />;
  const { isAway, lost } = obstacle;
  return (
    <main className="flex min-h-dvh flex-col items-center justify-center gap-5 p-6 text-center">
      <div>
        <h1 className="font-semibold text-lg text-slate-900">
          {isAway ? "This page can't be opened yet." : 'This page has to be loaded anew.'}
        </h1>
        <p className="mt-1 whitespace-pre-line text-slate-600">
          {isAway ? AWAY : `It waits, so that nothing is lost.\n${lost}`}
        </p>
      </div>
      <div className="flex flex-wrap justify-center gap-2">
        {!isAway && <Button onClick={loadAnew}>Load now</Button>}
        <Button tone="primary" onClick={() => window.history.back()}>
          Go back
        </Button>
      </div>
    </main>
  );
}
