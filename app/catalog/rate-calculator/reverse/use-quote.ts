import { saveQuotation } from '#app/catalog/rate-calculator/history/save-quotation.ts';
import type { Quotation, QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import { useCalculator, useKeptState } from '#app/catalog/rate-calculator/use-calculator.tsx';
import type { QuoteForm } from './quote-form.ts';
import { quoteRequest } from './quote-request.ts';

const NO_QUOTATIONS: ReadonlyMap<QuoteResult, Quotation> = new Map();

/** The last price of the form, and its quotation once that is made. */
export function useQuote(form: QuoteForm) {
  const { isAdminView, manualMultiplier, reverse, runCalculation } = useCalculator();
  // By their prices: a quotation may arrive when a newer price, or a calendar's, has the screen.
  const [quotations, setQuotations] = useKeptState('reverse-quotations', NO_QUOTATIONS);

  const calculate = async () => {
    const inputParams = quoteRequest(form, isAdminView ? manualMultiplier : null);
    const { product, qty } = inputParams;
    const result = await runCalculation('reverse', inputParams);
    if (!result) return;
    reverse.setResult(result);
    saveQuotation(
      { calcType: 'reverse', inputParams, result, product, qty },
      { show: (quotation) => setQuotations((made) => new Map(made).set(result, quotation)) },
    );
  };

  return {
    result: reverse.result,
    quotation: (reverse.result && quotations.get(reverse.result)) ?? null,
    calculate,
  };
}
