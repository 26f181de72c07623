import { useState } from 'react';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';

/** A message that stands in the corner for three seconds. */
export function useToast() {
  const [message, setMessage] = useState({ text: '', isGood: true });
  const mark = useDoneMark(3000);
  return {
    shown: mark.isShown ? message : null,
    show: (text: string, isGood: boolean) => {
      setMessage({ text, isGood });
      mark.show();
    },
  };
}
