/*
 * Asks for the size, printing and plates of non-woven bags, and shows admins how the estimate
 * comes about. Sizes come from the master rates or else from a usual list. Admins can type a plate
 * rate of their own; `nonWovenPreview` takes it from the form in place of the listed one.
 */
import { CalcField, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import { ChoiceField } from '#app/catalog/rate-calculator/form-fields.tsx';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import { choicesOf, FieldGrid, PreviewLine, printModes, QuantityField, useDetails, WIDE } from './detail-fields.tsx';
import { nonWovenPreview, usualPlateRate } from './fixed-rate-preview.ts';

const USUAL_SIZES = ['9x12', '10x14', '12x15', '12x18', '16x21'];

/**
 * The values are strings, which `nonWovenPreview` turns into the number of plates to charge.
 */
const PLATE_DESIGNS = [
  { value: '1', label: '1 Plate — same design both sides' },
  { value: '2', label: '2 Plates — different design each side' },
] as const;

export function NonWovenDetails() {
  const { form, field, rates, isAdminView } = useDetails();
  const { bagsPerKg, multicolorExtraPerBag = 0 } = rates.nonWovenBag ?? {};
  const modes = printModes(isAdminView ? ` (₹${multicolorExtraPerBag}/bag)` : '');
  // This is the listed rate, not the typed one, so the label and placeholder go on naming the
  // default after an admin enters another. It changes with the printing mode.
  const plateRate = usualPlateRate(form, rates);
  return (
    <>
      <FieldGrid columns="desk:grid-cols-[3fr_3fr_4fr]">
        <QuantityField />
        <ChoiceField label="Bag Size" options={choicesOf(bagsPerKg, USUAL_SIZES)} {...field('nonWovenSize')} />
        <ChoiceField label="Printing" options={modes} {...field('nonWovenPrinting')} />
        <ChoiceField label="Plate Design" className={WIDE} options={PLATE_DESIGNS} {...field('nonWovenPlates')} />
        {isAdminView && (
          <CalcField label={`Per Plate Rate (₹) — default ₹${plateRate}`}>
            {(box) => <CalcNumber {...box} step={1} placeholder={String(plateRate)} {...field('nonWovenPlateRate')} />}
          </CalcField>
        )}
      </FieldGrid>
      {isAdminView && <CostPreview />}
    </>
  );
}

function CostPreview() {
  const { form, rates } = useDetails();
  // Costs up to `cost` are for the whole order; `price` is for one bag, after the multiplier. For
  // example, 1000 bags at 40 per kilogram weigh 25 kg, which at ₹150 make ₹3750 of fabric.
  const preview = nonWovenPreview(form, rates);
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
