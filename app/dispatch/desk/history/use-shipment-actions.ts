import { useRef } from 'react';
import { parcelStatusLabel } from '#app/business/parcels/parcel-status.ts';
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import {
  type Answer,
  type FailedAnswer,
  failureText,
  type RequestOptions,
  request,
} from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useEarlierRun, useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { decideRow, type RestsOn } from '#app/foundation/ui/forms/decide-row.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { askQuestion, askText, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { ListedShipment } from './listed-shipment.ts';
import { openLabel } from './open-label.ts';
import { lastParcelOf, readParcelsOf } from './order-parcels.ts';
import { type SyncAllResult, type SyncResult, syncAllText, syncText } from './sync-texts.ts';

export type ShipmentActions = ReturnType<typeof useShipmentActions>;

/** What is done to one shipment, and rests its button meanwhile. */
export type ShipmentAction = 'saveParcelStatus' | 'markDelivered' | 'returnToQueue' | 'enterAwb' | 'sync' | 'openLabel';

type ShipmentActionsOptions = {
  shipments: Pick<ServiceLoad<ListedShipment[]>, 'data' | 'reload'>;
  /** Puts an accepted write into the loaded list. */
  change: (update: (shipments: Partial<Shipment>[]) => Partial<Shipment>[]) => void;
  /** An order went back into the queue. */
  onReturned: () => void;
};

/** What a decision about a shipment rests on, given all that has left of its order. */
type Facts = (shipment: ListedShipment, parcels: readonly ListedShipment[]) => ReturnType<RestsOn<ListedShipment>>;

