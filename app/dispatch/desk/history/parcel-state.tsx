/*
 * Stacks the recorded parcel status, the courier's own word and, where it applies, a warning about
 * a cancelled booking. It holds no state: a new status goes straight to the shared actions, which
 * also tell whether a save is running.
 */
import type { ListedShipment } from './listed-shipment.ts';
import { ParcelStatusPicker } from './parcel-status-picker.tsx';
import { COURIER_CANCELLED_ADVICE, courierShowsCancelled, liveStatus } from './tracking.ts';
import type { ShipmentActions } from './use-shipment-actions.ts';

type ParcelStateProps = {
  shipment: ListedShipment;
  actions: ShipmentActions;
  /**
   * Decides between a choice and a mere mark in the picker; the courier's word and the warning
   * appear either way.
   */
  mayEdit: boolean;
  /** As a card has it. */
  large?: boolean;
};

/** Where a parcel is: as the staff recorded it, and as its courier tells. */
export function ParcelState({ shipment, actions, mayEdit, large }: ParcelStateProps) {
  const live = liveStatus(shipment);
  // The picker is locked during saveParcelStatus and also during markDelivered, which has a button
  // of its own, so no second status can be chosen for this shipment meanwhile.
  return (
    <div className="flex min-w-0 flex-col items-start gap-1">
      <ParcelStatusPicker
        value={shipment.parcelStatus}
        mayEdit={mayEdit}
        isSaving={actions.isBusy('saveParcelStatus', shipment) || actions.isBusy('markDelivered', shipment)}
        onChange={(status) => actions.setParcelStatus(shipment, status)}
        large={large}
      />
      {live && (
        <span title="Live status as reported by the courier" className="break-words text-slate-500 text-xs">
          {!large && 'Courier: '}
          {live}
        </span>
      )}
      {courierShowsCancelled(shipment) && (
        <p className="rounded-lg bg-amber-50 px-2 py-1 text-amber-900 text-xs">
          ⚠️ Courier shows this booking as Cancelled. {COURIER_CANCELLED_ADVICE}
        </p>
      )}
    </div>
  );
}
