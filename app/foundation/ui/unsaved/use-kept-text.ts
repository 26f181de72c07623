import { useState } from 'react';
import { useLeaveGuard } from './use-leave-guard.ts';

/**
 * `useLeaveGuard` for what a dialog keeps while it is closed: see its `keepsText`. Gives its "Cancel". That has decided: the
 * text stays, but nobody is asked about it until the dialog is open again.
 */
export function useKeptText(
  isTyped: boolean,
  text: string,
  { isOpen, close }: { isOpen: boolean; close: () => void },
): () => void {
  const [isDecided, setIsDecided] = useState(false);
  if (isOpen && isDecided) setIsDecided(false);
  useLeaveGuard(isTyped && !isDecided, text);
  return () => {
    setIsDecided(true);
    close();
  };
}
