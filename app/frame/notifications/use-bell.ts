import { useEffect, useState } from 'react';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { Notification, NotificationAction } from './records.ts';
import { isSignedIn, useNotificationLists } from './use-notification-lists.ts';

/** One bell: what it has loaded, and what a person can do with it. */
export type Bell = ReturnType<typeof useBell>;

/**
 * Explanations that are being written, by notification. Every page has bells of its own, and the next one goes on with
 * these: who explains something often looks at its order first.
 */
let keptDrafts: Record<string, string> = {};

/** Notifications whose design was asked for, though they may not be resolved yet: nobody is asked twice. */
const askedForDesign = new Set<string>();

export function useBell() {
  const { unreadCount, lists, loadTab, reloadCount, reloadMine, noteInOtherLists, noteAllRead } =
    useNotificationLists();
  const busy = useBusy();
  const [refusals, setRefusals] = useState<Record<string, string>>({});
  const [explainedId, setExplainedId] = useState<string | null>(null);
  const [drafts, setDrafts] = useState(keptDrafts);
  useEffect(() => {
    keptDrafts = drafts;
  }, [drafts]);

  const run = (key: string, action: () => Promise<void>) =>
    busy.run(key, async () => {
      if (isSignedIn()) await action();
    });

  /** Sends what was pressed on a card, then shows what the service made of it. */
  const attend = ({ id }: Notification, send: () => Promise<Answer<unknown>>, accepted: Partial<Notification> = {}) =>
    run(id, async () => {
      const answer = await send();
      setRefusals((all) => ({ ...all, [id]: refusalText(answer) }));
      if (answer.ok) noteInOtherLists(id, accepted);
      if (answer.status !== null) await reloadMine();
    });

  return {
    unreadCount,
    lists,
    loadTab,
    isBusy: busy.isBusy,
    /** Why the service refused the last press on a card. */
    refusalOf: ({ id }: Notification) => refusals[id],

    act: (notification: Notification, actionTaken: NotificationAction) => {
      const { id, itemId } = notification;
      const asksForDesign = actionTaken === 'ASK_DESIGN_SENT';
      if (asksForDesign && !itemId) return;
      const send = async () => {
        if (asksForDesign && !askedForDesign.has(id)) {
          const asked = await post(`/notifications/ask-design/${encodeURIComponent(itemId ?? '')}`);
          if (!asked.ok) return asked;
          askedForDesign.add(id);
        }
        return post(`${pathOf(notification)}/resolve`, { actionTaken });
      };
      attend(notification, send, { isResolved: true, actionTaken, resolvedAt: new Date().toISOString() });
    },

    escalate: (notification: Notification) => attend(notification, () => post(`${pathOf(notification)}/escalate`)),

    explanation: {
      isOpen: ({ id }: Notification) => explainedId === id,
      toggle: ({ id }: Notification) => setExplainedId(explainedId === id ? null : id),
      draftOf: ({ id }: Notification) => drafts[id] ?? '',
      write: ({ id }: Notification, text: string) => setDrafts((all) => ({ ...all, [id]: text })),
      send: async (notification: Notification) => {
        const { id } = notification;
        const explanation = drafts[id] ?? '';
        if (!explanation.trim()) return;
        const send = async () => {
          const answer = await post(`${pathOf(notification)}/explain`, { explanation });
          // The panel may have been closed and opened since: what was typed then stays.
          if (answer.ok) setDrafts((all) => (all[id] === explanation ? { ...all, [id]: '' } : all));
          return answer;
        };
        await attend(notification, send, { explanation });
      },
    },

    markAllRead: () =>
      run('mark-all-read', async () => {
        const answer = await post('/notifications/mark-all-read');
        if (answer.ok) noteAllRead();
        else await reloadCount();
      }),

    clearResolved: () =>
      run('clear-resolved', async () => {
        const answer = await post('/notifications/auto-resolve');
        if (answer.status !== null) await lists.soreli.reload();
      }),
  };
}

function post(path: string, json?: unknown): Promise<Answer<unknown>> {
  return request(path, { method: 'POST', json, on401: 'refuse' });
}

function pathOf({ id }: Notification): string {
  return `/notifications/${encodeURIComponent(id)}`;
}

/** Nothing when it was accepted, or when the service is out of reach: the problem bar tells that. */
function refusalText(answer: Answer<unknown>): string {
  if (answer.ok || answer.status === null) return '';
  return answer.message || 'The service did not accept this. Please try again.';
}
