import { useState } from 'react';
import { showMessage } from './message-box.ts';
import { useIsGone } from './use-is-gone.ts';

/**
 * What went wrong with a press, told where its person is by then: on the screen as long as that is there, and in a message
 * box once it has gone. Otherwise a refusal that comes late would look like work that is done.
 *
 *     const failure = useFailure();
 *     …
 *     failure.clear();
 *     const answer = await request(path, { json });
 *     if (!answer.ok) failure.tell('Commission of Kiran', failureText(answer, 'Could not approve it.'));
 *     …
 *     {failure.text && <Notice tone="red">{failure.text}</Notice>}
 *
 * It is for presses only: of a load that failed nobody who has left wants to hear.
 */
export function useFailure() {
  const [shown, setShown] = useState<{ text: string; key?: string } | null>(null);
  const isGone = useIsGone();
  return {
    /** Empty where nothing failed. */
    text: shown?.text ?? '',
    /** For a list, where it stands beside its own row. */
    textOf: (key: string) => (shown?.key === key ? shown.text : ''),
    /**
     * `what` names what was done, for whoever has gone on: the screen itself shows only the text. Without a text there is
     * nothing wrong any more.
     */
    tell: (what: string, text: string | null, key?: string) => {
      if (!isGone()) setShown(text ? { text, key } : null);
      else if (text) showMessage(text, { title: what });
    },
    /** Before the next try. */
    clear: () => setShown(null),
  };
}
