import { useState } from 'react';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { type PricedQuote, saveQuotation } from './history/save-quotation.ts';
import type { Quotation, QuoteResult } from './records.ts';

/** What came of the last calculation of a form. */
type Outcome<Inputs> = {
  /** What the price was asked for with. */
  asked: Inputs | null;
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

const NOTHING: Outcome<never> = {
  asked: null,
  pending: null,
  result: null,
  error: null,
  quotation: null,
  isSaving: false,
  isSaved: false,
};

/**
 * Asks the service for prices and makes quotations of them. What arrives late is shown only beside its own: a
 * quotation beside the price that it was made from, a price while its calculation was not given up.
 *
 * The form can change meanwhile: `isOutcomeOf` tells whether all this belongs to what it holds now.
 */
export function useCalculation<Inputs extends object>(
  mode: 'reverse' | 'calendar',
  failureText: (answer: FailedAnswer) => string | null,
) {
  const [{ pending, ...outcome }, setOutcome] = useState<Outcome<Inputs>>(NOTHING);
  const isGone = useIsGone();

  const runCalculation = async (inputs: Inputs): Promise<QuoteResult | null> => {
    const own = Symbol(mode);
    setOutcome({ ...NOTHING, asked: inputs, pending: own });
    const answer = await request<QuoteResult | null>(`/rate-calculator/${mode}`, {
      json: inputs,
      isForAnswer: true,
      on401: 'refuse',
    });
    // Also a good answer can be without a price.
    const result = answer.ok && readAmount(answer.body?.total) !== null ? answer.body : null;
    const error = answer.ok ? (result ? null : 'Calculation failed.') : failureText(answer);
    setOutcome((current) => (current.pending === own ? { ...NOTHING, asked: inputs, result, error } : current));
    return result;
  };

  const makeQuotation = async (quote: PricedQuote): Promise<void> => {
    const complete = (changes: Partial<Outcome<Inputs>>) =>
      setOutcome((current) => (current.result === quote.result ? { ...current, ...changes } : current));
    const earlier = outcome.result === quote.result ? outcome.quotation : null;
    complete({ isSaving: true });
    const isSaved = await saveQuotation(quote, earlier, (quotation) => complete({ quotation }));
    complete({ isSaving: false, isSaved });
    // Whoever is still there can press again.
    if (!isSaved && isGone())
      showMessage("It couldn't be added to the history.", { title: `Quotation: ${quote.product}` });
  };

  return {
    ...outcome,
    isOutcomeOf: (inputs: Inputs) => JSON.stringify(outcome.asked) === JSON.stringify(inputs),
    isCalculating: pending !== null,
    runCalculation,
    makeQuotation,
    clear: () => setOutcome(NOTHING),
    /** Answers inputs that needn't be sent to know that they have no price. */
    refuse: (asked: Inputs, error: string) => setOutcome({ ...NOTHING, asked, error }),
    clearError: () => setOutcome((current) => ({ ...current, error: null })),
    /** An error stays, and a price on its way still comes. */
    clearPrice: () => setOutcome(({ asked, pending, error }) => ({ ...NOTHING, asked, pending, error })),
  };
}
