import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { COD_COURIER_PLATFORMS, type OutstandingOrderShipment } from './records.ts';
import { type CourierStatusLoad, readShipments, SHIPMENTS_PATH } from './use-courier-status.ts';

export type CodBooking = Record<'courierPlatform' | 'awbNumber' | 'courierOrderId', string>;

export type CodBookings = ReturnType<typeof useCodBookings>;

/** Records how an order was sent with a courier who collects the money; `shipment` is that of the open dialog. */
export function useCodBookings({ reload, reloadIfOld, change }: CourierStatusLoad) {
  const { subject: shipment, open: openCodBooking, close } = useOpenDialog<OutstandingOrderShipment>();
  const { run, isBusy: isSaving } = useBusy();

  /** `opened` is the shipment as the dialog began with it. */
  const saveCodBooking = (opened: OutstandingOrderShipment, booking: CodBooking) =>
    run(opened.orderId, async () => {
      // A stored one that the list lacks shows as an empty choice.
      if (!COD_COURIER_PLATFORMS.some(({ value }) => value === booking.courierPlatform)) {
        showMessage('Select a courier platform');
        return;
      }
      const { orderId, orderNo } = opened;
      const title = `COD booking of ${orderNo}`;
      // Somebody else may have booked it with another courier, whose AWB isn't this one's.
      if (!opened.isCourierBooked) {
        const { stand, isRead } = await checkRows([opened], { reloadIfOld }, restsOn, () => title, idOf);
        if (!stand) return isRead ? close() : undefined;
      }
      const answer = await saveWhole<
        OutstandingOrderShipment[],
        CodBooking & Pick<OutstandingOrderShipment, 'isCourierBooked'>
      >({
        path: SHIPMENTS_PATH,
        accept: (rows) => storedIn(readShipments(rows).find((other) => other.orderId === orderId) ?? opened),
        before: storedIn(opened),
        // One that isn't booked yet is booked as it stands, also where nothing was changed of it.
        edited: { ...booking, isCourierBooked: true },
        write: ({ awbNumber, courierPlatform, courierOrderId }) =>
          request(`/accounts/orders/${encodeURIComponent(orderId)}/cod-booking`, {
            json: { awbNumber: awbNumber || undefined, courierPlatform, courierOrderId: courierOrderId || undefined },
            on401: 'refuse',
          }),
        on401: 'refuse',
      });
      if (!answer.ok) {
        showMessage(failureText(answer, 'Could not save COD booking'), { title });
        if (answer.isLost) await reload();
        return;
      }
      close();
      // It is booked, also when the reload fails.
      change((shipments) =>
        shipments.map((other) => (other.orderId === orderId ? { ...other, ...answer.whole } : other)),
      );
      await reload();
    });

  return { shipment, openCodBooking, close, saveCodBooking, isSaving };
}

const idOf = ({ orderId }: OutstandingOrderShipment) => orderId;

function storedIn(shipment: OutstandingOrderShipment) {
  return { ...bookingOf(shipment), isCourierBooked: shipment.isCourierBooked };
}

function restsOn({ isCourierBooked, courierPlatform, awbNumber }: OutstandingOrderShipment) {
  return { 'COD booked': isCourierBooked, 'Courier Platform': courierPlatform, 'AWB Number': awbNumber };
}

export function bookingOf({
  courierPlatform,
  awbNumber,
  courierOrderId,
}: Partial<OutstandingOrderShipment>): CodBooking {
  return {
    courierPlatform: courierPlatform ?? '',
    awbNumber: awbNumber ?? '',
    courierOrderId: courierOrderId ?? '',
  };
}
