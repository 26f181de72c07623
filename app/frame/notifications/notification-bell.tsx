/*
 * Draws the bell button with its unread count and, from the first press on, mounts the panel
 * beside it. Count and panel share one `unread` object, so what is read or answered in the panel
 * changes the number on the button.
 */
import { Bell } from 'lucide-react';
import { useRef, useState } from 'react';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { CountPill } from '#app/frame/shell/count-pill.tsx';
import { useUnreadCount } from './use-unread-count.ts';

/**
 * The import inside the function lets the bundler keep the panel out of this module's own code.
 * The named export is picked out by hand.
 */
const NotificationPanel = late(async () => (await import('./notification-panel.tsx')).NotificationPanel);

/** The bell of the shell's bars: how many notifications are unread, and the panel to answer them. */
export function NotificationBell({ userRole }: { userRole: string }) {
  const unread = useUnreadCount();
  // Counts as 0 until a number has been loaded, which leaves the number out of the button's label.
  const unreadCount = unread.data ?? 0;
  const button = useRef<HTMLButtonElement>(null);
  // Goes from "unopened" to "open", then back and forth between "open" and "closed". It never
  // returns to "unopened", because that would unmount the panel and lose its refusals and chosen
  // tab.
  const [panel, setPanel] = useState<'unopened' | 'open' | 'closed'>('unopened');
  const close = () => setPanel('closed');

  return (
    <>
      <IconButton
        ref={button}
        label={unreadCount > 0 ? `Notifications, ${unreadCount} unread` : 'Notifications'}
        aria-haspopup="dialog"
        aria-expanded={panel === 'open'}
        onClick={() => (panel === 'open' ? close() : setPanel('open'))}
      >
        <span className="relative">
          <Bell className="size-[18px]" aria-hidden />
          <CountPill count={unreadCount} className="absolute -top-2 left-1/2" />
        </span>
      </IconButton>
      {panel !== 'unopened' && (
        <NotificationPanel
          isOpen={panel === 'open'}
          unread={unread}
          userRole={userRole}
          button={button}
          onClose={close}
        />
      )}
    </>
  );
}
