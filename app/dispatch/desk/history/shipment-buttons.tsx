/*
 * Decides which actions a shipment offers and draws them as small buttons. The rules stand in one
 * table that is filtered for each shipment, so a new action needs an entry there and no new
 * markup. The freight label depends on the shipment's notes instead and has a component of its
 * own, which lets the cards and the table place it and word it differently.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import type { ListedShipment } from './listed-shipment.ts';
import { hasFshipB2bPickup, isFshipTracked, isOnItsWay } from './tracking.ts';
import type { ShipmentActions } from './use-shipment-actions.ts';

type ShipmentButtonProps = { shipment: ListedShipment; actions: ShipmentActions };

type RowButton = {
  /**
   * Each name is used as a key of ShipmentActions for the click and again for isBusy, so the two
   * must go by the same name.
   */
  action: 'returnToQueue' | 'markDelivered' | 'sync' | 'enterAwb';
  text: string;
  isFor: (shipment: ListedShipment) => boolean;
  title: (shipment: ListedShipment) => string;
};

/**
 * The buttons appear in the order of these entries.
 */
const BUTTONS: readonly RowButton[] = [
  {
    action: 'returnToQueue',
    text: '↩ Queue',
    // Cancelled is tested apart, so such a shipment can go back into the queue whatever isOnItsWay
    // says of it.
    isFor: (shipment) => isOnItsWay(shipment) || shipment.status === 'CANCELLED',
    title: () =>
      'Reset this order back to Ready for Dispatch — use this if the shipment was cancelled or stuck in Bigship and needs to be rebooked',
  },
  {
    action: 'markDelivered',
    text: '✅ Delivered',
    isFor: isOnItsWay,
    title: () => 'Mark delivered and send the customer a WhatsApp review/testimonial request',
  },
  {
    action: 'sync',
    text: '🔄 Sync',
    // Being on its way isn't enough: there must also be a booking to ask about. The id is compared
    // with '' because readShipment turns a missing one into that.
    isFor: (shipment) => isOnItsWay(shipment) && (shipment.bigshipOrderId !== '' || isFshipTracked(shipment)),
    title: syncTitle,
  },
  {
    action: 'enterAwb',
    text: '✏️ AWB',
    isFor: isOnItsWay,
    title: () => "Manually enter the real AWB number (e.g. after shipping it directly from Bigship's dashboard)",
  },
];

/** What can be done with a shipment as far as it is. */
export function ShipmentButtons({ shipment, actions }: ShipmentButtonProps) {
  return BUTTONS.filter(({ isFor }) => isFor(shipment)).map(({ action, text, title }) => (
    <Button
      key={action}
      small
      title={title(shipment)}
      busy={actions.isBusy(action, shipment)}
      busyText={action === 'returnToQueue' ? undefined : '…'}
      onClick={() => actions[action](shipment)}
    >
      {text}
    </Button>
  ));
}

/** Only a freight booking has a label here. */
export function LabelButton({ shipment, actions, text }: ShipmentButtonProps & { text: string }) {
  if (!hasFshipB2bPickup(shipment.notes)) return null;
  return (
    <Button
      small
      title="Open the Fship B2B shipping label PDF"
      busy={actions.isBusy('openLabel', shipment)}
      busyText="…"
      onClick={() => actions.openLabel(shipment)}
    >
      {text}
    </Button>
  );
}

function syncTitle({ bigshipOrderId, bigshipSyncedAt, bigshipStatus }: ListedShipment): string {
  // Bigship goes first: a shipment that has its order id gets a Bigship text even if Fship tracks
  // it too.
  if (!bigshipOrderId) return 'Pull the live status from Fship';
  const syncedAt = formatDate(bigshipSyncedAt, 'date time');
  if (!syncedAt) return 'Pull the real AWB and status from Bigship';
  // With the status "In Transit" the text ends in " — In Transit". An empty status makes the &&
  // yield '', so nothing follows the time.
  return `Last synced ${syncedAt}${bigshipStatus && ` — ${bigshipStatus}`}`;
}
