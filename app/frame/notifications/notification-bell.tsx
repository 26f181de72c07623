import { Bell } from 'lucide-react';
import { useRef, useState } from 'react';
import { CountPill } from '#app/foundation/ui/count-pill.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { late } from '#app/foundation/ui/late.tsx';
import type { BellTab } from './records.ts';
import { useBell } from './use-bell.ts';

const NotificationPanel = late(async () => (await import('./notification-panel.tsx')).NotificationPanel);

/** The bell of the shell's bars: how many notifications are unread, and the panel to answer them. */
export function NotificationBell({ userRole }: { userRole: string }) {
  const bell = useBell();
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const [tab, setTab] = useState<BellTab>('mine');
  const { unreadCount } = bell;

  const openOrClose = () => {
    setOpen(!isOpen);
    if (!isOpen) bell.loadTab(tab);
  };
  const chooseTab = (chosen: BellTab) => {
    setTab(chosen);
    bell.loadTab(chosen);
  };

  return (
    <>
      <IconButton
        ref={button}
        label={unreadCount > 0 ? `Notifications, ${unreadCount} unread` : 'Notifications'}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={openOrClose}
      >
        <span className="relative">
          <Bell className="size-[18px]" aria-hidden />
          <CountPill count={unreadCount} className="absolute -top-2 left-1/2" />
        </span>
      </IconButton>
      {isOpen && (
        <NotificationPanel
          bell={bell}
          userRole={userRole}
          tab={tab}
          onChooseTab={chooseTab}
          button={button}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
