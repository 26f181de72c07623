/*
 * Puts the tab together around a single call of useAgencyRates, whose result the bar, the failure
 * notice and the grid all share, so that an addition made in the bar shows in the grid after the
 * reload.
 */
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { AddRatesBar } from './add-rates-bar.tsx';
import { AgencyRatesHelp } from './agency-rates-help.tsx';
import { RatesColumns, RatesGrid } from './rates-grid.tsx';
import { useAgencyRates } from './use-agency-rates.ts';

/** What sales agents who work as agencies pay the business, by product and quantity. */
export function AgencyRatesTab({ isOpen }: { isOpen: boolean }) {
  const rates = useAgencyRates(isOpen);
  const { data: table, isLoading } = rates;
  // A missing table and an empty one are told apart: without data neither the hint nor the grid is
  // drawn, while a table with no rows gets the hint, even if it has quantity columns already.
  return (
    <div className="flex flex-col gap-4">
      <AgencyRatesHelp />
      <AddRatesBar rates={rates} />
      <FailedLoad loads={{ 'the agency rates': rates }} />
      {isLoading && <p className="py-10 text-center text-slate-500">Loading…</p>}
      {table?.rows.length === 0 && (
        <div className="py-10 text-center text-slate-500">
          <p className="font-medium text-slate-700">No products added yet</p>
          <p>Type a product code above to add the first row.</p>
        </div>
      )}
      {table && table.rows.length > 0 && (
        <>
          <RatesColumns table={table} rates={rates} />
          <RatesGrid table={table} rates={rates} />
        </>
      )}
    </div>
  );
}
