import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { AddRatesBar } from './add-rates-bar.tsx';
import { AgencyRatesHelp } from './agency-rates-help.tsx';
import { RatesGrid } from './rates-grid.tsx';
import { type AgencyRates, useAgencyRates } from './use-agency-rates.ts';

/** What sales agents who work as agencies pay the business, by product and quantity. */
export function AgencyRatesTab({ isOpen }: { isOpen: boolean }) {
  const rates = useAgencyRates(isOpen);
  return (
    <div className="flex flex-col gap-4">
      <AgencyRatesHelp />
      <AddRatesBar rates={rates} />
      {rates.error && <LoadFailure rates={rates} />}
      <Grid rates={rates} />
    </div>
  );
}

function Grid({ rates }: { rates: AgencyRates }) {
  const { table, error } = rates;
  if (!table) return error ? null : <p className="py-10 text-center text-slate-500">Loading…</p>;
  if (table.rows.length > 0) return <RatesGrid table={table} rates={rates} />;
  return (
    <div className="py-10 text-center text-slate-500">
      <p className="font-medium text-slate-700">No products added yet</p>
      <p>Type a product code above to add the first row.</p>
    </div>
  );
}

function LoadFailure({ rates: { table, error, isReloading, reload } }: { rates: AgencyRates }) {
  const sentence = table
    ? "Couldn't reload the agency rates; these are the earlier ones."
    : "Couldn't load the agency rates.";
  return (
    <Notice
      tone="error"
      actions={
        <Button small busy={isReloading} onClick={() => reload()}>
          Try again
        </Button>
      }
    >
      {sentence} {error?.message}
    </Notice>
  );
}
