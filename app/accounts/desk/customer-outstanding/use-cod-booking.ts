import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { useOpenDialog } from '#app/foundation/ui/use-open-dialog.ts';
import { COD_COURIER_PLATFORMS, type OutstandingOrderShipment } from './records.ts';
import type { CourierStatusLoad } from './use-courier-status.ts';

export type CodBooking = Record<'courierPlatform' | 'awbNumber' | 'courierOrderId', string>;

export type CodBookings = ReturnType<typeof useCodBookings>;

/** Records how an order was sent with a courier who collects the money; `shipment` is that of the open dialog. */
export function useCodBookings({ reload, change }: CourierStatusLoad) {
  const { subject: shipment, open: openCodBooking, close } = useOpenDialog<OutstandingOrderShipment>();
  const { run, isBusy: isSaving } = useBusy();

  const saveCodBooking = (orderId: string, booking: CodBooking) =>
    run(orderId, async () => {
      // A stored one that the list lacks shows as an empty choice.
      if (!COD_COURIER_PLATFORMS.some(({ value }) => value === booking.courierPlatform)) {
        showMessage('Select a courier platform');
        return;
      }
      const answer = await request(`/accounts/orders/${encodeURIComponent(orderId)}/cod-booking`, {
        json: {
          awbNumber: booking.awbNumber || undefined,
          courierPlatform: booking.courierPlatform,
          courierOrderId: booking.courierOrderId || undefined,
        },
        on401: 'refuse',
      });
      if (!answer.ok) {
        showMessage(failureText(answer, 'Could not save COD booking'));
        if (answer.isLost) await reload();
        return;
      }
      close();
      // It is booked, also when the reload fails.
      change((shipments) =>
        shipments.map((other) => (other.orderId === orderId ? { ...other, ...booking, isCourierBooked: true } : other)),
      );
      await reload();
    });

  return { shipment, openCodBooking, close, saveCodBooking, isSaving };
}
