import type { Quotation, QuotationHistoryEntry, QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import { request } from '#app/foundation/service/request.ts';
import { buildQuotationText, cleanQuotationText, type QuoteParams } from './quotation-text.ts';
import { HISTORY_PATH } from './use-quotation-history.ts';

export type PricedQuote = {
  calcType: 'reverse' | 'calendar';
  /** What the price was asked for with. */
  inputParams: QuoteParams;
  result: QuoteResult;
  product: string;
  qty: number;
};

/**
 * Makes the numbered quotation of a price, shows it, and then writes it to the history. Tells whether the history has
 * it; the quotation itself never fails. One that was made of the price before keeps its number, and its one place there.
 */
export async function saveQuotation(
  quote: PricedQuote,
  earlier: Quotation | null,
  show: (quotation: Quotation) => void,
): Promise<boolean> {
  const { calcType, inputParams, result, product, qty } = quote;
  const isKnown = earlier ? await isInHistory(earlier.number) : false;
  if (isKnown !== false) return isKnown === true;

  const number = earlier?.number ?? (await nextQuotationNumber());
  const text = cleanQuotationText(buildQuotationText(number, quote));
  show({ number, text });

  const entry = {
    calcType,
    product,
    qty,
    customer: inputParams.customer ?? '',
    job: inputParams.job ?? '',
    breakdown: result.breakdown ?? [],
    subtotal: result.subtotal ?? 0,
    total: result.total ?? 0,
    perPiece: result.perPiece ?? result.perSticker ?? null,
    multiplier: result.multiplier ?? null,
    inputParams: { ...inputParams, quotationNumber: number, quotationText: text },
  };
  const wasDone = () => isInHistory(number);
  const answer = await request('/rate-calculator/history', { json: entry, on401: 'refuse', wasDone });
  return answer.ok;
}

/** Undefined when the history can't be read. */
async function isInHistory(number: string): Promise<boolean | undefined> {
  const answer = await request<QuotationHistoryEntry[]>(HISTORY_PATH, { on401: 'refuse' });
  if (!answer.ok || !Array.isArray(answer.body)) return undefined;
  return answer.body.some((entry) => entry?.inputParams?.quotationNumber === number);
}

/** Without an answer the clock gives the number, so that the customer on the phone still gets a quotation. */
async function nextQuotationNumber(): Promise<string> {
  const answer = await request<{ number?: string | number } | null>('/rate-calculator/next-quotation-number', {
    on401: 'refuse',
  });
  const number = answer.ok ? answer.body?.number : undefined;
  return String(number ?? Date.now().toString().slice(-6));
}
