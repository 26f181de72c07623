/*
 * Shows the notifications in a dialog under the bell and owns the bell's state while mounted.
 * Opening the panel or choosing a tab asks for that tab's list; the list is drawn as cards, and
 * the cards call back into the same `bell`. That state sits above the dialog, so closing removes
 * the content but keeps refusals, the opened explanation and the chosen tab.
 */
import { CheckCheck, X } from 'lucide-react';
import { Dialog } from 'radix-ui';
import { type RefObject, useState } from 'react';
import { useLoadByHand } from '#app/foundation/service/read-page.ts';
import { IS_CUSTOM_BRAND } from '#app/foundation/settings.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { getMessageBoxes } from '#app/foundation/ui/messages/message-box.ts';
import { PressCatcher } from '#app/frame/shell/press-catcher.tsx';
import { NotificationCard } from './notification-card.tsx';
import type { BellTab, Notification } from './records.ts';
import { tabsFor } from './rules.ts';
import { type Bell, useBell } from './use-bell.ts';
import { isSignedIn, type useUnreadCount } from './use-unread-count.ts';

type NotificationPanelProps = {
  isOpen: boolean;
  /**
   * Must be the object that the button counts with, or the number there would not follow what
   * happens here.
   */
  unread: ReturnType<typeof useUnreadCount>;
  userRole: string;
  /** The bell itself, which gets the focus back. */
  button: RefObject<HTMLButtonElement | null>;
  onClose: () => void;
};

/** Stays with its bell once it was opened: what is on its way, was refused or begun outlives its closing. */
export function NotificationPanel({ isOpen, unread, userRole, button, onClose }: NotificationPanelProps) {
  const bell = useBell(unread);
  // Everyone starts with their own list. People without tabs have nothing to change this with, so
  // they stay on it.
  const [tab, setTab] = useState<BellTab>('mine');
  // The second argument is null while the panel is closed, so it changes on opening as well as on
  // a switch of tabs. The lists are not enabled to load by themselves. Opening "admin" loads that
  // list and also the person's own list and count.
  useLoadByHand(() => bell.loadTab(tab), isOpen ? tab : null);
  const tabs = tabsFor(userRole, IS_CUSTOM_BRAND);
  // Has an entry for every tab, even one that `tabs` leaves out; a label that is not drawn never
  // runs.
  const labels = { mine: 'My Notifications', admin: 'Escalated', soreli: <SoreliLabel bell={bell} /> };
  // Used for Escape, the close button and a press on the catcher. Other ways of closing call
  // `onClose` alone and leave the focus where the person put it.
  const closeToBell = () => {
    onClose();
    // The ref is null if the bell has left the page in the meantime.
    button.current?.focus();
  };
  // The dialog has no trigger of its own, so `onOpenChange` only ever reports a closing and
  // `onClose` can ignore its argument. Escape reaches `onClose` twice, which does no harm, as it
  // sets the same state again.
  return (
    // Not modal: the page behind the panel still scrolls.
    <Dialog.Root open={isOpen} modal={false} onOpenChange={onClose}>
      <Dialog.Portal>
        <PressCatcher className="layer-phone-menu" onPress={closeToBell} />
        <Dialog.Content
          aria-describedby={undefined}
          onEscapeKeyDown={closeToBell}
          // A question over the panel takes the focus, and gives it back.
          onInteractOutside={(event) => getMessageBoxes().length > 0 && event.preventDefault()}
          className="layer-phone-menu fixed top-(--top-bar) right-2.5 flex max-h-[calc(100dvh-var(--top-bar)-10px)] w-[480px] max-w-[calc(100vw-24px)] flex-col overflow-hidden rounded-xl border border-slate-200 bg-white shadow-xl"
        >
          <header className="flex items-center gap-1 border-slate-200 border-b py-2 pr-2 pl-4">
            <Dialog.Title className="mr-auto font-semibold text-base text-slate-900">Notifications</Dialog.Title>
            {bell.unreadCount > 0 && (
              <Button tone="quiet" small busy={bell.isBusy('mark-all-read')} onClick={bell.markAllRead}>
                Mark all read
              </Button>
            )}
            <IconButton label="Close notifications" onClick={closeToBell}>
              <X className="size-4" aria-hidden />
            </IconButton>
          </header>
          <div className="flex flex-col gap-2.5 overflow-y-auto overscroll-contain bg-slate-50 p-2.5">
            {tabs.length === 0 ? (
              <NotificationList bell={bell} tab={tab} onClose={onClose} />
            ) : (
              <Tabs
                small
                label="Notifications"
                tabs={tabs.map((id) => ({ id, label: labels[id] }))}
                active={tab}
                onChange={setTab}
              >
                {tab === 'soreli' && <Tally bell={bell} />}
                <NotificationList bell={bell} tab={tab} onClose={onClose} />
              </Tabs>
            )}
          </div>
        </Dialog.Content>
      </Dialog.Portal>
    </Dialog.Root>
  );
}

