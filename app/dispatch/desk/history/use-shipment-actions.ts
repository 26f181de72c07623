import type { Shipment } from '#app/dispatch/records/shipments.ts';
import { type Answer, failureText, request } from '#app/foundation/service/request.ts';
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

  const markDelivered = ({ id }: ListedShipment) =>
    run(keyOf('markDelivered', id), async () => {
      const question =
        'Mark this shipment as delivered? This sends the customer a WhatsApp message asking for a Google rating, review, and testimonial.';
      if (!(await askQuestion(question))) return;
      const answer = await post(`${pathOf(id)}/mark-delivered`);
      if (!answer.ok) return showFailure(answer);
      await reload();
      showMessage('Marked delivered — review request sent to the customer.');
    });

  const saveParcelStatus = ({ id }: ListedShipment, status: string) =>
    run(keyOf('saveParcelStatus', id), async () => {
      const answer = await post<Pick<Shipment, 'parcelStatus'> | null>(`${pathOf(id)}/parcel-status`, { status });
      if (!answer.ok) {
        showMessage(`Couldn't save the parcel status: ${failureText(answer, `HTTP ${answer.status}`)}`);
        return;
      }
      const parcelStatus = answer.body?.parcelStatus ?? status;
      change((shipments) => shipments.map((row) => (row?.id === id ? { ...row, parcelStatus } : row)));
    });

  return {
    isBusy: (action: ShipmentAction, { id }: ListedShipment) => isBusy(keyOf(action, id)),
    isSyncingAll: isBusy(SYNC_ALL),

    markDelivered,

    /** Delivered is more than a mark: the customer hears of it. */
    setParcelStatus: (shipment: ListedShipment, status: string) =>
      status === 'DELIVERED' ? markDelivered(shipment) : saveParcelStatus(shipment, status),

    returnToQueue: ({ id, orderId }: ListedShipment) =>
      run(keyOf('returnToQueue', id), async () => {
        if (!(await askQuestion('Return this order to the dispatch queue?'))) return;
        const answer = await post(`/dispatch/return-to-queue/${encodeURIComponent(orderId)}`);
        if (!answer.ok) return showFailure(answer);
        await Promise.all([reload(), onReturned()]);
        showMessage('Order returned to queue.');
      }),

    enterAwb: ({ id, trackingNumber }: ListedShipment) =>
      run(keyOf('enterAwb', id), async () => {
        const awbNumber = await askText('Enter the real AWB / tracking number from the courier:', {
          value: trackingNumber,
        });
        if (!awbNumber) return;
        const answer = await post(`${pathOf(id)}/awb`, { awbNumber });
        if (!answer.ok) return showFailure(answer);
        await reload();
      }),

    sync: ({ id, bigshipOrderId }: ListedShipment) =>
      run(keyOf('sync', id), async () => {
        const courier = bigshipOrderId ? 'Bigship' : 'Fship';
        const answer = await post<SyncResult | null>(`${pathOf(id)}/sync-${courier.toLowerCase()}`);
        if (!answer.ok) return showFailure(answer);
        await reload();
        showMessage(syncText(courier, answer.body));
      }),

    syncAll: () =>
      run(SYNC_ALL, async () => {
        const answer = await post<SyncAllResult | null>('/dispatch/shipments/sync-all-couriers');
        if (!answer.ok) return showFailure(answer);
        await reload();
        showMessage(syncAllText(answer.body));
      }),

    openLabel: ({ id }: ListedShipment) => run(keyOf('openLabel', id), () => openLabel(id)),
  };
}

const SYNC_ALL = 'sync all';

function keyOf(action: ShipmentAction, id: string): string {
  return `${action} ${id}`;
}

function pathOf(id: string): string {
  return `/dispatch/shipments/${encodeURIComponent(id)}`;
}

function post<Body>(path: string, json?: unknown): Promise<Answer<Body>> {
  return request<Body>(path, { method: 'POST', json, on401: 'refuse' });
}

/** Some of these refusals are plain text. */
function showFailure(answer: Extract<Answer<unknown>, { ok: false }>): void {
  showMessage(`Failed: ${failureText(answer, answer.text || 'Failed')}`);
}
