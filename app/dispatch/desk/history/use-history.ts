import { useMemo, useState } from 'react';
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import { useLoadByHand } from '#app/foundation/service/read-page.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { readShipment } from './listed-shipment.ts';
import { type HistoryFilter, historyPath, type ShipmentList, shownShipments } from './shown-shipments.ts';

/** The shipments of the open list, asked for anew whenever another list, search or parcel status is chosen. */
export function useHistory(openList: ShipmentList | null) {
  const [filter, setFilter] = useListView<HistoryFilter>('history', { search: '', parcelStatus: '' });
  const { parcelStatus } = filter;
  const [search, searchNow] = useSettled(filter.search, 350);
  const path = historyPath({ search, parcelStatus });
  const shipments = useServiceData(path, {
    enabled: false,
    remember: 'until-write',
    accept: readShipments,
    on401: 'refuse',
  });

  const { reload } = shipments;
  useLoadByHand(reload, openList && `${openList} ${path}`);

  // While another tab is open the last list stays drawn, unseen.
  const [list, setList] = useState<ShipmentList>(openList ?? 'history');
  if (openList && openList !== list) setList(openList);
  const isSearching = search !== filter.search;
  const { data } = shipments;
  const shown = useMemo(() => shownShipments(data ?? [], list, filter), [data, list, filter]);
  return {
    list,
    filter,
    changeFilter: (part: Partial<HistoryFilter>) => setFilter({ ...filter, ...part }),
    searchNow,
    /** What was typed last counts at once. */
    refresh: () => (isSearching ? searchNow() : reload()),
    shipments,
    shown,
    /** Nothing may be said of an empty list yet. */
    isSearching,
  };
}

function readShipments(answer: Partial<Shipment>[]) {
  return asList(answer).map(readShipment);
}
