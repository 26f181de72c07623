import { useState } from 'react';
import type { CalendarOptions } from '#app/catalog/rate-calculator/records.ts';
import { type FailedAnswer, useCalculation } from '#app/catalog/rate-calculator/use-calculation.ts';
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
  const { runCalculation, makeQuotation, ...outcome } = useCalculation('calendar', failureText);
  const { result, clear } = outcome;
  return {
    ...outcome,
    job,
    /** Ties a control to one entry of the job. All but the customer take the price away, which was for another job. */
    field: <Name extends keyof CalendarJob>(name: Name) => ({
      value: job[name],
      onChange: (value: CalendarJob[Name]) => {
        if (name !== 'customer') clear();
        setKept({ ...job, [name]: value });
      },
    }),
    reset: () => {
      clear();
      setKept(FIRST_CALENDAR_JOB);
    },
    calculate: () => {
      const problem = calendarProblem(job);
      clear();
      if (problem) outcome.setError(problem);
      else runCalculation(calendarRequest(job));
    },
    addToQuotation: () => {
      if (!result?.calendar) return;
      const { qty } = result.calendar;
      const inputParams = calendarParams(job, result);
      makeQuotation({ calcType: 'calendar', inputParams, result, product: 'Calendar', qty });
    },
  };
}

function failureText({ failure, message, status }: FailedAnswer): string {
  if (failure) return 'Calculation failed — check your connection.';
  return message || `Calculation failed (HTTP ${status}).`;
}
