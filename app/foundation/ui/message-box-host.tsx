import { useSyncExternalStore } from 'react';
import { late } from './late.tsx';
import { getMessageBoxes, type MessageBox, subscribeMessageBoxes } from './message-box.ts';

const MessageBoxDialog = late(async () => (await import('./message-box-dialog.tsx')).MessageBoxDialog);

const none: readonly MessageBox[] = [];

/** Shows the messages and questions of `message-box.ts`. Mounted once, by the root. */
export function MessageBoxHost() {
  const [first] = useSyncExternalStore(subscribeMessageBoxes, getMessageBoxes, () => none);
  return first ? <MessageBoxDialog key={first.id} box={first} /> : null;
}
