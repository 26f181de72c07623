import { useState } from 'react';
import { saveQuotation } from '#app/catalog/rate-calculator/history/save-quotation.ts';
import type { QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import { type QuotationTicket, useCalculator, useKeptState } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { type Answer, request } from '#app/foundation/service/request.ts';
import {
  type CalendarJob,
  calendarParams,
  calendarProblem,
  calendarRequest,
  FIRST_CALENDAR_JOB,
  paperFor,
} from './calendar-job.ts';

type Work = 'calculation' | 'saving';

/** The calendar form with its price. Both tabs that show the form share them. */
export function useCalendarQuote() {
  const { isAdminView, calendarOptions, calendar, changeCalendar, clearResults, startQuotation } = useCalculator();
  const { options } = calendarOptions;
  const [kept, setKept] = useKeptState('calendar-job', FIRST_CALENDAR_JOB);
  const job: CalendarJob = { ...kept, paper: paperFor(options, kept.size, kept.paper) };

  // Work whose ticket is out of date was given up, as when the inputs changed: nothing waits for its answer.
  const [work, setWork] = useState<{ kind: Work; ticket: QuotationTicket } | null>(null);
  const isAtWork = (kind: Work) => work?.kind === kind && work.ticket.isCurrent();
  const start = (kind: Work): QuotationTicket => {
    const ticket = startQuotation();
    setWork({ kind, ticket });
    return ticket;
  };
  /** Tells whether what came of the work still counts. */
  const finish = (ticket: QuotationTicket): boolean => {
    setWork((current) => (current?.ticket === ticket ? null : current));
    return ticket.isCurrent();
  };

  const calculate = async () => {
    clearResults();
    const problem = calendarProblem(job);
    if (problem) {
      changeCalendar({ error: problem });
      return;
    }
    const ticket = start('calculation');
    const answer = await request<QuoteResult>('/rate-calculator/calendar', {
      json: calendarRequest(job, isAdminView),
      on401: 'refuse',
    });
    if (!finish(ticket)) return;
    changeCalendar(answer.ok ? { result: answer.body } : { error: failureText(answer) });
  };

  const addToQuotation = async () => {
    const { result } = calendar;
    if (!result?.calendar) return;
    const ticket = start('saving');
    changeCalendar({ isAdded: true });
    const { qty } = result.calendar;
    const inputParams = calendarParams(job, result);
    const isInHistory = await saveQuotation(
      { calcType: 'calendar', inputParams, result, product: 'Calendar', qty },
      ticket,
    );
    if (finish(ticket) && !isInHistory) changeCalendar({ isAdded: false });
  };

  return {
    job,
    /** Takes the price away, which was for another job. */
    change: (changes: Partial<Omit<CalendarJob, 'customer'>>) => {
      clearResults();
      setKept({ ...job, ...changes });
    },
    setCustomer: (customer: string) => setKept({ ...job, customer }),
    reset: () => {
      clearResults();
      setKept(FIRST_CALENDAR_JOB);
    },
    calculate,
    isCalculating: isAtWork('calculation'),
    addToQuotation,
    isSaving: isAtWork('saving'),
  };
}

function failureText(answer: Extract<Answer<unknown>, { ok: false }>): string {
  if (answer.failure) return 'Calculation failed — check your connection.';
  return answer.message || `Calculation failed (HTTP ${answer.status}).`;
}
