import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { CourierRatesResult } from '#app/business/parcels/carriers.ts';
import { ratesPath, readRates } from '#app/business/parcels/courier-rates.ts';
import { type Card, type Cards, cardsAfterLoad, holdBack, textsOn } from '#app/dispatch/desk/card/card.ts';
import type { Sending } from '#app/dispatch/desk/card/sending.ts';
import type { CourierForm } from '#app/dispatch/desk/courier/courier-form.ts';
import { parcelWeight } from '#app/dispatch/desk/courier/parcel-weight.ts';
import type { Pickups } from '#app/dispatch/desk/courier/pickup.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { request } from '#app/foundation/service/request.ts';
import { useEarlierRun, useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { lateCode } from '#app/foundation/ui/loading/late.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { Queue } from './use-queue.ts';

const loadRequests = lateCode(() => import('#app/dispatch/desk/courier/courier-requests.ts'));

/** What the cards do, by the ids of their orders. It stays the same object, so that only a changed card is drawn. */
export type CardActions = ReturnType<typeof useCards>['actions'];

/** The cards of the queue. The page keeps them, whatever the search hides. */
export function useCards({ orders, choiceFrom, countLoads, reload }: Queue, pickups: Pickups) {
  const [cards, setCards] = useState<Cards>(new Map());
  const [lastOrders, setLastOrders] = useState<typeof orders>(null);
  if (orders && orders !== lastOrders) {
    setLastOrders(orders);
    setCards(cardsAfterLoad(cards, orders, choiceFrom));
  }
  const unsent = (orders ?? []).filter(({ id }) => {
    const card = cards.get(id);
    return card !== undefined && textsOn(card) !== card.sentTexts;
  });
  const orderNos = unsent.map(({ orderNo }) => orderNo).join(', ');
  useLeaveGuard(unsent.length > 0, `What you filled in to send ${orderNos} hasn't been sent yet.`);
  const { run, isBusy } = useLongRuns('dispatch');
  useEarlierRun(isBusy(), () => reload({ keepsChoice: true }));
  const asking = useRef(new Map<string, AbortController>());

  // An action can last: it reads what is there when it needs it.
  const latest = useRef({ orders, cards, pickups });
  useLayoutEffect(() => {
    latest.current = { orders, cards, pickups };
  });
  useEffect(() => {
    const { current: all } = asking;
    return () => {
      for (const request of all.values()) request.abort();
    };
  }, []);

  const read = useCallback((orderId: string): { order: DispatchQueueOrder; card: Card; pickups: Pickups } | null => {
    const order = latest.current.orders?.find(({ id }) => id === orderId);
    const card = latest.current.cards.get(orderId);
    return order && card ? { order, card, pickups: latest.current.pickups } : null;
  }, []);

  const actions = useMemo(() => {
    const change = (orderId: string, part: (card: Card) => Partial<Card>) =>
      setCards((all) => {
        const card = all.get(orderId);
        return card ? new Map(all).set(orderId, { ...card, ...part(card) }) : all;
      });
    const changeCourier = (orderId: string, part: Partial<CourierForm>) =>
      change(orderId, ({ courier }) => ({ courier: { ...courier, ...part } }));

    return {
      /** The card as it stands now. Null once the order has left. */
      read,
      /** For decisions: reads all orders anew, and leaves the items chosen as they are. */
      queue: {
        reloadIfOld: async () => {
          const data = await reload({ keepsChoice: true });
          return { data: data ?? undefined, isSuccess: data !== null };
        },
        /** Whether items are no longer there to be sent: what a lost answer would have said. */
        haveLeft: async (orderId: string, itemIds: readonly string[]) => {
          const orders = await reload({ keepsChoice: true });
          const order = orders?.find(({ id }) => id === orderId);
          return orders !== null && !order?.readyItems.some(({ id }) => itemIds.includes(id));
        },
      },
      change,
      changeCourier,

      holdBack: (orderId: string, itemIds: readonly string[]) =>
        change(orderId, (card) => holdBack(card, itemIds, countLoads())),

      /** Changes what was quoted for. Quotes on their way are dropped too. */
      changeParcel: (orderId: string, part: Partial<CourierForm>) => {
        asking.current.get(orderId)?.abort();
        changeCourier(orderId, { ...part, quotes: null });
      },

      fetchRates: (orderId: string) =>
        run(ratesKey(orderId), async () => {
          const requests = await loadRequests();
          const sent = read(orderId);
          if (!sent || !requests) return;
          const problem = requests.findRatesProblem(sent);
          if (problem) {
            showMessage(problem);
            return;
          }
          const own = new AbortController();
          asking.current.set(orderId, own);
          const answer = await request<Partial<CourierRatesResult> | null>(
            ratesPath(orderId, requests.writeParcel(sent)),
            {
              on401: 'refuse',
              signal: own.signal,
            },
          );
          if (own.signal.aborted) return;
          if (answer.ok) {
            const { rates, warning } = readRates(answer.body);
            // Another weight may have been typed since.
            const weightKg = parcelWeight(sent.order, sent.card);
            changeCourier(orderId, { quotes: { weightKg, rates, warning, chosen: rates[0] } });
          } else if (answer.status !== null) {
            // Of a service out of reach the problem bar tells.
            showMessage(answer.message || 'Could not fetch rates');
          }
        }),

      /**
       * Runs what sends something of an order, one at a time whatever the way. When it says that goods have left, the
       * card rests until a newer queue has come. When nobody knows, the queue tells, and the card rests until then.
       */
      send: (orderId: string, action: () => Promise<Sending>) =>
        run(sendingKey(orderId), async () => {
          if (read(orderId)?.card.isSent) return;
          const came = await action();
          if (came === 'sent') {
            change(orderId, (card) => ({ isSent: true, sentTexts: textsOn(card) }));
            reload();
          } else if (came === 'unknown') await reload({ keepsChoice: true });
        }),
    };
  }, [read, run, reload, countLoads]);

  return {
    cards,
    actions,
    isFetching: (orderId: string) => isBusy(ratesKey(orderId)),
    isSending: (orderId: string) => isBusy(sendingKey(orderId)),
  };
}

function ratesKey(orderId: string): string {
  return `rates ${orderId}`;
}

function sendingKey(orderId: string): string {
  return `send ${orderId}`;
}
