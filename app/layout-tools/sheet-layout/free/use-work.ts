import { useState } from 'react';
import { showMessage } from '#app/foundation/ui/message-box.ts';

/** Long enough for the browser to show what is being done, before the page stands still for it. */
const PAINT_MS = 20;

/** Work on pictures, which takes a while: `text` says what is being done, and a message what went wrong. */
export function useWork() {
  const [running, setRunning] = useState<readonly { text: string }[]>([]);
  const run = async (text: string, action: () => unknown) => {
    const piece = { text };
    setRunning((others) => [...others, piece]);
    await new Promise((resolve) => setTimeout(resolve, PAINT_MS));
    await orSayWhy(action);
    setRunning((others) => others.filter((other) => other !== piece));
  };
  return { text: running.at(-1)?.text ?? null, run };
}

export async function orSayWhy(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch (failure) {
    showMessage((failure as Error).message);
  }
}
