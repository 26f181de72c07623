import { useState } from 'react';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/** Work that takes a while: `text` says what is being done, and a message what went wrong. */
export function useWork() {
  const [running, setRunning] = useState<readonly { text: string }[]>([]);
  const run = async (text: string, action: () => Promise<void>) => {
    const piece = { text };
    setRunning((others) => [...others, piece]);
    try {
      await action();
    } catch (failure) {
      showMessage((failure as Error).message, { title: text });
    } finally {
      setRunning((others) => others.filter((other) => other !== piece));
    }
  };
  return { text: running.at(-1)?.text ?? null, run };
}
