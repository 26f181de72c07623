import type { FormEvent } from 'react';
import { CalcCard, CalcField, CalcInput, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { ChoiceField } from '#app/catalog/rate-calculator/reverse/detail-fields.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { papersOf } from './calendar-job.ts';
import { CalendarResults } from './calendar-results.tsx';
import { useCalendarQuote } from './use-calendar-quote.ts';

const NO_PAPER = 'No Maplitho/Art paper rate for this sheet size. Please update the Rates module.';

/** Prices calendars. A tab of its own shows it, and the main form for the product "Calendar". */
export function CalendarForm() {
  const { isAdminView, masterMultiplier = '', calendar, calendarOptions } = useCalculator();
  const { options } = calendarOptions;
  const { job, change, ...quote } = useCalendarQuote();
  const papers = papersOf(options, job.size);
  const submit = (event: FormEvent) => {
    event.preventDefault();
    quote.calculate();
  };
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <form onSubmit={submit} className="flex min-w-0 flex-col gap-4">
        <p className="text-slate-600">
          📌 Paper, plate and printing rates come from the Rates tab · tinning from Calendar → Tinning Rates · no
          wastage.
        </p>
        <CalcCard title="📅 Calendar">
          <div className="grid items-end gap-3 desk:grid-cols-2">
            <CalcField label="Customer Name">
              {(box) => (
                <CalcInput
                  {...box}
                  placeholder="e.g. Lakeview Stationers"
                  value={job.customer}
                  onChange={({ target }) => quote.setCustomer(target.value)}
                />
              )}
            </CalcField>
            <CalcField label="Quantity">
              {(box) => (
                <CalcNumber {...box} step={1} value={job.quantity} onChange={(quantity) => change({ quantity })} />
              )}
            </CalcField>
            <ChoiceField
              label="Calendar Size"
              value={job.size}
              options={(options?.sizes ?? []).map(({ value, label, printingPaper }) => ({
                value,
                label: `${label} (prints on ${printingPaper})`,
              }))}
              onChange={(size) => change({ size })}
            />
            {papers.length > 0 ? (
              <ChoiceField
                label="Paper Quality / GSM"
                value={job.paper}
                options={papers}
                onChange={(paper) => change({ paper })}
              />
            ) : (
              <CalcField label="Paper Quality / GSM">
                {(box) => (
                  <output {...box} className="text-slate-600">
                    {calendarOptions.error ?? (options ? NO_PAPER : 'Loading options…')}
                  </output>
                )}
              </CalcField>
            )}
            <ChoiceField
              label="Pages"
              value={job.pages}
              options={options?.pages ?? []}
              onChange={(pages) => change({ pages })}
            />
            <ChoiceField
              label="Tinning (compulsory)"
              value={job.tinning}
              options={options?.tinning ?? []}
              onChange={(tinning) => change({ tinning })}
            />
            {isAdminView && (
              <CalcField
                label={`Multiplier (×) for quotation — Default from master: ×${masterMultiplier}`}
                className="desk:col-span-2"
              >
                {(box) => (
                  <CalcNumber
                    {...box}
                    step={0.01}
                    placeholder={String(masterMultiplier)}
                    value={job.multiplier}
                    onChange={(multiplier) => change({ multiplier })}
                  />
                )}
              </CalcField>
            )}
          </div>
          <div className="flex gap-3">
            <Button type="submit" tone="primary" className="min-h-11 flex-1" busy={quote.isCalculating}>
              {quote.isCalculating ? 'Calculating…' : '🧮 Calculate Cost'}
            </Button>
            <Button className="min-h-11" onClick={quote.reset}>
              Reset
            </Button>
          </div>
          {calendar.error && (
            <p role="alert" className="rounded-lg border border-red-200 bg-red-50 px-3 py-2 text-red-800">
              ⚠ {calendar.error}
            </p>
          )}
        </CalcCard>
      </form>
      <CalendarResults isSaving={quote.isSaving} onUse={quote.addToQuotation} />
    </div>
  );
}
