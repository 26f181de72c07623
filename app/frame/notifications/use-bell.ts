import { useState } from 'react';
import { type Answer, failureText, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { lastingTexts } from '#app/foundation/ui/unsaved/lasting-texts.ts';
import type { Notification, NotificationAction } from './records.ts';
import { useNotificationLists } from './use-notification-lists.ts';
import { isSignedIn, type useUnreadCount } from './use-unread-count.ts';

/** One bell: what it has loaded, and what a person can do with it. */
export type Bell = ReturnType<typeof useBell>;

/**
 * Explanations that are being written, by notification. Every page has bells of its own, and the next one goes on with
 * these: who explains something often looks at its order first.
 */
const explanations = lastingTexts('explanations', "Your explanation at the bell hasn't been sent yet.");

/**
 * Notifications whose design was asked for, though they may not be resolved yet: nobody is asked twice. Where the answer
 * got lost, only the person can tell whether to ask again.
 */
const designRequests = new Map<string, 'sent' | 'perhaps sent'>();

type Press = {
  /** Null when the person thought better of it. */
  send: (wasDone: RequestOptions['wasDone']) => Promise<Answer<unknown> | null>;
  /** What the notification holds once it is accepted. */
  accepted?: Partial<Notification>;
  onDone?: () => void;
};

const ASK_AGAIN_QUESTION = 'The sales agent may have been asked already: the last answer got lost. Ask again?';

export function useBell(unread: ReturnType<typeof useUnreadCount>) {
  const { lists, loadTab, reloadMine, reloadOne, noteInOtherLists, noteAllRead } = useNotificationLists(unread);
  const busy = useBusy();
  const isGone = useIsGone();
  const [refusals, setRefusals] = useState<Record<string, { text: string; accepted: Partial<Notification> }>>({});
  const [explainedId, setExplainedId] = useState<string | null>(null);
  const drafts = explanations.useLatest();

  const run = (key: string, action: () => Promise<void>) =>
    busy.run(key, async () => {
      if (isSignedIn()) await action();
    });

  /** Sends what was pressed on a card, then shows what the service made of it. */
  const attend = ({ id, title }: Notification, { send, accepted = {}, onDone }: Press) =>
    run(id, async () => {
      const answer = await send(async () => holds(await reloadOne(id), accepted));
      if (!answer) return;
      const text = refusalText(answer);
      // Each page has bells of its own.
      if (text && isGone()) showMessage(text, { title });
      else setRefusals((all) => ({ ...all, [id]: { text, accepted } }));
      if (answer.ok) {
        noteInOtherLists(id, accepted);
        onDone?.();
      }
      if (answer.status !== null) await reloadMine();
    });

  return {
    unreadCount: unread.data ?? 0,
    lists,
    loadTab,
    isBusy: busy.isBusy,
    /** Why the service refused the last press on a card; nothing once the card shows that it was done all the same. */
    refusalOf: (notification: Notification) => {
      const refusal = refusals[notification.id];
      return refusal && !holds(notification, refusal.accepted) ? refusal.text : '';
    },

    act: (notification: Notification, actionTaken: NotificationAction) => {
      const { id, itemId } = notification;
      const asksForDesign = actionTaken === 'ASK_DESIGN_SENT';
      if (asksForDesign && !itemId) return;
      const send: Press['send'] = async (wasDone) => {
        if (asksForDesign && designRequests.get(id) !== 'sent') {
          // Another window may have asked, and the agent would be asked twice.
          if ((await reloadOne(id))?.isResolved) {
            showMessage('Someone has already taken care of this.', { title: notification.title });
            return null;
          }
          if (designRequests.has(id) && !(await askQuestion(ASK_AGAIN_QUESTION, { yes: 'Ask again' }))) return null;
          const asked = await post(`/notifications/ask-design/${encodeURIComponent(itemId ?? '')}`);
          if (!asked.ok && asked.isLost) designRequests.set(id, 'perhaps sent');
          if (!asked.ok) return asked;
          designRequests.set(id, 'sent');
        }
        return post(`${pathOf(notification)}/resolve`, { json: { actionTaken }, wasDone });
      };
      attend(notification, { send, accepted: { isResolved: true, actionTaken, resolvedAt: new Date().toISOString() } });
    },

    escalate: (notification: Notification) =>
      attend(notification, { send: (wasDone) => post(`${pathOf(notification)}/escalate`, { wasDone }) }),

    explanation: {
      isOpen: ({ id }: Notification) => explainedId === id,
      toggle: ({ id }: Notification) => setExplainedId(explainedId === id ? null : id),
      draftOf: ({ id }: Notification) => drafts[id] ?? '',
      write: ({ id }: Notification, text: string) => explanations.write(id, text || undefined),
      send: async (notification: Notification) => {
        const { id } = notification;
        const explanation = drafts[id] ?? '';
        if (!explanation.trim()) return;
        const send: Press['send'] = async (wasDone) => {
          // A colleague may have explained it since it was loaded.
          const present = (await reloadOne(id))?.explanation;
          const isOther = present && present !== explanation;
          if (isOther && !(await askQuestion(present, { title: 'Replace this explanation?', yes: 'Replace' })))
            return null;
          return post(`${pathOf(notification)}/explain`, { json: { explanation }, wasDone });
        };
        // The panel may have been closed and opened since: what was typed then stays.
        const onDone = () => explanations.get()[id] === explanation && explanations.write(id);
        await attend(notification, { send, accepted: { explanation }, onDone });
      },
    },

    markAllRead: () =>
      run('mark-all-read', async () => {
        const wasDone = async () => (await unread.reload()).data === 0;
        const answer = await post('/notifications/mark-all-read', { wasDone });
        if (answer.ok) noteAllRead();
        else await reloadMine();
      }),

    clearResolved: () =>
      run('clear-resolved', async () => {
        const wasDone = async () => {
          const { data } = await lists.soreli.reload();
          return data?.every(({ isResolved }) => !isResolved);
        };
        const answer = await post('/notifications/auto-resolve', { wasDone });
        if (answer.status !== null) await lists.soreli.reload();
      }),
  };
}

function post(path: string, options: Pick<RequestOptions, 'json' | 'wasDone'> = {}): Promise<Answer<unknown>> {
  return request(path, { ...options, method: 'POST', on401: 'refuse' });
}

function pathOf({ id }: Notification): string {
  return `/notifications/${encodeURIComponent(id)}`;
}

/** Whether a notification has taken what was sent, though no answer came. Of some presses it shows nothing. */
function holds(notification: Notification | undefined, { resolvedAt: _, ...accepted }: Partial<Notification>): boolean {
  const names = Object.keys(accepted) as (keyof typeof accepted)[];
  return notification !== undefined && names.length > 0 && names.every((name) => notification[name] === accepted[name]);
}

/** Nothing when it was accepted, or never left: the problem bar tells that the service is out of reach. */
function refusalText(answer: Answer<unknown>): string {
  if (answer.ok || (answer.status === null && !answer.isLost)) return '';
  return failureText(answer, 'The service did not accept this. Please try again.');
}