function SoreliLabel({ bell }: { bell: Bell }) {
  // With 2 of 5 pending the label gets a red 2, with 0 of 5 a green tick. An empty list, or one
  // not loaded yet, counts 0 of 0 and gets no badge.
  const { pending, total } = countPending(bell.lists.soreli.data);
  return (
    <>
      Soreli
      {pending > 0 && <Badge tone="red">{pending}</Badge>}
      {pending === 0 && total > 0 && (
        <Badge tone="green">
          <CheckCheck className="size-3" aria-label="All resolved" />
        </Badge>
      )}
    </>
  );
}

function Tally({ bell }: { bell: Bell }) {
  // Resolved is the remainder: 5 in total with 2 pending leaves 3. Clearing loads this list again
  // whenever the service answers, and the numbers follow.
  const { pending, total } = countPending(bell.lists.soreli.data);
  return (
    <div className="flex flex-wrap items-center gap-x-4 gap-y-1 px-1 text-slate-600 text-xs">
      <span>Pending: {pending}</span>
      <span>Resolved: {total - pending}</span>
      <span className="mr-auto">Total: {total}</span>
      <Button small busy={bell.isBusy('clear-resolved')} onClick={bell.clearResolved}>
        Clear Resolved
      </Button>
    </div>
  );
}

function NotificationList({ bell, tab, onClose }: { bell: Bell; tab: BellTab; onClose: () => void }) {
  // The error matters only while there is no data. Once a list is there it is drawn, even if an
  // error stands beside it.
  const { data, error, isReloading } = bell.lists[tab];
  const { shown, end } = useGrowingList(data ?? [], tab);
  if (!data) {
    // Also true before the first load has begun, when there is neither data nor an error, so no
    // failure flashes up. Someone signed out gets the failure text at once, since `loadTab` does
    // nothing for them.
    const isComing = isReloading || (!error && isSignedIn());
    return (
      <p className="py-10 text-center text-slate-500">
        {isComing ? 'Loading…' : error?.message || 'Could not load the notifications.'}
      </p>
    );
  }
  if (data.length === 0) {
    return (
      <div className="flex flex-col items-center gap-2 py-10 text-slate-500">
        <CheckCheck className="size-8 text-emerald-600" aria-hidden />
        All clear — no notifications
      </div>
    );
  }
  // Each card has its own boundary, so one that fails to render is replaced by a note while the
  // others stay. The note is wrapped in a list item because it sits directly in the list.
  return (
    <>
      <ul className="flex flex-col gap-2.5">
        {shown.map((notification) => (
          <Boundary key={notification.id} around={(note) => <li>{note}</li>}>
            <NotificationCard
              notification={notification}
              bell={bell}
              showsState={tab === 'soreli'}
              onClosePanel={onClose}
            />
          </Boundary>
        ))}
      </ul>
      <div ref={end} className="-mt-2.5" />
    </>
  );
}

/**
 * The default covers a list that has not been loaded, which counts as 0 of 0.
 */
function countPending(list: Notification[] = []) {
  return { pending: list.filter(({ isResolved }) => !isResolved).length, total: list.length };
}
