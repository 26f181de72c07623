/*
 * Draws the waiting message boxes: the first one, and of the later ones those marked `over`. Keys
 * by id give each box fresh state, so text typed in one doesn't show up in the next.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { getMessageBoxes, type MessageBox, subscribeMessageBoxes } from '#app/foundation/ui/messages/message-box.ts';
import { watchTyping } from '#app/foundation/ui/page/typing.ts';

const MessageBoxDialog = late(async () => (await import('./message-box-dialog.tsx')).MessageBoxDialog);

const none: readonly MessageBox[] = [];

/** Shows the messages and questions of `message-box.ts`. Mounted once, by the root. */
export function MessageBoxHost() {
  useEffect(watchTyping, []);
  const boxes = useSyncExternalStore(subscribeMessageBoxes, getMessageBoxes, () => none);
  const [first, ...others] = boxes;
  const [opener, setOpener] = useState<Element | null>(null);
  // Set while rendering, before the dialog mounts and moves the focus. The dialog waits for it.
  if (first && !opener) setOpener(document.activeElement ?? document.body);
  // Forgotten once no box is left, so that the next series notes its own opener.
  if (!first && opener) setOpener(null);
  return (
    <>
      {first && opener && <MessageBoxDialog key={first.id} box={first} opener={opener} />}
      {others.map((box) => box.over && <MessageBoxDialog key={box.id} box={box} />)}
    </>
  );
}
