/*
 * Lays out the main calculator: product and details on one side, the results on the other. The
 * chosen product in the shared calculator state steers everything: it selects the calendar form or
 * the quote desk, and within the desk the component for the details. Submitting the desk's form
 * starts the calculation, whose result or error comes back through the same state.
 */
import type { ComponentType, FormEvent } from 'react';
import { CALC_PRODUCTS } from '#app/catalog/rate-calculator/calc-products.ts';
import { CalcCard } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { ChoiceField, CustomerField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { RatesFailure } from '#app/catalog/rate-calculator/rates/rates-failure.tsx';
import { ResultsColumn, Revealed } from '#app/catalog/rate-calculator/results/results-column.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { DiagnosticBagDetails } from './diagnostic-bag-details.tsx';
import { DotMatrixDetails } from './dot-matrix-details.tsx';
import { HandleBagDetails } from './handle-bag-details.tsx';
import { NonWovenDetails } from './non-woven-details.tsx';
import { KeychainDetails, PenDetails } from './numbered-details.tsx';
import { PpFileDetails } from './pp-file-details.tsx';
import { QuoteCard } from './quote-card.tsx';
import { SheetDetails } from './sheet-details.tsx';
import { StickerDetails } from './sticker-details.tsx';

/**
 * Fetched by a dynamic import and not along with this module; the import is unpacked because late
 * is given the component itself, not the module.
 */
const QuoteResults = late(async () => (await import('./quote-results.tsx')).QuoteResults);
const CalendarForm = late(
  async () => (await import('#app/catalog/rate-calculator/calendar/calendar-form.tsx')).CalendarForm,
);

const CALENDAR = 'calendar';

/**
 * A product added to CALC_PRODUCTS appears in this list by itself, and gets the sheet fields
 * unless DETAILS names a component for it. The calendar is appended by hand and comes last.
 */
const PRODUCTS = [
  ...Object.entries(CALC_PRODUCTS).map(([value, { label }]) => ({ value, label })),
  { value: CALENDAR, label: 'Calendar' },
];

/** The products with fields of their own; all others are printed on press sheets. */
const DETAILS: Record<string, ComponentType> = {
  ppfile: PpFileDetails,
  diagnosticbag: DiagnosticBagDetails,
  nonwovenbag: NonWovenDetails,
  handlebag: HandleBagDetails,
  dotmatrixbill: DotMatrixDetails,
  keychain: KeychainDetails,
  pen: PenDetails,
  sticker: StickerDetails,
};

/** The main form: what the customer wants, on the left, becomes a price and a quotation on the right. */
export function ReverseForm() {
  // The product field is rendered in both branches; without it in the calendar form there would be
  // no way back to the other products.
  const isCalendar = useCalculator().reverse.form.product === CALENDAR;
  if (!isCalendar) return <QuoteDesk />;
  return (
    <CalendarForm>
      <CalcCard title="📦 Product">
        <ProductField />
      </CalcCard>
    </CalendarForm>
  );
}

function QuoteDesk() {
  const { reverse } = useCalculator();
  const { form, error } = reverse;
  // A product without an entry gives an empty object, so the info line is left out instead of the
  // lookup throwing.
  const { fixedInfo } = CALC_PRODUCTS[form.product] ?? {};
  const Details = DETAILS[form.product] ?? SheetDetails;
  // The submit button sits in QuoteCard inside this form, so a click on it and the Enter key both
  // arrive here. Without preventDefault the browser would send the form itself and reload the
  // page, losing what was typed.
  const submit = (event: FormEvent) => {
    event.preventDefault();
    reverse.calculate();
  };
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <form onSubmit={submit} className="flex min-w-0 flex-col gap-4">
        <p className="text-slate-600">📌 Enter what your customer wants — costs and quote calculated automatically.</p>
        <RatesFailure />
        <CalcCard title="📦 Requirement">
          <div className="grid gap-3 desk:grid-cols-2">
            <CustomerField {...reverse.field('customer')} />
            <ProductField />
          </div>
        </CalcCard>
        <CalcCard title="🔢 Details">
          {fixedInfo && <p className="text-slate-500">📐 {fixedInfo}</p>}
          <Boundary view={form.product}>
            <Details />
          </Boundary>
          {error && (
            <Revealed>
              <Notice tone="error">{error}</Notice>
            </Revealed>
          )}
        </CalcCard>
        <QuoteCard isCalculating={reverse.isCalculating} />
      </form>
      <ResultsColumn result={reverse.result} icon="🧮" hint="Fill details and click Calculate">
        <QuoteResults />
      </ResultsColumn>
    </div>
  );
}

function ProductField() {
  const { reverse, clearPrices } = useCalculator();
  const { product } = reverse.form;
  const choose = (next: string) => {
    reverse.chooseProduct(next);
    // Here product is still the one from before the change, since it was read at render. Prices
    // are therefore cleared on the way into the calendar and on the way out, while a change from
    // pads to envelope leaves them alone.
    if (next === CALENDAR || product === CALENDAR) clearPrices();
  };
  return <ChoiceField label="Product Type" value={product} options={PRODUCTS} onChange={choose} />;
}
