/*
 * Shows the shipments of the open list as a table or as cards, below the tools that search and
 * filter them. One history object feeds it all: its loaded data goes up to the parent through
 * onLoaded, while its shown rows pass through a growing list before they are drawn. The tools and
 * the rows share one set of actions, so both see the same work in progress.
 */
import { useEffect } from 'react';
import { canManageParcels } from '#app/business/parcels/parcel-status.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { HistoryTools } from './history-tools.tsx';
import type { ListedShipment } from './listed-shipment.ts';
import { ShipmentCards } from './shipment-cards.tsx';
import { ShipmentTable } from './shipment-table.tsx';
import type { ShipmentList } from './shown-shipments.ts';
import { useHistory } from './use-history.ts';
import { useShipmentActions } from './use-shipment-actions.ts';

type HistoryTabProps = {
  /** The shipments still on their way, or those delivered. Null while another tab is open: nothing is loaded then. */
  openList: ShipmentList | null;
  /** Takes every loaded list, for the numbers on the tabs. */
  onLoaded: (shipments: readonly ListedShipment[]) => void;
  /** An order went back into the queue. */
  onReturned: () => void;
};

/** What has left the house, and how far it is. */
export function HistoryTab({ openList, onLoaded, onReturned }: HistoryTabProps) {
  const history = useHistory(openList);
  // openList may be null, but this list is a real one in any case, so the key and the empty text
  // below use it instead.
  const { list, filter, shipments, shown, isSearching } = history;
  const { data, error, change } = shipments;
  // Runs again when onLoaded changes, not just when data does. The parent has to pass a stable
  // function: one made anew on each render would be called after each render.
  useEffect(() => {
    if (data) onLoaded(data);
  }, [data, onLoaded]);

  const actions = useShipmentActions({ shipments, change, onReturned });
  const mayEdit = useBrowserValue(() => canManageParcels(getStoredUser()?.role), false);
  const { isCompact, lookSwitch } = useCompactSwitch();
  // The key is text, so it changes with the content of list and filter and not when an equal
  // filter arrives as a new object.
  const { shown: drawn, end } = useGrowingList(shown, JSON.stringify([list, filter]));
  // Both take the same ShipmentListProps, so a prop added for one must suit the other.
  const List = isCompact ? ShipmentCards : ShipmentTable;

  // Rows that are there stay drawn, even beside a failed load. With no rows, an error leaves just
  // the failure notice. Without an error, the empty text waits until data has come and no search
  // is running; until then Loading stands in its place.
  return (
    <div className="flex flex-col gap-3">
      <HistoryTools history={history} actions={actions} />
      <FailedLoad loads={{ 'the shipments': shipments }} />
      {shown.length > 0 && (
        <>
          {lookSwitch}
          <List shipments={drawn} end={end} actions={actions} mayEdit={mayEdit} />
        </>
      )}
      {shown.length === 0 && !error && (data && !isSearching ? <Nothing list={list} /> : <Loading />)}
    </div>
  );
}

function Nothing({ list }: { list: ShipmentList }) {
  return (
    <p className="py-12 text-center text-slate-600">
      {list === 'delivered' ? 'No delivered shipments found.' : 'No shipment history found.'}
    </p>
  );
}
