/*
 * Puts together the page of courier charges: the choice of month, refresh, upload, the sums and
 * the list. One hook holds the month, the loaded charges and the texts being typed; the tab joins
 * each shipment with its own text and saving state and hands these down as rows. Typing and saving
 * come back up through the callbacks type and save. Refresh and a finished import both load the
 * same charges again.
 */
import { RefreshCw } from 'lucide-react';
import { useState } from 'react';
import { MonthInput } from '#app/foundation/ui/boxes/month-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { ChargeCards } from './charge-cards.tsx';
import { ChargeTable } from './charge-table.tsx';
import { ChargeTotals } from './charge-totals.tsx';
import { ChargesUpload } from './charges-upload.tsx';
import { useCourierCharges } from './use-courier-charges.ts';

/** What couriers charged in a month, beside what customers paid for it. */
export function CourierChargesTab({ isOpen }: { isOpen: boolean }) {
  // The hook runs even while the tab is closed, because hooks can't be called conditionally;
  // isOpen only holds back the loading. Typed texts therefore outlast a closed tab as long as this
  // component stays mounted.
  const { month, setMonth, charges, typed, type, save, isSaving } = useCourierCharges(isOpen);
  const { data, error, isReloading, reload } = charges;
  // Starts from an empty list until there is data. Only the shown part is drawn, 50 being the step
  // given to the list.
  const { shown, end } = useGrowingList(data?.rows ?? [], month, 50);
  // Both take the same props. Changing from one to the other builds every row anew, but what was
  // typed survives, as it is held by the hook above them.
  const List = usePhoneLayout() ? ChargeCards : ChargeTable;
  // Counts the whole month and not just the rows drawn. It is also 0 before anything has loaded,
  // so the text for an empty month checks for data as well.
  const count = data?.rows.length ?? 0;

  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-2">
        <MonthChoice month={month} onChange={setMonth} />
        <Button onClick={reload}>
          <RefreshCw className={classNames('size-4', isReloading && 'animate-spin')} aria-hidden /> Refresh
        </Button>
        <ChargesUpload onImported={reload} />
        <span role="status" className="ml-auto text-slate-600 tabular-nums">
          {data && `${count} ${count === 1 ? 'shipment' : 'shipments'}`}
        </span>
      </div>
      <ChargeTotals totals={data?.totals} />
      <FailedLoad loads={{ 'the courier charges': charges }} />
      {!data && !error && <Loading />}
      {data && count === 0 && (
        <p className="py-12 text-center text-slate-600">No dispatched shipments found for this month.</p>
      )}
      {count > 0 && (
        <List
          end={end}
          rows={shown.map((shipment) => ({
            shipment,
            typed: typed[shipment.shipmentId],
            isSaving: isSaving(shipment.shipmentId),
            onType: type,
            onSave: save,
          }))}
        />
      )}
    </div>
  );
}

/** Emptied to type another month, the box leaves the list as it is, and has its month again when it is left. */
function MonthChoice({ month, onChange }: { month: string; onChange: (month: string) => void }) {
  // While this is true the box shows nothing, though the month itself hasn't changed.
  const [isEmptied, setIsEmptied] = useState(false);
  return (
    <div className="w-40">
      <MonthInput
        aria-label="Month"
        className="field-box"
        value={isEmptied ? '' : month}
        onChange={(next) => {
          // An emptied box sets only the flag, and a full month such as "2025-04" clears it and is
          // passed on. Without the flag the old month would jump back into the box as soon as it
          // was emptied.
          setIsEmptied(next === '');
          if (next) onChange(next);
        }}
        onBlur={() => setIsEmptied(false)}
      />
    </div>
  );
}
