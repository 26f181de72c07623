/*
 * Draws the bar above the shipments, with which a person narrows, refreshes and syncs them. It
 * keeps no state of its own: values come from the history object, and changes go back through it
 * or through the shared actions. Each filter control hands changeFilter just the field that it
 * changes. The report upload gets the shipments' reload, so that the list can be fetched again
 * once parcels are marked delivered.
 */
import { RefreshCw } from 'lucide-react';
import { PARCEL_STATUS_OPTIONS } from '#app/business/parcels/parcel-status.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { ReportUpload } from './delivered-report/report-upload.tsx';
import type { useHistory } from './use-history.ts';
import type { ShipmentActions } from './use-shipment-actions.ts';

/**
 * The empty value stands for no filter. It is falsy, and the checks on filter.parcelStatus below
 * rely on that: the count stays 0 and the box keeps its plain look. The other entries come from
 * the status table, so a status added there can be filtered here without a change.
 */
const PARCEL_FILTERS = [
  { value: '', label: 'All parcel statuses' },
  ...Object.entries(PARCEL_STATUS_OPTIONS).map(([value, { label }]) => ({ value, label })),
];

/**
 * Taken from the hook's own return type, so a field renamed in useHistory fails to compile here.
 */
type HistoryToolsProps = { history: ReturnType<typeof useHistory>; actions: ShipmentActions };

export function HistoryTools({ history, actions }: HistoryToolsProps) {
  // The count takes its number from shown but waits for shipments.data, so that "0 shipments"
  // doesn't stand there before the first load is in. One row gives "1 shipment", any other number
  // the plural.
  const { filter, changeFilter, searchNow, refresh, shipments, shown } = history;
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search shipments"
          placeholder="Search order, customer, courier, tracking…"
          value={filter.search}
          onChange={(search) => changeFilter({ search })}
          onEnter={searchNow}
        />
      }
      count={filter.parcelStatus ? 1 : 0}
      end={
        <>
          <Button onClick={refresh}>
            <RefreshCw className={classNames('size-4', shipments.isReloading && 'animate-spin')} aria-hidden /> Refresh
          </Button>
          <Button
            title="Sync the live status from Bigship and Fship for every shipment still on its way"
            busy={actions.isSyncingAll}
            busyText="Syncing…"
            onClick={actions.syncAll}
          >
            🔄 Sync All Couriers
          </Button>
          <ReportUpload onDelivered={shipments.reload} />
          <span role="status" className="self-center text-slate-600 tabular-nums">
            {shipments.data && `${shown.length} ${shown.length === 1 ? 'shipment' : 'shipments'}`}
          </span>
        </>
      }
    >
      <MobileSelect
        ariaLabel="Filter by parcel status"
        placeholder="Parcel status"
        value={filter.parcelStatus}
        options={PARCEL_FILTERS}
        onChange={(parcelStatus) => changeFilter({ parcelStatus })}
        className={classNames(
          'field-box w-auto native:min-h-11 phone:w-full',
          filter.parcelStatus && 'border-indigo-600 bg-indigo-50 font-medium text-indigo-900',
        )}
      />
    </FilterBar>
  );
}
