/*
 * Shows the fields for products printed on press sheets, with a live estimate of sheets and weight
 * below them. The product's entry in CALC_PRODUCTS decides which optional fields appear, and every
 * edit goes into the shared form. The estimate is worked out from that form by sheetPreview,
 * without asking the service for a price. The parent sheet is derived from product and size, so it
 * is displayed but can't be edited.
 */
import { CALC_PRODUCTS, PARENT_SHEET_SIZES } from '#app/catalog/rate-calculator/calc-products.ts';
import { CalcField } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { laminationLabel, paperLabel } from '#app/catalog/rate-calculator/formulas.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import {
  CheckField,
  FieldGrid,
  NumberField,
  OWN_LINE,
  PRINTING_SIDES,
  PreviewLine,
  QuantityField,
  useDetails,
  WIDE,
  YesNoField,
} from './detail-fields.tsx';
import { paperOptionsOf } from './paper-options.ts';
import { parentSheetOf } from './quote-form.ts';
import { sheetPreview } from './sheet-preview.ts';

const COLOURS = [
  { value: 1, label: '1 Color' },
  { value: 2, label: '2 Color' },
  { value: 4, label: '4 Colors (CMYK)' },
];

const LAMINATIONS = ['none', 'gloss-single', 'gloss-double', 'matt-single', 'matt-double'].map((value) => ({
  value,
  label: laminationLabel(value),
}));

/** What is printed on press sheets and cut: pads, bill books, letterheads, leaflets, envelopes, files, cards. */
export function SheetDetails() {
  const { form, field, rates, isAdminView } = useDetails();
  const { product } = form;
  // For a product without an entry all three are undefined, which drops the size, pages and
  // lamination fields. A dropped field keeps its value in the form; quoteRequest, for instance,
  // sends "none" as lamination for a product that isn't laminated.
  const { sizes, hasSheetsPerUnit, isLaminated } = CALC_PRODUCTS[product] ?? {};
  // Adds the surcharge to a label for admins and nothing for others. The window rate is kept per
  // piece and shown per thousand: 0.5 reads "Yes (+₹500/1000)" to an admin and "Yes" to everybody
  // else.
  const hint = (text: string) => (isAdminView ? ` (+₹${text})` : '');
  return (
    <>
      <FieldGrid>
        <QuantityField label={hasSheetsPerUnit ? 'No. of Pads / Books' : 'Quantity'} />
        {hasSheetsPerUnit && <NumberField label="Pages per Pad / Book" whole min={1} {...field('pagesPerUnit')} />}
        {sizes && (
          <ChoiceField
            label="Final Size"
            className={product === 'envelope' ? WIDE : undefined}
            options={sizes}
            {...field('finalSize')}
          />
        )}
        <ChoiceField
          label="Paper Type"
          className={OWN_LINE}
          options={paperOptionsOf(rates)}
          labelOf={paperLabel}
          {...field('paper')}
        />
        <CalcField label="Parent Sheet Size">
          {(box) => (
            <output {...box} className="field-box flex items-center bg-slate-100 text-slate-600">
              🔒 Auto: {PARENT_SHEET_SIZES[parentSheetOf(form)]?.label}
            </output>
          )}
        </CalcField>
        <ChoiceField label="No. of Colors" options={COLOURS} {...field('colors')} />
        <ChoiceField label="Printing Side" options={PRINTING_SIDES} {...field('sides')} />
        {product === 'envelope' && (
          <YesNoField
            label="Window"
            yes={`Yes${hint(`${Math.round(1000 * (rates.envelopeWindow ?? 0))}/1000`)}`}
            {...field('envelopeWindow')}
          />
        )}
        {isLaminated && <ChoiceField label="Lamination" options={LAMINATIONS} {...field('lamination')} />}
        {product === 'file' && (
          <>
            <CheckField label={`File Clip${hint(`${rates.fileClip ?? 0}/file`)}`} {...field('fileClip')}>
              Add clip
            </CheckField>
            <YesNoField label={`Pocket${hint(`${rates.filePocket ?? 0}/file`)}`} {...field('filePocket')} />
          </>
        )}
      </FieldGrid>
      <SheetPreview />
    </>
  );
}

/**
 * Spells out the way from the quantity to what is billed, recalculated on each render from the
 * values now in the form.
 */
function SheetPreview() {
  const { form } = useDetails();
  // Sheets are rounded up to whole ones. 50 pads of 100 A4 pages are 5000 pieces; at 4 cuts they
  // take 1250 sheets. 33 visiting cards at 32 cuts take 2.
  const { parent, cuts, pieces, sheets, weightKg } = sheetPreview(form);
  // With 4 colours the last figure is the parent sheets; with fewer it is sheets × cuts, so pieces
  // of a partly used sheet count too: 33 cards at 32 cuts show 64. The weight line needs a known
  // paper weight, and the check for a quantity above 0 guards the division that gives grams per
  // pad or piece.
  const hasPages = CALC_PRODUCTS[form.product]?.hasSheetsPerUnit;
  // The first view was written with the digits of another device.
  return (
    <PreviewLine>
      {hasPages && `${form.quantity} × ${form.pagesPerUnit} pages = `}
      <b suppressHydrationWarning>{pieces.toLocaleString()} pieces</b>
      {` → ${cuts} cuts → `}
      <b suppressHydrationWarning>
        {sheets.toLocaleString()} sheets of {PARENT_SHEET_SIZES[parent]?.label}
      </b>
      {' → '}
      <span className="whitespace-nowrap">{form.colors === 4 ? '4-color on' : 'billed on'}</span>{' '}
      <b suppressHydrationWarning>
        {form.colors === 4 ? `${sheets.toLocaleString()} parent sheets` : `${(sheets * cuts).toLocaleString()} pieces`}
      </b>
      {weightKg !== null && form.quantity > 0 && (
        <span className="block">
          ⚖ Approx. weight: <b>{formatNumber(weightKg, 2)} kg</b>
          {` (${formatNumber((1000 * weightKg) / form.quantity, 1)} g per ${hasPages ? 'pad / book' : 'piece'})`}
          <span className="text-slate-500"> · paper only, incl. trim waste</span>
        </span>
      )}
    </PreviewLine>
  );
}
