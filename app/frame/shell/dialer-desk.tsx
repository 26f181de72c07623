import { useEffect } from 'react';
import { letTypeBesideDialogs } from '#app/foundation/ui/keep-from-dialogs.ts';
import { late } from '#app/foundation/ui/late.tsx';

const DeskPanel = late(async () => (await import('#app/frame/dialer-desk/desk.tsx')).Desk, { unasked: true });

/** The place of the call that the user's phone is in, on every page of a browser. */
export function DialerDesk({ userId }: { userId: string }) {
  useEffect(letTypeBesideDialogs, []);
  return <DeskPanel userId={userId} />;
}
