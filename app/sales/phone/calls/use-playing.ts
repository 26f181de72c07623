/*
 * Keeps the id of the open recording; pressing it again closes it, and a removed recording is also
 * reported to the caller.
 */
import { useState } from 'react';
import type { Playing } from './play-button.tsx';

/** One recording is open at a time. */
export function usePlaying(forgetRecording: (callId: string) => void): Playing {
  const [callId, setCallId] = useState<string | null>(null);
  return {
    callId,
    toggle: (pressed) => setCallId(pressed === callId ? null : pressed),
    close: () => setCallId(null),
    onRemoved: (removed) => {
      setCallId(null);
      forgetRecording(removed);
    },
  };
}
