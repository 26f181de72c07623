/*
 * Shows how to limit the phone's recorder to unknown numbers, with steps that suit its brand,
 * until Done is tapped. The tap is kept in storage and read back when the hint is next mounted.
 */
import { useState } from 'react';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { recorderSteps } from './recorder-steps.ts';

const DONE_KEY = 'quenvale_recording_setup_done';

/** How to keep private calls out of the recordings, until somebody has read it on this phone. */
export function RecordingSetupHint({ brand }: { brand: string }) {
  // The function form reads storage on mount only, not on each render.
  const [isDone, setDone] = useState(() => readStored(DONE_KEY) === '1');
  if (isDone) return null;
  return (
    <section className="flex flex-col gap-2 rounded-lg border border-slate-200 bg-white p-3">
      <h2 className="font-semibold">Record only unknown numbers</h2>
      <p>
        So personal calls are not recorded, set your phone's call recorder to record only numbers that are{' '}
        <strong>not saved</strong> in your contacts:
      </p>
      <p className="rounded-md bg-slate-100 px-2 py-1.5 font-medium">{recorderSteps(brand)}</p>
      <p className="text-slate-600">Names can differ a little on your phone.</p>
      <p>
        <strong>Don't save leads or customers in your phone contacts</strong> — their calls won't be recorded.
      </p>
      <Button
        className="min-h-11 self-start"
        onClick={() => {
          writeStored(DONE_KEY, '1');
          // Writing to storage doesn't render anything, so the state hides the hint now and the
          // stored mark hides it next time.
          setDone(true);
        }}
      >
        Done
      </Button>
    </section>
  );
}
