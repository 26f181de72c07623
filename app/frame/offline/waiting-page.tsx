import { useEffect, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { loadAnew, whatWouldGo } from './full-load.ts';

const LOOK_AGAIN_MS = 1000;

/** Loads a page whose code is missing, as soon as that takes nothing away. */
export function WaitingPage() {
  const [lost, setLost] = useState('');
  useEffect(() => {
    let timer = 0;
    let isLeft = false;
    const look = async () => {
      const found = await whatWouldGo();
      if (isLeft) return;
      if (!found) return loadAnew();
      setLost(found);
      timer = window.setTimeout(look, LOOK_AGAIN_MS);
    };
    look();
    return () => {
      isLeft = true;
      window.clearTimeout(timer);
    };
  }, []);
  if (!lost) return <Loading />;
  return (
    <main className="flex min-h-dvh flex-col items-center justify-center gap-5 p-6 text-center">
      <div>
        <h1 className="font-semibold text-lg text-slate-900">This page has to be loaded anew.</h1>
        <p className="mt-1 whitespace-pre-line text-slate-600">{`It waits, so that nothing is lost.\n${lost}`}</p>
      </div>
      <div className="flex flex-wrap justify-center gap-2">
        <Button onClick={loadAnew}>Load now</Button>
        <Button tone="primary" onClick={() => window.history.back()}>
          Go back
        </Button>
      </div>
    </main>
  );
}
