/*
 * Lets a user describe a calendar job and shows its results beside the form. The job, its error
 * and busy state and the actions come from useCalculator, which CalendarResults reads too, so
 * nothing is passed between the two and no state is kept here. The options load apart from the
 * job: until they arrive the lists are empty and the form cannot be submitted with its button.
 */
import type { FormEvent, ReactNode } from 'react';
import { CalcCard, CalcField, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { ChoiceField, CustomerField, MultiplierField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { papersOf } from './calendar-job.ts';
import { CalendarResults } from './calendar-results.tsx';

/**
 * Shown only when the options are there and the chosen size has no paper. A loading error goes
 * before it, and so does the notice that the options are still loading.
 */
const NO_PAPER = 'No Maplitho/Art paper rate for this sheet size. Please update the Rates module.';

/**
 * Prices calendars. A tab of its own shows it, and the main form for the product "Calendar", which puts the choice of
 * the product on top.
 */
export function CalendarForm({ children }: { children?: ReactNode }) {
  const { isAdminView, calendar, calendarOptions } = useCalculator();
  const { job, field, isCalculating, error } = calendar;
  const { options } = calendarOptions;
  // The label names the press paper as well: a size "A" that prints on "B" reads "A (prints on
  // B)". The value stays as it was, because papersOf finds the size by it.
  const sizes = (options?.sizes ?? []).map(({ value, label, printingPaper }) => ({
    value,
    label: `${label} (prints on ${printingPaper})`,
  }));
  // Worked out anew at each render, so the list follows the chosen size. An unknown size or
  // missing options give an empty list, which swaps the choice for a message.
  const papers = papersOf(options, job.size);
  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page again, losing what
    // was entered.
    event.preventDefault();
    calendar.calculate();
  };
  // The names given to field are those of CalendarJob. Outside the admin view the multiplier has
  // no box; while it is null, calendarRequest leaves it out.
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <form onSubmit={submit} className="flex min-w-0 flex-col gap-4">
        {children}
        <p className="text-slate-600">
          📌 Paper, plate and printing rates come from the Rates tab · tinning from Calendar → Tinning Rates · no
          wastage.
        </p>
        <CalcCard title="📅 Calendar">
          <div className="grid items-end gap-3 desk:grid-cols-2">
            <CustomerField {...field('customer')} />
            <CalcField label="Quantity">{(box) => <CalcNumber {...box} step={1} {...field('quantity')} />}</CalcField>
            <ChoiceField label="Calendar Size" options={sizes} {...field('size')} />
            {papers.length > 0 ? (
              <ChoiceField label="Paper Quality / GSM" options={papers} {...field('paper')} />
            ) : (
              <CalcField label="Paper Quality / GSM">
                {(box) => (
                  <output {...box} className="text-slate-600">
                    {calendarOptions.error ?? (options ? NO_PAPER : 'Loading options…')}{' '}
                    {calendarOptions.error && <LinkButton onClick={calendarOptions.reload}>Try again</LinkButton>}
                  </output>
                )}
              </CalcField>
            )}
            <ChoiceField label="Pages" options={options?.pages ?? []} {...field('pages')} />
            <ChoiceField label="Tinning (compulsory)" options={options?.tinning ?? []} {...field('tinning')} />
            {isAdminView && (
              <MultiplierField
                label="Multiplier (×) for quotation"
                className="desk:col-span-2"
                {...field('multiplier')}
              />
            )}
          </div>
          <div className="flex gap-3">
            <Button
              type="submit"
              tone="primary"
              className="min-h-11 flex-1"
              busy={isCalculating}
              // Until then it has no paper to reckon with.
              disabled={!options}
            >
              {isCalculating ? 'Calculating…' : '🧮 Calculate Cost'}
            </Button>
            <Button boxes="cleared" className="min-h-11" onClick={calendar.reset}>
              Reset
            </Button>
          </div>
          {error && (
            <p role="alert" className="rounded-lg border border-red-200 bg-red-50 px-3 py-2 text-red-800">
              ⚠ {error}
            </p>
          )}
        </CalcCard>
      </form>
      <CalendarResults />
    </div>
  );
}
