import { CircleCheckBig, History, IndianRupee, type LucideIcon, Package } from 'lucide-react';
import { useState } from 'react';
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import type { Queue } from './queue/use-queue.ts';

export type DeskTab = 'queue' | 'history' | 'delivered' | 'courier_charges';

/** The tabs of the desk with what waits behind each. */
export function useDeskTabs({ orders, error }: Queue) {
  const [tab, setTab] = useState<DeskTab>('queue');
  /** As the history loaded them last. */
  const [shipments, setShipments] = useState<readonly Pick<Shipment, 'status'>[]>([]);
  const delivered = shipments.filter(({ status }) => status === 'DELIVERED').length;
  return {
    tab,
    setTab,
    tabs: [
      // What couldn't be loaded isn't 0.
      tabOf('queue', Package, orders || !error ? `Queue (${orders?.length ?? 0})` : 'Queue'),
      tabOf('history', History, `History (${shipments.length - delivered})`),
      tabOf('delivered', CircleCheckBig, `Delivered (${delivered})`),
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
