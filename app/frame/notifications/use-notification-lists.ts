import { readPlain, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DESIGNATED_EMPLOYEE_EMAIL } from '#app/foundation/settings.ts';
import type { BellTab, Notification, ProductBox } from './records.ts';
import { isSignedIn, type useUnreadCount } from './use-unread-count.ts';

/** The lists behind a bell. Both bars of the shell have one, and what is answered in one is known to the other. */
export function useNotificationLists(unread: ReturnType<typeof useUnreadCount>) {
  const lists: Record<BellTab, ReturnType<typeof useList>> = {
    mine: useList('/notifications'),
    admin: useList('/notifications/admin'),
    soreli: useList(`/notifications/user-view?email=${encodeURIComponent(DESIGNATED_EMPLOYEE_EMAIL)}`),
  };

  const reloadMine = async () => {
    await lists.mine.reload();
    await unread.reload();
  };

  return {
    lists,
    reloadMine,

    /** Loads what a tab shows, and the person's own list and count with it. */
    loadTab: async (tab: BellTab) => {
      if (!isSignedIn()) return;
      if (tab !== 'mine') void lists[tab].reload();
      await reloadMine();
    },

    /** A notification as it stands now, read wherever it is shown; as it was known where that fails. */
    reloadOne: async (id: string): Promise<Notification | undefined> => {
      const isIn = (entries: Notification[] | undefined) => entries?.find((entry) => entry.id === id);
      const showing = Object.values(lists).filter(({ data }) => isIn(data));
      const loaded = await Promise.all(showing.map(({ reload }) => reload()));
      return loaded.map(({ data }) => isIn(data)).find(Boolean);
    },

    /** Puts an accepted answer into the lists that are not loaded again after it. */
    noteInOtherLists: (id: string, accepted: Partial<Notification>) => {
      const update = (entry: Notification) => (entry.id === id ? { ...entry, ...accepted } : entry);
      lists.admin.change((entries) => asList(entries).map(update));
      lists.soreli.change((entries) => asList(entries).map(update));
    },

    noteAllRead: () => {
      unread.change(() => ({ count: 0 }));
      lists.mine.change((entries) => asList(entries).map((entry) => ({ ...entry, isRead: true })));
    },
  };
}

/** A list that is loaded when someone looks at it. */
function useList(path: string) {
  return useServiceData<Notification[]>(path, { accept: readNotifications, enabled: false, on401: 'refuse' });
}

const readNotifications = (notifications: Notification[]) =>
  asList(notifications).map((entry) =>
    readPlain(entry, {
      type: readText,
      productItems: (items) => readRecords(items).map(readBox),
      productDetails: (box) => box && readBox(box),
    }),
  );

const readBox = (box: ProductBox): ProductBox => readPlain(box, { sides: readText, itemProductionStage: readText });
