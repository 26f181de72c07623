import { CalcField, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import {
  ChoiceField,
  choicesOf,
  type DetailsProps,
  FieldGrid,
  PreviewLine,
  printModes,
  QuantityField,
  usePreviewRates,
} from './detail-fields.tsx';
import { nonWovenPreview, usualPlateRate } from './fixed-rate-preview.ts';
import type { QuoteForm } from './quote-form.ts';

const USUAL_SIZES = ['9x12', '10x14', '12x15', '12x18', '16x21'];

const PLATE_DESIGNS = [
  { value: '1', label: '1 Plate — same design both sides' },
  { value: '2', label: '2 Plates — different design each side' },
] as const;

export function NonWovenDetails({ form, change }: DetailsProps) {
  const { rates, isAdminView } = usePreviewRates();
  const { bagsPerKg, multicolorExtraPerBag = 0 } = rates.nonWovenBag ?? {};
  const plateRate = usualPlateRate(form, rates);
  return (
    <>
      <FieldGrid>
        <QuantityField className="phone:col-span-full" form={form} change={change} />
        <ChoiceField
          label="Bag Size"
          value={form.nonWovenSize}
          options={choicesOf(bagsPerKg, USUAL_SIZES)}
          onChange={(nonWovenSize) => change({ nonWovenSize })}
        />
        <ChoiceField
          label="Printing"
          value={form.nonWovenPrinting}
          options={printModes(isAdminView ? ` (₹${multicolorExtraPerBag}/bag)` : '')}
          onChange={(nonWovenPrinting) => change({ nonWovenPrinting })}
        />
        <ChoiceField
          label="Plate Design"
          className="col-span-2"
          value={form.nonWovenPlates}
          options={PLATE_DESIGNS}
          onChange={(nonWovenPlates) => change({ nonWovenPlates })}
        />
        {isAdminView && (
          <CalcField label={`Per Plate Rate (₹) — default ₹${plateRate}`} className="phone:col-span-full">
            {(box) => (
              <CalcNumber
                {...box}
                step={1}
                placeholder={String(plateRate)}
                value={form.nonWovenPlateRate}
                onChange={(nonWovenPlateRate) => change({ nonWovenPlateRate })}
              />
            )}
          </CalcField>
        )}
      </FieldGrid>
      {isAdminView && <CostPreview form={form} />}
    </>
  );
}

function CostPreview({ form }: { form: QuoteForm }) {
  const { rates, manualMultiplier } = usePreviewRates();
  const preview = nonWovenPreview(form, rates, manualMultiplier);
  return (
    <PreviewLine>
      <b>{form.quantity.toLocaleString()} bags</b>
      {' ÷ '}
      <b>{preview.bagsPerKg}</b>
      {'/kg = '}
      <b>{preview.kilograms.toFixed(2)} kg</b>
      {` × ₹${preview.ratePerKg}/kg = `}
      <b>{formatRupees(preview.fabricCost)}</b>
      {' + printing '}
      <b>{formatRupees(preview.printingCost)}</b>
      {' + '}
      <b>
        {preview.plates} plate{preview.plates > 1 && 's'}
      </b>
      {` × ₹${preview.plateRate} = `}
      <b>{formatRupees(preview.plateCost)}</b>
      {' → cost '}
      <b>{formatRupees(preview.cost)}</b>
      {` × multiplier ${preview.multiplier} → approx `}
      <b>{formatRupees(preview.price)}</b>/bag
    </PreviewLine>
  );
}
