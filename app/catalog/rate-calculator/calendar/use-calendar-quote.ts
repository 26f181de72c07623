import { useState } from 'react';
import type { CalendarOptions } from '#app/catalog/rate-calculator/records.ts';
import { useCalculation } from '#app/catalog/rate-calculator/use-calculation.ts';
import type { FailedAnswer } from '#app/foundation/service/request.ts';
import {
  type CalendarJob,
  calendarParams,
  calendarProblem,
  calendarRequest,
  FIRST_CALENDAR_JOB,
  paperFor,
} from './calendar-job.ts';

/** The calendar form with its price. Both tabs that show the form share them. */
export function useCalendarQuote(options: CalendarOptions | null) {
  const [kept, setKept] = useState(FIRST_CALENDAR_JOB);
  const job: CalendarJob = { ...kept, paper: paperFor(options, kept.size, kept.paper) };
  const inputs = calendarRequest(job);
  const { runCalculation, makeQuotation, refuse, isOutcomeOf, ...outcome } = useCalculation<typeof inputs>(
    'calendar',
    quoteFailure,
  );
  const { asked, result, clear } = outcome;
  // Each change of the job takes its price away, also that of a paper which went from the list. The customer changes none.
  if (asked && !isOutcomeOf({ ...inputs, customer: asked.customer })) clear();
  return {
    ...outcome,
    job,
    /** Ties a control to one entry of the job. */
    field: <Name extends keyof CalendarJob>(name: Name) => ({
      value: job[name],
      onChange: (value: CalendarJob[Name]) => setKept({ ...job, [name]: value }),
    }),
    reset: () => {
      clear();
      setKept(FIRST_CALENDAR_JOB);
    },
    calculate: () => {
      const problem = calendarProblem(job);
      if (problem) refuse(inputs, problem);
      else runCalculation(inputs);
    },
    addToQuotation: () => {
      if (!result?.calendar) return;
      const { qty } = result.calendar;
      const inputParams = calendarParams(job, result);
      makeQuotation({ calcType: 'calendar', inputParams, result, product: 'Calendar', qty });
    },
  };
}

function quoteFailure({ failure, message, status }: FailedAnswer): string {
  if (failure) return 'Calculation failed — check your connection.';
  return message || `Calculation failed (HTTP ${status}).`;
}
