/*
 * Keeps which tab is open and builds the tab labels with their counts. The queue is counted from
 * the orders passed in; history and delivered are counted from the shipments that the history tab
 * reports through setShipments, so they show no number before that.
 */
import { CircleCheckBig, History, IndianRupee, type LucideIcon, Package } from 'lucide-react';
import { useState } from 'react';
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import type { Queue } from './queue/use-queue.ts';

export type DeskTab = 'queue' | 'history' | 'delivered' | 'courier_charges';

/** The tabs of the desk with what waits behind each. */
export function useDeskTabs({ orders }: Queue) {
  const [tab, setTab] = useListView<DeskTab>('tab', 'queue');
  /** As the history loaded them last; null until then. */
  const [shipments, setShipments] = useState<readonly Pick<Shipment, 'status'>[] | null>(null);
  // Delivered shipments are taken out of the history count: of 5 with 2 delivered, the labels read
  // History (3) and Delivered (2). The 0 for null is never shown.
  const delivered = shipments?.filter(({ status }) => status === 'DELIVERED').length ?? 0;
  return {
    tab,
    setTab,
    tabs: [
      // What isn't known isn't 0.
      tabOf('queue', Package, orders ? `Queue (${orders.length})` : 'Queue'),
      tabOf('history', History, shipments ? `History (${shipments.length - delivered})` : 'History'),
      tabOf('delivered', CircleCheckBig, shipments ? `Delivered (${delivered})` : 'Delivered'),
      tabOf('courier_charges', IndianRupee, 'Courier Charges'),
    ],
    setShipments,
  };
}

function tabOf(id: DeskTab, Icon: LucideIcon, text: string) {
  return {
    id,
    label: (
      <>
        <Icon className="size-4 shrink-0 phone:hidden" aria-hidden /> {text}
      </>
    ),
  };
}
