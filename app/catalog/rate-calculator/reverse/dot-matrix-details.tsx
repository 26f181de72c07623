import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import {
  CheckField,
  ChoiceField,
  choicesOf,
  type DetailsProps,
  FieldGrid,
  PreviewLine,
  QuantityField,
  usePreviewRates,
} from './detail-fields.tsx';
import { dotMatrixPreview } from './fixed-rate-preview.ts';

const USUAL_SIZES = ['4x6', '7.5x4', '8.5x11'];
const USUAL_GSM = [60, 70, 80, 100];

export function DotMatrixDetails({ form, change }: DetailsProps) {
  const { rates, isAdminView, manualMultiplier } = usePreviewRates();
  const sizeRates = rates.dotMatrixBill?.sizeRates;
  const preview = dotMatrixPreview(form, rates, manualMultiplier);
  return (
    <>
      <FieldGrid>
        <QuantityField form={form} change={change} />
        <ChoiceField
          label="Size"
          value={form.dotMatrixSize}
          options={choicesOf(sizeRates, USUAL_SIZES)}
          onChange={(dotMatrixSize) => change({ dotMatrixSize })}
        />
        <ChoiceField
          label="GSM"
          value={String(form.dotMatrixGsm)}
          options={choicesOf(sizeRates?.[form.dotMatrixSize], USUAL_GSM, ' GSM')}
          labelOf={(gsm) => `${gsm} GSM`}
          onChange={(gsm) => change({ dotMatrixGsm: Number(gsm) })}
        />
        <CheckField label="Carbon Copy" value={form.carbonCopy} onChange={(carbonCopy) => change({ carbonCopy })}>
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
