/*
 * Edits the courier booking of a single order. The fields start from the shipment, live in local
 * state while the person types, and go to `bookings.saveCodBooking` as a whole on submit. The same
 * `bookings` object tells whether the order is being saved and closes the dialog, so the caller
 * decides by it whether this is mounted.
 */
import { useState } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { COD_COURIER_PLATFORMS, type OutstandingOrderShipment } from './records.ts';
import { bookingOf, type CodBooking, type CodBookings } from './use-cod-booking.ts';

type CodBookingDialogProps = { shipment: OutstandingOrderShipment; bookings: CodBookings };

export function CodBookingDialog({ shipment, bookings }: CodBookingDialogProps) {
  // `isCourierBooked` only changes the title; a first booking and an edited one are saved by the
  // same call.
  const { orderId, orderNo, isCourierBooked } = shipment;
  // Runs on the first render only, so a reload of the shipments doesn't overwrite what is being
  // typed. For another order the dialog has to be mounted anew, which the tab does with the
  // order's id as key.
  const [booking, setBooking] = useState<CodBooking>(() => {
    const stored = bookingOf(shipment);
    // With `||` an empty platform gets the default too, not just a missing one. The default is
    // sent on saving even if nobody touched the select.
    return { ...stored, courierPlatform: stored.courierPlatform || 'BIGSHIP' };
  });
  // Takes only the changed field: `{ awbNumber: '12' }` leaves the platform and the order ID as
  // they were.
  const change = (part: Partial<CodBooking>) => setBooking((before) => ({ ...before, ...part }));
  return (
    <Dialog
      title={isCourierBooked ? 'Edit COD Booking' : 'Mark as COD'}
      onClose={bookings.close}
      busy={bookings.isSaving(orderId)}
      onSubmit={() => bookings.saveCodBooking(shipment, booking)}
      actions={
        <>
          <Button onClick={bookings.close}>Cancel</Button>
          <Button type="submit" tone="primary">
            Save COD Booking
          </Button>
        </>
      }
    >
      <p className="text-slate-600">Order: {orderNo}</p>
      <Field label="Courier Platform">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Courier Platform"
            options={COD_COURIER_PLATFORMS}
            value={booking.courierPlatform}
            onChange={(courierPlatform) => change({ courierPlatform })}
          />
        )}
      </Field>
      <TextField
        label="AWB Number"
        placeholder="e.g. 1234567890"
        value={booking.awbNumber}
        onChange={(awbNumber) => change({ awbNumber })}
      />
      <TextField
        label="Platform Order ID"
        placeholder="e.g. BigShip / Shiprocket order ID"
        value={booking.courierOrderId}
        onChange={(courierOrderId) => change({ courierOrderId })}
      />
    </Dialog>
  );
}
