/*
 * Draws the bar above the invoices: the search box, the choices, and the buttons to clear, refresh
 * and export. Its state comes from useInvoices, apart from whether an export is running. The box
 * shows what is typed, while the list and the export go by the filter, whose search follows the
 * typing once it has settled, or through searchNow on Enter.
 */
import { FileSpreadsheet, RefreshCw } from 'lucide-react';
import { countText } from '#app/billing/count-text.ts';
import { DayRangeFields } from '#app/billing/page/day-range-fields.tsx';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { exportSalesRegister } from './export-sales-register.ts';
import { GST_TYPES } from './invoice-filter.ts';
import type { useInvoices } from './use-invoices.ts';

type InvoiceFiltersProps = {
  /**
   * The whole result of the hook, typed from the hook itself, so that a change there is checked
   * here as well.
   */
  invoices: ReturnType<typeof useInvoices>;
  /** How many are shown, once that is known. */
  count: number | undefined;
};

/**
 * This count is the number of invoices shown. The one that FilterBar gets is another: how many of
 * the three choices are set, so a from day and a GST type make 2. The search is not part of it.
 */
export function InvoiceFilters({ invoices, count }: InvoiceFiltersProps) {
  const { list, filter, typed, setTyped, searchNow, choose, clearChoice } = invoices;
  // Follows the export alone. Sendings by WhatsApp are tracked in InvoicesTab, so neither makes
  // the buttons of the other busy.
  const { run, isBusy } = useBusy();
  // The three that Clear empties. The button is there only while one of them is set, and what is
  // typed in the search stays.
  const { from, to, gstType } = filter;
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search invoices"
          placeholder="Search invoice #, customer, phone…"
          value={typed}
          onChange={setTyped}
          onEnter={searchNow}
        />
      }
      count={[from, to, gstType].filter(Boolean).length}
      end={
        <>
          {(from || to || gstType) && (
            <Button boxes="cleared" onClick={clearChoice}>
              Clear
            </Button>
          )}
          <Button onClick={() => list.reload()}>
            <RefreshCw className={classNames('size-4', list.isReloading && 'animate-spin')} aria-hidden />
            Refresh
          </Button>
          <Button busy={isBusy()} onClick={() => run('report', () => exportSalesRegister(filter))}>
            <FileSpreadsheet className="size-4" aria-hidden />
            Excel Report
          </Button>
          {count !== undefined && (
            <span className="self-center text-slate-500 tabular-nums">{countText(count, 'invoice')}</span>
          )}
        </>
      }
    >
      <DayRangeFields range={filter} onChange={choose} />
      <div className="w-44 phone:col-span-full phone:w-auto">
        <MobileSelect
          className="field-box"
          ariaLabel="GST type"
          placeholder="All customers"
          options={GST_TYPES}
          value={gstType}
          onChange={(choice) => choose({ gstType: choice })}
        />
      </div>
    </FilterBar>
  );
}
