import { useState } from 'react';
import { useLeaveGuard } from './use-leave-guard.ts';

/**
 * `useLeaveGuard` for what a dialog keeps while it is closed: see its `keepsText`. Gives its "Cancel". That has decided: the
 * text stays, but nobody is asked about it until the dialog is open again.
 */
export function useKeptText(isTyped: boolean, text: string, dialog: { isOpen: boolean; close: () => void }) {
  const { isOpen, close } = dialog;
  const [isDecided, setIsDecided] = useState(false);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    if (isOpen) setIsDecided(false);
  }
  useLeaveGuard(isTyped && !isDecided, text);
  return () => {
    setIsDecided(true);
    close();
  };
}
