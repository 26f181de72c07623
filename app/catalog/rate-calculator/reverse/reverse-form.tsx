import { type ComponentType, type FormEvent, useSyncExternalStore } from 'react';
import { CALC_PRODUCTS } from '#app/catalog/rate-calculator/calc-products.ts';
import { CalcCard, CalcField, CalcInput } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { useCalculator, useKeptState } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { late } from '#app/foundation/ui/late.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { ChoiceField, type DetailsProps } from './detail-fields.tsx';
import { DiagnosticBagDetails } from './diagnostic-bag-details.tsx';
import { DotMatrixDetails } from './dot-matrix-details.tsx';
import { HandleBagDetails } from './handle-bag-details.tsx';
import { NonWovenDetails } from './non-woven-details.tsx';
import { KeychainDetails, PenDetails } from './numbered-details.tsx';
import { PpFileDetails } from './pp-file-details.tsx';
import { QuoteCard } from './quote-card.tsx';
import { FIRST_QUOTE_FORM, type QuoteForm, withProduct } from './quote-form.ts';
import { QuoteResults } from './quote-results.tsx';
import { SheetDetails } from './sheet-details.tsx';
import { StickerDetails } from './sticker-details.tsx';
import { useQuote } from './use-quote.ts';

const CalendarForm = late(
  async () => (await import('#app/catalog/rate-calculator/calendar/calendar-form.tsx')).CalendarForm,
);

const CALENDAR = 'calendar';

const PRODUCTS = [
  ...Object.entries(CALC_PRODUCTS).map(([value, { label }]) => ({ value, label })),
  { value: CALENDAR, label: 'Calendar' },
];

/** The products with fields of their own; all others are printed on press sheets. */
const DETAILS: Record<string, ComponentType<DetailsProps>> = {
  ppfile: PpFileDetails,
  diagnosticbag: DiagnosticBagDetails,
  nonwovenbag: NonWovenDetails,
  handlebag: HandleBagDetails,
  dotmatrixbill: DotMatrixDetails,
  keychain: KeychainDetails,
  pen: PenDetails,
  sticker: StickerDetails,
};

/**
 * The main form: what the customer wants, on the left, becomes a price and a quotation on the right.
 *
 * It stands only once the page is alive: in the first view it would lose what is typed so early, and show everybody the
 * staff's view.
 */
export function ReverseForm() {
  const isAlive = useSyncExternalStore(
    () => () => {},
    () => true,
    () => false,
  );
  return isAlive && <QuoteDesk />;
}

function QuoteDesk() {
  const { clearResults, reverse } = useCalculator();
  const [form, setForm] = useKeptState('reverse-form', FIRST_QUOTE_FORM);
  const { result, quotation, calculate } = useQuote(form);
  const change = (changes: Partial<QuoteForm>) => setForm((current) => ({ ...current, ...changes }));

  const chooseProduct = (product: string) => {
    setForm((current) => withProduct(current, product));
    reverse.setError(null);
    if (product === CALENDAR || form.product === CALENDAR) clearResults();
  };
  const productType = (
    <ChoiceField label="Product Type" value={form.product} options={PRODUCTS} onChange={chooseProduct} />
  );
  if (form.product === CALENDAR) {
    return (
      <div className="flex flex-col gap-4">
        <CalcCard title="📦 Product">{productType}</CalcCard>
        <CalendarForm />
      </div>
    );
  }

  const Details = DETAILS[form.product] ?? SheetDetails;
  const submit = (event: FormEvent) => {
    event.preventDefault();
    calculate();
  };
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <form onSubmit={submit} className="flex min-w-0 flex-col gap-4">
        <p className="text-slate-600">📌 Enter what your customer wants — costs and quote calculated automatically.</p>
        <CalcCard title="📦 Requirement">
          <div className="grid gap-3 desk:grid-cols-2">
            <CalcField label="Customer Name">
              {(box) => (
                <CalcInput
                  {...box}
                  placeholder="e.g. Lakeview Stationers"
                  value={form.customer}
                  onChange={({ target }) => change({ customer: target.value })}
                />
              )}
            </CalcField>
            {productType}
          </div>
        </CalcCard>
        <CalcCard title="🔢 Details">
          <FixedInfo product={form.product} />
          <Details form={form} change={change} />
          {reverse.error && <Notice tone="error">{reverse.error}</Notice>}
        </CalcCard>
        <QuoteCard form={form} />
      </form>
      <QuoteResults result={result} quotation={quotation} quantity={form.quantity} />
    </div>
  );
}

function FixedInfo({ product }: { product: string }) {
  const { fixedInfo } = CALC_PRODUCTS[product] ?? {};
  return fixedInfo ? <p className="text-slate-500">📐 {fixedInfo}</p> : null;
}
