import { useState } from 'react';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { type PricedQuote, saveQuotation } from './history/save-quotation.ts';
import type { Quotation, QuoteResult } from './records.ts';

/** What came of the last calculation of a form. */
type Outcome = {
  /** The calculation whose answer is awaited. */
  pending: symbol | null;
  result: QuoteResult | null;
  error: string | null;
  /** Made from `result`, once it has its number. */
  quotation: Quotation | null;
  isSaving: boolean;
  /** The quotation is in the history. */
  isSaved: boolean;
};

const NOTHING: Outcome = {
  pending: null,
  result: null,
  error: null,
  quotation: null,
  isSaving: false,
  isSaved: false,
};

export type FailedAnswer = Extract<Answer<unknown>, { ok: false }>;

/**
 * Asks the service for prices and makes quotations of them. What arrives late is shown only beside its own: a
 * quotation beside the price that it was made from, a price while its calculation was not given up.
 */
export function useCalculation(mode: 'reverse' | 'calendar', failureText: (answer: FailedAnswer) => string | null) {
  const [{ pending, ...outcome }, setOutcome] = useState(NOTHING);

  const runCalculation = async (body: object): Promise<QuoteResult | null> => {
    const own = Symbol(mode);
    setOutcome({ ...NOTHING, pending: own });
    const answer = await request<QuoteResult>(`/rate-calculator/${mode}`, { json: body, on401: 'refuse' });
    const result = answer.ok ? answer.body : null;
    const error = answer.ok ? null : failureText(answer);
    setOutcome((current) => (current.pending === own ? { ...NOTHING, result, error } : current));
    return result;
  };

  const makeQuotation = async (quote: PricedQuote): Promise<void> => {
    const complete = (changes: Partial<Outcome>) =>
      setOutcome((current) => (current.result === quote.result ? { ...current, ...changes } : current));
    complete({ isSaving: true });
    const isSaved = await saveQuotation(quote, (quotation) => complete({ quotation }));
    complete({ isSaving: false, isSaved });
  };

  return {
    ...outcome,
    isCalculating: pending !== null,
    runCalculation,
    makeQuotation,
    clear: () => setOutcome(NOTHING),
    setError: (error: string | null) => setOutcome((current) => ({ ...current, error })),
    /** An error stays, and a price on its way still comes. */
    clearPrice: () => setOutcome(({ pending, error }) => ({ ...NOTHING, pending, error })),
  };
}
