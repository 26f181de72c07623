import type { Shipment } from '#app/dispatch/records/shipments.ts';
import { type Answer, type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion, askText, showMessage } from '#app/foundation/ui/message-box.ts';
import type { ListedShipment } from './listed-shipment.ts';
import { openLabel } from './open-label.ts';
import { type SyncAllResult, type SyncResult, syncAllText, syncText } from './sync-texts.ts';

export type ShipmentActions = ReturnType<typeof useShipmentActions>;

/** What is done to one shipment, and rests its button meanwhile. */
export type ShipmentAction = 'saveParcelStatus' | 'markDelivered' | 'returnToQueue' | 'enterAwb' | 'sync' | 'openLabel';

type ShipmentActionsOptions = {
  reload: () => Promise<unknown>;
  /** Puts an accepted write into the loaded list. */
  change: (update: (shipments: Partial<Shipment>[]) => Partial<Shipment>[]) => void;
  /** An order went back into the queue. */
  onReturned: () => Promise<void>;
};

/** Each action runs once at a time for each shipment. Its button rests until the list is new. */
export function useShipmentActions({ reload, change, onReturned }: ShipmentActionsOptions) {
  const { run, isBusy } = useBusy();
  const asking = useBusy();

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

  const tellFailure = async (answer: FailedAnswer, isStale = answer.isLost) => {
    // Some of these refusals are plain text.
    showMessage(`Failed: ${failureText(answer, answer.text || 'Failed')}`);
    if (isStale) await reload();
  };

  /** After a refusal too the shipment may stand otherwise than it looked: someone else was faster. */
  const tellRefusal = (answer: FailedAnswer) => tellFailure(answer, answer.isLost || answer.status !== null);

  const markDelivered = (shipment: ListedShipment) => {
    const question =
      'Mark this shipment as delivered? This sends the customer a WhatsApp message asking for a Google rating, review, and testimonial.';
    return runAfter(
      'markDelivered',
      shipment,
      () => askQuestion(question, { title: titleOf(shipment) }),
      async () => {
        const answer = await post(`${pathOf(shipment)}/mark-delivered`);
        if (!answer.ok) return tellRefusal(answer);
        await reload();
        showMessage('Marked delivered — review request sent to the customer.');
      },
    );
  };

  const saveParcelStatus = (shipment: ListedShipment, status: string) =>
    run(keyOf('saveParcelStatus', shipment), async () => {
      const answer = await post<Pick<Shipment, 'parcelStatus'> | null>(`${pathOf(shipment)}/parcel-status`, { status });
      if (!answer.ok) {
        showMessage(`Couldn't save the parcel status: ${failureText(answer, `HTTP ${answer.status}`)}`);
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
          const answer = await post(`/dispatch/return-to-queue/${encodeURIComponent(shipment.orderId)}`);
          if (answer.ok || answer.isLost) onReturned();
          if (!answer.ok) return tellRefusal(answer);
          await reload();
          showMessage('Order returned to queue.');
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
        async (awbNumber) => {
          const answer = await post(`${pathOf(shipment)}/awb`, { awbNumber });
          if (!answer.ok) return tellRefusal(answer);
          await reload();
        },
      ),

    sync: (shipment: ListedShipment) =>
      run(keyOf('sync', shipment), async () => {
        const courier = shipment.bigshipOrderId ? 'Bigship' : 'Fship';
        const answer = await post<SyncResult | null>(`${pathOf(shipment)}/sync-${courier.toLowerCase()}`);
        if (!answer.ok) return tellFailure(answer);
        await reload();
        showMessage(syncText(courier, answer.body));
      }),

    syncAll: () =>
      run(SYNC_ALL, async () => {
        const answer = await post<SyncAllResult | null>('/dispatch/shipments/sync-all-couriers');
        if (!answer.ok) return tellFailure(answer);
        await reload();
        showMessage(syncAllText(answer.body));
      }),

    openLabel: (shipment: ListedShipment) => run(keyOf('openLabel', shipment), () => openLabel(shipment.id)),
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

function post<Body>(path: string, json?: unknown): Promise<Answer<Body>> {
  return request<Body>(path, { method: 'POST', json, on401: 'refuse' });
}

/** Over a question, which covers the row that it is about. */
function titleOf({ orderNo, customerName }: ListedShipment): string {
  return [orderNo, customerName].filter(Boolean).join(' · ');
}
