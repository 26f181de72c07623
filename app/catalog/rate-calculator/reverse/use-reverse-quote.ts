import { useState } from 'react';
import { useCalculation } from '#app/catalog/rate-calculator/use-calculation.ts';
import type { FailedAnswer } from '#app/foundation/service/request.ts';
import { FIRST_QUOTE_FORM, type QuoteForm, withProduct } from './quote-form.ts';
import { type QuoteRequest, quoteRequest } from './quote-request.ts';

/** The main form with its price. */
export function useReverseQuote() {
  const [form, setForm] = useState(FIRST_QUOTE_FORM);
  const { runCalculation, makeQuotation, isOutcomeOf, ...outcome } = useCalculation<QuoteRequest>(
    'reverse',
    quoteFailure,
  );
  const { asked } = outcome;
  const inputParams = quoteRequest(form);
  const change = (changes: Partial<QuoteForm>) => setForm((current) => ({ ...current, ...changes }));
  return {
    ...outcome,
    /** Only beside the job that was refused, whomever it is for. */
    error: asked && isOutcomeOf({ ...inputParams, customer: asked.customer }) ? outcome.error : null,
    /** The form was changed since the price was asked for. */
    isEarlier: !isOutcomeOf(inputParams),
    form,
    change,
    /** Ties a control to one entry of the form: `<NumberField label="GSM" {...field('bagGsm')} />`. */
    field: <Name extends keyof QuoteForm>(name: Name) => ({
      value: form[name],
      onChange: (value: QuoteForm[Name]) => change({ [name]: value }),
    }),
    chooseProduct: (product: string) => {
      setForm((current) => withProduct(current, product));
      outcome.clearError();
    },
    calculate: async () => {
      const { product, qty } = inputParams;
      const result = await runCalculation(inputParams);
      if (result) makeQuotation({ calcType: 'reverse', inputParams, result, product, qty });
    },
  };
}

/** Only a message that is one text is shown. The problem bar tells that the service wasn't reached. */
function quoteFailure({ status, body }: FailedAnswer): string | null {
  if (status === null) return null;
  const message = (body as { message?: unknown } | null)?.message;
  return typeof message === 'string' && message ? message : 'Calculation failed.';
}
