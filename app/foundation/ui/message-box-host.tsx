import { lazy, Suspense, useSyncExternalStore } from 'react';
import { getMessageBoxes, type MessageBox, subscribeMessageBoxes } from './message-box.ts';

// Loaded with the first message, so that the entry pages stay light.
const MessageBoxDialog = lazy(() => import('./message-box-dialog.tsx'));

const none: readonly MessageBox[] = [];

/** Shows the messages and questions of `message-box.ts`. Mounted once, by the root. */
export function MessageBoxHost() {
  const [first] = useSyncExternalStore(subscribeMessageBoxes, getMessageBoxes, () => none);
  if (!first) return null;
  return (
    <Suspense fallback={null}>
      <MessageBoxDialog key={first.id} box={first} />
    </Suspense>
  );
}
