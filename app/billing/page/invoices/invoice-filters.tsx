import { FileSpreadsheet, RefreshCw } from 'lucide-react';
import { countText } from '#app/billing/count-text.ts';
import { DayRangeFields } from '#app/billing/page/day-range-fields.tsx';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { SearchBox } from '#app/foundation/ui/search-box.tsx';
import { exportSalesRegister } from './export-sales-register.ts';
import { GST_TYPES } from './invoice-filter.ts';
import type { useInvoices } from './use-invoices.ts';

type InvoiceFiltersProps = {
  invoices: ReturnType<typeof useInvoices>;
  /** How many are shown, once that is known. */
  count: number | undefined;
};

export function InvoiceFilters({ invoices, count }: InvoiceFiltersProps) {
  const { list, filter, typed, setTyped, searchNow, choose, clearChoice } = invoices;
  const { run, isBusy } = useBusy();
  const hasChoice = Boolean(filter.from || filter.to || filter.gstType);
  return (
    <div className="flex flex-wrap items-end gap-3 phone:gap-2">
      <div className="min-w-0 max-w-md flex-1 basis-80 phone:max-w-none phone:basis-full">
        <SearchBox
          label="Search invoices"
          placeholder="Search invoice #, customer, phone…"
          value={typed}
          onChange={setTyped}
          onEnter={searchNow}
        />
      </div>
      <DayRangeFields range={filter} onChange={choose} />
      <div className="w-44 phone:w-full">
        <MobileSelect
          className="field-box"
          ariaLabel="GST type"
          placeholder="All customers"
          options={GST_TYPES}
          value={filter.gstType}
          onChange={(gstType) => choose({ gstType })}
        />
      </div>
      {hasChoice && <Button onClick={clearChoice}>Clear</Button>}
      <Button onClick={() => list.reload()}>
        <RefreshCw className={classNames('size-4', list.isReloading && 'animate-spin')} aria-hidden />
        Refresh
      </Button>
      <Button busy={isBusy()} onClick={() => run('report', () => exportSalesRegister(filter))}>
        {!isBusy() && <FileSpreadsheet className="size-4" aria-hidden />}
        Excel Report
      </Button>
      {count !== undefined && (
        <span className="min-h-9 content-center text-slate-500 tabular-nums phone:min-h-11">
          {countText(count, 'invoice')}
        </span>
      )}
    </div>
  );
}
