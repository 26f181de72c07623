import { useState } from 'react';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';

/** A message that stands in the corner for three seconds. What failed is told in a message box to whoever has gone on. */
export function useToast() {
  const [message, setMessage] = useState({ text: '', isGood: true });
  const mark = useDoneMark(3000);
  const isGone = useIsGone();
  return {
    shown: mark.isShown ? message : null,
    /** `what` names what was done. */
    show: (what: string, text: string, isGood: boolean) => {
      if (!isGone()) {
        setMessage({ text, isGood });
        mark.show();
      } else if (!isGood) showMessage(text, { title: what });
    },
  };
}
