/*
 * Asks the platform for its announcements at intervals, also while the page is in the background,
 * and shows those whose ids aren't in the device's stored record. Closing one writes a new record,
 * built from the old one and the list as it stands now.
 */
import { useQuery } from '@tanstack/react-query';
import { askPlatform } from '#app/foundation/service/ask-platform.ts';
import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { type Announcement, announcementsOf, closeAnnouncement, closedIds } from './records.ts';

/**
 * Under another key the old record would no longer be read, and closed notices would come back.
 */
const CLOSED_KEY = 'tollarex_dismissed_announcements';
/**
 * 900,000 ms are 15 minutes.
 */
const INTERVAL_MS = 900_000;

/** The platform's notices, each until this device's user closes it. Only for builds of other companies. */
export function AnnouncementBanner({ enabled }: { enabled: boolean }) {
  const announcements = useAnnouncements(enabled);
  const [closedRecord, setClosedRecord] = useStoredValue(CLOSED_KEY, '[]');
  const closed = closedIds(closedRecord);

  return announcements
    .filter(({ id }) => !closed.includes(id))
    .map(({ id, message, tone }) => (
      <Notice
        key={id}
        tone={tone === 'warning' ? 'warning' : 'news'}
        className="mx-4 mt-4"
        actions={
          <IconButton
            label="Close this announcement"
            className="min-h-11 min-w-11 text-xl"
            onClick={() => setClosedRecord(closeAnnouncement(closedRecord, announcements, id))}
          >
            ×
          </IconButton>
        }
      >
        <span className="wrap-anywhere">{message}</span>
      </Notice>
    ));
}

/** The last good answer. It outlives the page, so that the next one starts with it. */
function useAnnouncements(enabled: boolean): Announcement[] {
  const { data } = useQuery({
    queryKey: ['platform announcements'],
    queryFn: async ({ signal }) => {
      const announcements = announcementsOf(await askPlatform('announcements', signal));
      // An answer that can't be read has to fail: returned as an empty list it would replace the
      // last good one, while a failed refetch leaves `data` as it was.
      if (!announcements) throw new Error('The platform sent no announcements.');
      return announcements;
    },
    enabled,
    refetchInterval: INTERVAL_MS,
    refetchIntervalInBackground: true,
    gcTime: Number.POSITIVE_INFINITY,
  });
  // A disabled query still hands out what is cached, so `enabled` is checked here too. Before the
  // first answer the list is empty.
  return (enabled && data) || [];
}
