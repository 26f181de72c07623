/*
 * Lets the user choose a month and shows what it cost. The month drives the tracker, whose summary
 * feeds the figures; salary tagging is built on that same tracker and opens its dialog whenever it
 * has a subject. The dialog stands outside the loading branch, so a reload of the figures doesn't
 * take it away.
 */
import { useState } from 'react';
import { formatDate, indiaToday } from '#app/foundation/text/dates.ts';
import { MonthInput } from '#app/foundation/ui/boxes/month-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { MonthFigures } from './month-figures.tsx';
import { SalaryMatchDialog } from './salary-match-dialog.tsx';
import { monthText } from './salary-subject.ts';
import { useExpenseTracker } from './use-expense-tracker.ts';
import { useSalaryTagging } from './use-salary-tagging.ts';

/** What a month has cost, and how much of it is paid. */
export function ExpenseTrackerTab({ isOpen }: { isOpen: boolean }) {
  // The first seven characters of a date such as 2025-06-14 are its month, 2025-06, the form used
  // for months throughout this tab.
  const [month, setMonth] = useListView('expense month', indiaToday().slice(0, 7));
  // An emptied box leaves the figures as they are.
  const [isEmptied, setIsEmptied] = useState(false);
  const tracker = useExpenseTracker(month, isOpen);
  // May be absent, or belong to another month than the chosen one. In the second case a heading
  // names the month the figures are really of.
  const { summary } = tracker;
  const tagging = useSalaryTagging(tracker);
  // Called here because MonthFigures is taken away during loading; state held by this component
  // outlasts that.
  const look = useCompactSwitch();
  return (
    <div className="flex flex-col gap-4">
      <div className="flex items-end justify-between gap-x-6 gap-y-3 phone:flex-col phone:items-stretch">
        <p className="max-w-3xl text-slate-600">
          Shows what expense <strong>belongs to</strong> this month — e.g. June salary paid in July still counts as
          June's expense — split into what's actually been paid vs still owed.
        </p>
        <Field label="Month" className="w-44 shrink-0 phone:w-full">
          {(box) => (
            <MonthInput
              {...box}
              className="field-box"
              value={isEmptied ? '' : month}
              onChange={(chosen) => {
                // Emptying the box sets only the flag, so the box looks empty while the month, and
                // with it the figures, stays. Choosing a month clears the flag and moves the month
                // on.
                setIsEmptied(chosen === '');
                if (chosen) setMonth(chosen);
              }}
            />
          )}
        </Field>
      </div>
      {tracker.isLoading ? (
        <Loading />
      ) : (
        <>
          <FailedLoad loads={{ [`the expenses of ${monthName(month)}`]: tracker }} />
          {summary && monthText(summary) !== month && (
            <h2 className="font-semibold text-lg">{monthName(monthText(summary))}</h2>
          )}
          {summary ? (
            <MonthFigures summary={summary} look={look} tagging={tagging} />
          ) : (
            <p className="py-12 text-center text-slate-500">No data.</p>
          )}
        </>
      )}
      {tagging.subject && <SalaryMatchDialog subject={tagging.subject} tagging={tagging} />}
    </div>
  );
}

/**
 * The formatter is given a full date, so the first day is added: 2025-06 becomes 2025-06-01, of
 * which month and year are shown.
 */
function monthName(month: string): string {
  return formatDate(`${month}-01`, 'month year');
}
