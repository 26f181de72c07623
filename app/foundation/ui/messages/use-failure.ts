import { useCallback, useState } from 'react';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { showMessage } from './message-box.ts';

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
  const [shown, setShown] = useState<readonly Failure[]>(NOTHING);
  const isGone = useIsGone();
  return {
    /** What failed last; empty where nothing did. */
    text: shown.at(-1)?.text ?? '',
    /** The same as a record, new with each failure, for a place that comes into sight again at the same words. */
    latest: shown.at(-1) ?? null,
    /** For a list or several panels, where each stands beside its own button. */
    textOf: (key: string) => shown.find((failure) => failure.key === key)?.text ?? '',
    /**
     * `what` names what was done, for whoever has gone on: the screen itself shows only the text. Without a text there is
     * nothing wrong any more.
     */
    tell: useCallback(
      (what: string, text: string | null, key?: string) => {
        // A tab that is opened again still shows it.
        setShown((before) => [...without(before, key), ...(text ? [{ text, key }] : [])]);
        if (text && isGone()) showMessage(text, { title: what });
      },
      [isGone],
    ),
    /** Before the next try: what is told of this key, or else all. */
    clear: useCallback(
      (key?: string) => setShown((before) => (key === undefined ? NOTHING : without(before, key))),
      [],
    ),
  };
}

export type Failure = { text: string; key?: string };

const NOTHING: readonly Failure[] = [];

function without(failures: readonly Failure[], key: string | undefined): readonly Failure[] {
  return failures.filter((failure) => failure.key !== key);
}
