import { useEffect, useRef } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

/** Why a dialog's last action failed. A new record each time, so that the same words count as news. */
export type Failure = { text: string };

type DialogErrorProps = {
  failure?: Failure | null;
  /** Shown when there is no failure. */
  loadError: string;
  onReload: () => Promise<unknown>;
};

/** The error box at the top of a catalogue dialog. */
export function DialogError({ failure, loadError, onReload }: DialogErrorProps) {
  const { run, isBusy } = useBusy();
  const box = useRef<HTMLDivElement>(null);
  // The button that failed stands at the dialog's other end.
  useEffect(() => {
    if (failure || loadError) box.current?.scrollIntoView({ block: 'nearest' });
  }, [failure, loadError]);

  if (!failure && !loadError) return null;
  const retry = (
    <Button small busy={isBusy()} onClick={() => run('reload', onReload)}>
      Retry
    </Button>
  );
  return (
    <div ref={box}>
      <Notice tone="error" actions={failure ? undefined : retry} className="whitespace-pre-line">
        {failure?.text ?? loadError}
      </Notice>
    </div>
  );
}
