import { CALC_PRODUCTS, PARENT_SHEET_SIZES } from '#app/catalog/rate-calculator/calc-products.ts';
import { CalcField } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { laminationLabel, paperLabel } from '#app/catalog/rate-calculator/formulas.ts';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { formatNumber } from '#app/foundation/text/money.ts';
import {
  CheckField,
  ChoiceField,
  type DetailsProps,
  FieldGrid,
  NumberField,
  PRINTING_SIDES,
  PreviewLine,
  QuantityField,
  usePreviewRates,
  YesNoField,
} from './detail-fields.tsx';
import type { QuoteForm } from './quote-form.ts';
import { canBeLaminated } from './quote-request.ts';
import { sheetPreview } from './sheet-preview.ts';

const COLOURS = [
  { value: '1', label: '1 Color' },
  { value: '2', label: '2 Color' },
  { value: '4', label: '4 Colors (CMYK)' },
];

const LAMINATIONS = ['none', 'gloss-single', 'gloss-double', 'matt-single', 'matt-double'].map((value) => ({
  value,
  label: laminationLabel(value),
}));

/** What is printed on press sheets and cut: pads, bill books, letterheads, leaflets, envelopes, files, cards. */
export function SheetDetails({ form, change }: DetailsProps) {
  const { paperOptions } = useCalculator();
  const { rates, isAdminView } = usePreviewRates();
  const { product } = form;
  const { sizes, hasSheetsPerUnit } = CALC_PRODUCTS[product] ?? {};
  const hint = (text: string) => (isAdminView ? ` (+₹${text})` : '');
  return (
    <>
      <FieldGrid>
        <QuantityField label={hasSheetsPerUnit ? 'No. of Pads / Books' : 'Quantity'} form={form} change={change} />
        {hasSheetsPerUnit && (
          <NumberField
            label="Pages per Pad / Book"
            whole
            min={1}
            value={form.pagesPerUnit}
            onChange={(pagesPerUnit) => change({ pagesPerUnit })}
          />
        )}
        {sizes && (
          <ChoiceField
            label="Final Size"
            value={form.finalSize}
            options={sizes}
            onChange={(finalSize) => change({ finalSize })}
          />
        )}
        <ChoiceField
          label="Paper Type"
          value={form.paper}
          options={paperOptions}
          labelOf={paperLabel}
          onChange={(paper) => change({ paper })}
        />
        <ParentSheet form={form} />
        <ChoiceField
          label="No. of Colors"
          value={String(form.colors)}
          options={COLOURS}
          onChange={(colors) => change({ colors: Number(colors) })}
        />
        <ChoiceField
          label="Printing Side"
          value={form.sides}
          options={PRINTING_SIDES}
          onChange={(sides) => change({ sides })}
        />
        {product === 'envelope' && (
          <YesNoField
            label="Window"
            yes={`Yes${hint(`${Math.round(1000 * (rates.envelopeWindow ?? 0))}/1000`)}`}
            value={form.envelopeWindow}
            onChange={(envelopeWindow) => change({ envelopeWindow })}
          />
        )}
        {canBeLaminated(product) && (
          <ChoiceField
            label="Lamination"
            value={form.lamination}
            options={LAMINATIONS}
            onChange={(lamination) => change({ lamination })}
          />
        )}
        {product === 'file' && (
          <>
            <CheckField
              label={`File Clip${hint(`${rates.fileClip ?? 0}/file`)}`}
              value={form.fileClip}
              onChange={(fileClip) => change({ fileClip })}
            >
              Add clip
            </CheckField>
            <YesNoField
              label={`Pocket${hint(`${rates.filePocket ?? 0}/file`)}`}
              value={form.filePocket}
              onChange={(filePocket) => change({ filePocket })}
            />
          </>
        )}
      </FieldGrid>
      <SheetPreview form={form} />
    </>
  );
}

function ParentSheet({ form }: { form: QuoteForm }) {
  return (
    <CalcField label="Parent Sheet Size">
      {(box) => (
        <output {...box} className="field-box flex items-center bg-slate-100 text-slate-600">
          🔒 Auto: {PARENT_SHEET_SIZES[sheetPreview(form).parent]?.label}
        </output>
      )}
    </CalcField>
  );
}

function SheetPreview({ form }: { form: QuoteForm }) {
  const { parent, cuts, pieces, sheets, weightKg } = sheetPreview(form);
  const hasPages = CALC_PRODUCTS[form.product]?.hasSheetsPerUnit;
  return (
    <PreviewLine>
      {hasPages && `${form.quantity} × ${form.pagesPerUnit} pages = `}
      <b>{pieces.toLocaleString()} pieces</b>
      {` → ${cuts} cuts → `}
      <b>
        {sheets.toLocaleString()} sheets of {PARENT_SHEET_SIZES[parent]?.label}
      </b>
      {form.colors === 4 ? ' → 4-color on ' : ' → billed on '}
      <b>
        {form.colors === 4 ? `${sheets.toLocaleString()} parent sheets` : `${(sheets * cuts).toLocaleString()} pieces`}
      </b>
      {weightKg !== null && form.quantity > 0 && (
        <span className="block">
          ⚖ Approx. weight: <b>{formatNumber(weightKg, 2)} kg</b>
          {` (${formatNumber((1000 * weightKg) / form.quantity, 1)} g per ${hasPages ? 'pad / book' : 'piece'})`}
          <span className="text-slate-400"> · paper only, incl. trim waste</span>
        </span>
      )}
    </PreviewLine>
  );
}