/** Each action runs once at a time for each shipment. Its button rests until the list is new. */
export function useShipmentActions({ shipments: { data, reload }, change, onReturned }: ShipmentActionsOptions) {
  const { run, isBusy } = useLongRuns('shipments');
  useEarlierRun(isBusy(), onReturned);
  const asking = useBusy();
  /** The parcels that were read for the last decision, whose changes the person knows. A search may hide some of them. */
  const known = useRef<readonly ListedShipment[]>([]);

  /** Its question is asked once, however long a key is held, and the button rests only after it was answered. */
  const runAfter = <Reply>(
    action: ShipmentAction,
    shipment: ListedShipment,
    ask: () => Promise<Reply>,
    send: (reply: NonNullable<Reply>) => Promise<unknown>,
  ) =>
    asking.run('question', async () => {
      const reply = await ask();
      if (reply) run(keyOf(action, shipment), () => send(reply));
    });

  const tellFailure = async (answer: FailedAnswer, title: string) => {
    showMessage(failedText(answer), { title });
    if (answer.isLost) await reload();
  };

  /** Sends it where the shipment is still as it was seen; true once that is done. `isDone` tells it by a parcel. */
  const decide = async (
    shipment: ListedShipment,
    path: string,
    { facts, isDone, json }: { facts: Facts; isDone: (parcel: ListedShipment) => boolean; json?: object },
  ): Promise<boolean> => {
    const before = { id: shipment.id, facts: facts(shipment, [...(data ?? []), ...known.current]) };
    const list = {
      reloadIfOld: async () => {
        const parcels = await readParcelsOf(shipment);
        if (!parcels) return { isSuccess: false };
        known.current = parcels;
        return { data: parcels.map((parcel) => ({ id: parcel.id, facts: facts(parcel, parcels) })), isSuccess: true };
      },
      reload,
    };
    const title = titleOf(shipment);
    const { answer } = await decideRow<typeof before>(before, list, {
      title,
      restsOn: (parcel) => parcel.facts,
      send: () => post(path, json, isNow(shipment, isDone)),
      // Without an answer it is told below.
      refused: (refusal) => (refusal.status === null ? '' : failedText(refusal)),
    });
    // It isn't as it was seen: let it be seen.
    if (!answer) await reload();
    else if (!answer.ok && answer.status === null) showMessage(failedText(answer), { title });
    return answer?.ok === true;
  };

  const markDelivered = (shipment: ListedShipment) => {
    const question =
      'Mark this shipment as delivered? This sends the customer a WhatsApp message asking for a Google rating, review, and testimonial.';
    return runAfter(
      'markDelivered',
      shipment,
      () => askQuestion(question, { title: titleOf(shipment) }),
      async () => {
        const isMarked = await decide(shipment, `${pathOf(shipment)}/mark-delivered`, {
          facts: ({ status }) => ({ status }),
          isDone: ({ status }) => status === 'DELIVERED',
        });
        if (isMarked) {
          showMessage('Marked delivered — review request sent to the customer.', { title: titleOf(shipment) });
        }
      },
    );
  };

  const saveParcelStatus = (shipment: ListedShipment, status: string) =>
    run(keyOf('saveParcelStatus', shipment), async () => {
      const answer = await sendValue({
        load: { reload: async () => ({ data: await readParcelsOf(shipment) }) },
        find: (parcels) => parcels.find(({ id }) => id === shipment.id)?.parcelStatus,
        seen: [shipment.parcelStatus],
        own: status,
        inWords: (code) => code && parcelStatusLabel(code),
        what: `the parcel status of ${shipment.orderNo}`,
        send: ({ wasDone }) =>
          post<Pick<Shipment, 'parcelStatus'> | null>(`${pathOf(shipment)}/parcel-status`, { status }, wasDone),
      });
      // The colleague's stands there then.
      if (!answer) return reload();
      if (!answer.ok) {
        showMessage(`Couldn't save the parcel status: ${failureText(answer, `HTTP ${answer.status}`)}`, {
          title: titleOf(shipment),
        });
        if (answer.status !== null || answer.isLost) await reload();
        return;
      }
      const parcelStatus = answer.body?.parcelStatus ?? status;
      change((shipments) => shipments.map((row) => (row?.id === shipment.id ? { ...row, parcelStatus } : row)));
    });

  return {
    isBusy: (action: ShipmentAction, shipment: ListedShipment) => isBusy(keyOf(action, shipment)),
    isSyncingAll: isBusy(SYNC_ALL),

    markDelivered,

    /** Delivered is more than a mark: the customer hears of it. */
    setParcelStatus: (shipment: ListedShipment, status: string) =>
      status === 'DELIVERED' ? markDelivered(shipment) : saveParcelStatus(shipment, status),

    returnToQueue: (shipment: ListedShipment) =>
      runAfter(
        'returnToQueue',
        shipment,
        () => askQuestion('Return this order to the dispatch queue?', { title: titleOf(shipment) }),
        async () => {
          const isReturned = await decide(
            shipment,
            `/dispatch/return-to-queue/${encodeURIComponent(shipment.orderId)}`,
            {
              // All of the order goes back, also a parcel that has left since.
              facts: (own, parcels) => ({ status: own.status, 'the last parcel': lastParcelOf(own, parcels) }),
              isDone: ({ status }) => status === 'CANCELLED' && shipment.status !== 'CANCELLED',
            },
          );
          onReturned();
          if (isReturned) showMessage('Order returned to queue.', { title: titleOf(shipment) });
        },
      ),

    enterAwb: (shipment: ListedShipment) =>
      runAfter(
        'enterAwb',
        shipment,
        () =>
          askText('Enter the real AWB / tracking number from the courier:', {
            title: titleOf(shipment),
            value: shipment.trackingNumber,
          }),
        (awbNumber) =>
          decide(shipment, `${pathOf(shipment)}/awb`, {
            facts: ({ status, trackingNumber }) => ({ status, 'the tracking number': trackingNumber }),
            isDone: (parcel) => parcel.awbNumber === awbNumber,
            json: { awbNumber },
          }),
      ),

    sync: (shipment: ListedShipment) =>
      run(keyOf('sync', shipment), async () => {
        const courier = shipment.bigshipOrderId ? 'Bigship' : 'Fship';
        const answer = await post<SyncResult | null>(`${pathOf(shipment)}/sync-${courier.toLowerCase()}`);
        if (!answer.ok) return tellFailure(answer, titleOf(shipment));
        await reload();
        showMessage(syncText(courier, answer.body), { title: titleOf(shipment) });
      }),

    syncAll: () =>
      run(SYNC_ALL, async () => {
        const answer = await post<SyncAllResult | null>('/dispatch/shipments/sync-all-couriers');
        if (!answer.ok) return tellFailure(answer, 'Sync All Couriers');
        await reload();
        showMessage(syncAllText(answer.body));
      }),

    openLabel: (shipment: ListedShipment) =>
      run(keyOf('openLabel', shipment), () => openLabel(shipment.id, titleOf(shipment))),
  };
}

const SYNC_ALL = 'sync all';

function keyOf(action: ShipmentAction, { id, orderId }: ListedShipment): string {
  // An order goes back whole, from whichever of its shipments.
  return `${action} ${action === 'returnToQueue' ? orderId : id}`;
}

function pathOf({ id }: ListedShipment): string {
  return `/dispatch/shipments/${encodeURIComponent(id)}`;
}

/** For `wasDone`. */
function isNow(shipment: ListedShipment, isDone: (parcel: ListedShipment) => boolean) {
  return async () => (await readParcelsOf(shipment))?.some((parcel) => parcel.id === shipment.id && isDone(parcel));
}

function post<Body>(path: string, json?: unknown, wasDone?: RequestOptions['wasDone']): Promise<Answer<Body>> {
  return request<Body>(path, { method: 'POST', json, on401: 'refuse', wasDone });
}

/** Some of these refusals are plain text. */
function failedText(answer: FailedAnswer): string {
  return `Failed: ${failureText(answer, answer.text || 'Failed')}`;
}

/** Over a question, which covers the row that it is about, and over what is told later, on whatever page. */
function titleOf({ orderNo, customerName }: ListedShipment): string {
  return [orderNo, customerName].filter(Boolean).join(' · ');
}
