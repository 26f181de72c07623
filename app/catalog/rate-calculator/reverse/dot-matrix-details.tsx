/*
 * Asks for the quantity, size, GSM and carbon copy of dot matrix bill books. Sizes and GSMs come
 * from the master rates where these are loaded, otherwise from the usual lists. Admins also see
 * how the price per book comes about, worked out by `dotMatrixPreview` from the same form and
 * rates.
 */
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import { CheckField, choicesOf, FieldGrid, PreviewLine, QuantityField, useDetails } from './detail-fields.tsx';
import { dotMatrixPreview } from './fixed-rate-preview.ts';

const USUAL_SIZES = ['4x6', '7.5x4', '8.5x11'];
const USUAL_GSM = [60, 70, 80, 100];

export function DotMatrixDetails() {
  const { form, field, rates, isAdminView } = useDetails();
  const sizeRates = rates.dotMatrixBill?.sizeRates;
  // The GSMs on offer depend on the chosen size; a size without rates falls back to the usual
  // ones.
  const gsmRates = sizeRates?.[form.dotMatrixSize];
  const gsmLabel = (gsm: number) => `${gsm} GSM`;
  // Object keys are strings, while the form holds the GSM as a number, hence the conversion.
  const gsmOptions = (gsmRates ? Object.keys(gsmRates).map(Number) : USUAL_GSM).map((gsm) => ({
    value: gsm,
    label: gsmLabel(gsm),
  }));
  const preview = dotMatrixPreview(form, rates);
  return (
    <>
      <FieldGrid>
        <QuantityField />
        <ChoiceField label="Size" options={choicesOf(sizeRates, USUAL_SIZES)} {...field('dotMatrixSize')} />
        <ChoiceField label="GSM" options={gsmOptions} labelOf={gsmLabel} {...field('dotMatrixGsm')} />
        <CheckField label="Carbon Copy" {...field('carbonCopy')}>
          Add carbon
        </CheckField>
      </FieldGrid>
      {isAdminView && (
        <PreviewLine>
          <b>{form.quantity.toLocaleString()} books</b>
          {' → base '}
          <b>{formatRupees(preview.base)}</b>/book
          {form.carbonCopy && (
            <>
              {' + carbon '}
              <b>{formatRupees(preview.carbon)}</b>/book
            </>
          )}
          {` × multiplier ${preview.multiplier} → approx `}
          <b>{formatRupees(preview.price)}</b>/book
        </PreviewLine>
      )}
    </>
  );
}
